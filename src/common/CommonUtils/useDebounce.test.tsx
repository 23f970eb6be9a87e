/*
 * Drives the hook through a real component and a faked clock, to show that redrawing and
 * unmounting neither reset nor cancel a waiting call.
 */
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { useDebounce } from './useDebounce';

const ran: string[] = [];
/**
 * A set keeps one entry per identity, so a size of 1 proves that redraws return the same function.
 */
const seen = new Set<(text: string) => void>();
function Screen({ name }: { name: string }) {
  seen.add(useDebounce((text: string) => ran.push(`${name} ${text}`), 500));
  return null;
}

test('once the calls pause the newest action runs with the last words, screen or no screen', () => {
  const root = createRoot(document.createElement('div'));
  const draw = (name: string) => flushSync(() => root.render(<Screen name={name} />));

  vi.useFakeTimers();
  draw('first');
  const [search] = seen;
  search('a');
  vi.advanceTimersByTime(499);
  // Restarts the wait at 499 ms, so the action is due at 999.
  search('ab');
  draw('second');
  root.unmount();
  vi.advanceTimersByTime(499);
  expect(ran).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(ran).toEqual(['second ab']);
  expect(seen.size).toBe(1);
  vi.useRealTimers();
});
