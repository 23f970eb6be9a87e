/*
 * Without a clipboard, the text must stand in the focused field while `execCommand` runs, and a
 * false result from that command must make `copy` reject.
 */
import { expect, test, vi } from 'vitest';
import { copy } from './copy';

test('a text is also copied on a page that has no clipboard of its own', async () => {
  vi.spyOn(navigator, 'clipboard', 'get').mockReturnValue(undefined as never);
  let copied = '';
  const command = vi.spyOn(document, 'execCommand').mockImplementation(() => {
    copied = (document.activeElement as HTMLTextAreaElement).value;
    return true;
  });
  await copy('第一行\n第二行');
  expect(copied).toBe('第一行\n第二行');
  command.mockReturnValue(false);
  await expect(copy('')).rejects.toThrow();
});
