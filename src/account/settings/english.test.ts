/*
 * Opens the settings with English stored, finds rows and questions in English, and then chooses
 * 简体中文, whose question comes in Chinese and whose code is stored.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { readText } from '../../../shell/modules/store';
import { app, logIn, openPage } from '../../../test/openPage';

// Replaced so that the change accepted at the end doesn't really restart the app.
vi.mock('../../../shell/modules/restart', () => ({ restart: vi.fn() }));

beforeAll(() => localStorage.setItem('tovrel:language', 'en')); // read once, when the app loads

test('the settings in English lead back to Chinese', async () => {
  logIn();
  await openPage('setting');
  await app.sees('Setting');
  await app.sees('Log Out');
  await app.tap('Clear Cache');
  await app.sees('Clear the cache?');
  await app.tap('Cancel');
  await app.tap('Log Out');
  await app.tap('Cancel'); // as everywhere

  await app.tap('Language');
  await app.tap('简体中文');
  await app.sees('确定切换成"简体中文"?');
  await app.tap('确定');
  expect(readText('language')).toBe('zh_Hans');
});
