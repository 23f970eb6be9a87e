/*
 * Reads one message as the first person and checks that only this person's list gets shorter, that
 * the event carries the new count, and that a second person still finds everything unread.
 */
import { expect, test, vi } from 'vitest';
import { listen } from '../../src/app/events';
import { logIn } from '../../test/openPage';
import { messageModule } from './messages';

function unread() {
  const answer = vi.fn();
  messageModule.getUnreadMessages(answer);
  // The module answers with JSON text; the ids are enough to compare.
  return (JSON.parse(answer.mock.lastCall?.[0]) as { id: number }[]).map(({ id }) => id);
}

test('messages are read by one person alone, and the badge hears of it', () => {
  const heard = vi.fn();
  const { remove } = listen('refreshMessageCount', heard);
  logIn(1);
  const [first, ...others] = unread();
  messageModule.updateMessagesStatus(JSON.stringify([first]));
  expect(unread()).toEqual(others);
  expect(heard).toHaveBeenCalledExactlyOnceWith({ count: others.length });
  logIn(2);
  expect(unread()).toEqual([first, ...others]);
  remove();
});
