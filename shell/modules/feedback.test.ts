import { afterEach, expect, test, vi } from 'vitest';
import { app } from '../../test/openPage';
import { feedbackModule } from './feedback';
import { readLog } from './log';

const { toast, showLoading, writeLog } = feedbackModule;
afterEach(() => vi.useRealTimers());

test('the overlay stays until the last of several requests has ended', async () => {
  const { get } = await import('../../src/app/api');
  for (const name of ['GET /slow', 'GET /quick']) app.answer(name, () => ({}));
  const endSlow = app.hold('GET /slow');
  get('/slow', {}, '人脸识别中');
  await get('/quick', {}, '上传图片中');
  await app.sees('人脸识别中');
  await endSlow();
  await app.misses('人脸识别中');
});

test('an overlay that a screen forgot ends with its next request', async () => {
  const { get } = await import('../../src/app/api');
  app.answer('GET /quick', () => ({}));
  showLoading('上传图片中');
  await get('/quick', {}, true);
  await app.misses('上传图片中');
});

test('a new notice takes the place of the last, and stays as long as any', async () => {
  vi.useFakeTimers();
  toast('第一条');
  vi.advanceTimersByTime(1500);
  toast('第二条');
  expect([app.count('第一条'), app.count('第二条')]).toEqual([0, 1]);
  vi.advanceTimersByTime(1500);
  expect(app.count('第二条')).toBe(1);
  vi.advanceTimersByTime(1000);
  expect(app.count('第二条')).toBe(0);
});

test('the log keeps the last thousand lines, and no secrets', () => {
  for (let line = 0; line < 1200; line++) writeLog('test', `line ${line}`);
  writeLog('request', 'url:/login,params:{"mobile":"13800000001","logincode":"4711"}');
  writeLog('RN登录模块', '发送微信登录请求 code:wx_0815');
  writeLog('pushy', 'https://host/x?auth_token=s3cret&page=2');
  const log = readLog();
  expect(log.split('\n')).toHaveLength(1000);
  expect(log).toContain('13800000001');
  expect(log).toContain('page=2');
  expect(log).not.toMatch(/4711|0815|s3cret/);
});
