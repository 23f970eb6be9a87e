/*
 * Checks the store against the browser's real `localStorage`: whose drafts are found, and what
 * remains of a login token. The login at hand is part of a draft's key, so switching it changes
 * which draft is seen.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { logIn } from '../../test/openPage';
import { storeModule } from './store';

const { getDraft, saveDraft, getLocalCache, setLocalCache } = storeModule;

function draftOf(...key: [string, number, number]) {
  // `getDraft` calls back before it returns, so the answer can be read at once.
  const read = vi.fn();
  getDraft(...key, read);
  return read.mock.lastCall?.[0];
}
beforeEach(() => logIn(1, 3));

test('a draft belongs to one person in one org', () => {
  saveDraft('teach_content', 7, 0, '{"content":"循环"}');
  expect(draftOf('teach_content', 8, 0)).toBe('');
  logIn(2, 3);
  expect(draftOf('teach_content', 7, 0)).toBe('');
  logIn(1, 3);
  expect(draftOf('teach_content', 7, 0)).toBe('{"content":"循环"}');
  // Saving an empty draft removes its key; reading a missing key gives '' as well.
  saveDraft('teach_content', 7, 0, '');
  expect(draftOf('teach_content', 7, 0)).toBe('');
});

test('a login token never stays in the page', () => {
  setLocalCache('auth_token', 'secret-token');
  expect(getLocalCache('auth_token')).toMatch(/^held/);
  // Searches the whole storage, so the token would be found under any key.
  expect(JSON.stringify(localStorage)).not.toContain('secret-token');
  setLocalCache('auth_token', '');
  expect(getLocalCache('auth_token')).toBe('');
});
