/*
 * Walks through the language page from the settings: a cancelled choice stores nothing, while a
 * submitted one stores its code and restarts the app once.
 */
import { expect, test, vi } from 'vitest';
import { readText } from '../../../shell/modules/store';
import { app, openPage } from '../../../test/openPage';

/**
 * Hoisted because vitest runs the mock below before the imports, when an ordinary const wouldn't
 * exist yet.
 */
const { restart } = vi.hoisted(() => ({ restart: vi.fn() }));
vi.mock('../../../shell/modules/restart', () => ({ restart }));

test('English is asked for in English, and spoken after a new start', async () => {
  await openPage('setting');
  await app.tap('多语言');
  await app.tap('简体中文'); // it is that already
  await app.tap('English');
  await app.sees("switch to 'English'?");
  await app.tap('Cancel');
  expect(readText('language')).toBe('');

  await app.tap('English');
  await app.tap('Submit');
  expect(readText('language')).toBe('en');
  expect(restart).toHaveBeenCalledOnce();
});
