/*
 * Tests notices, the loading overlay and the log. All three are module state that outlives a
 * single test, so each test that shows the overlay also ends it.
 */
import { Alert } from 'rn-host';
import { afterEach, expect, test, vi } from 'vitest';
import { app } from '../../test/openPage';
import { feedbackModule } from './feedback';
import { readLog } from './log';

const { toast, showLoading, hideLoading, writeLog } = feedbackModule;
afterEach(() => vi.useRealTimers());

test('the overlay stays until the last of several requests has ended', async () => {
  const { get } = await import('../../src/app/api');
  for (const name of ['GET /slow', 'GET /quick']) app.answer(name, () => ({}));
  const endSlow = app.hold('GET /slow');
  // Not awaited, so it is still under way while the quick one comes and goes.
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

test('a question can be answered while the app waits', async () => {
  const onPress = vi.fn();
  // Even an empty text counts as waiting, so the overlay is up when the question opens.
  showLoading('');
  Alert.alert('打开推送通知？', '', [{ text: '前往', onPress }]);
  await app.tap('前往');
  expect(onPress).toHaveBeenCalled();
  hideLoading();
});

test('a notice leaves what opens next to be read', async () => {
  toast('分享成功');
  const notice = document.querySelector('.notice')!.getBoundingClientRect();
  Alert.alert('确定删除这节课吗？', '删除后不能恢复，已签到的学员会退回课时。');
  const question = (await app.sees('确定删除这节课吗？')).getBoundingClientRect();
  expect(notice.bottom).toBeLessThan(question.top);
  // Closes the question, so that it doesn't stay open for the next test.
  await app.tap('确定');
});

test('a new notice takes the place of the last, and stays as long as any', async () => {
  vi.useFakeTimers();
  toast('第一条');
  vi.advanceTimersByTime(1500);
  toast('第二条');
  expect([app.count('第一条'), app.count('第二条')]).toEqual([0, 1]);
  // Now 3000 ms after the first notice, whose timer would have fired at 2000, but only 1500 after
  // the second.
  vi.advanceTimersByTime(1500);
  expect(app.count('第二条')).toBe(1);
  vi.advanceTimersByTime(1000);
  expect(app.count('第二条')).toBe(0);
});

test('the log keeps the last thousand lines', () => {
  // The first 200 lines drop out again.
  for (let line = 0; line < 1200; line++) writeLog('test', `line ${line}`);
  expect(readLog().split('\n')).toHaveLength(1000);
});
