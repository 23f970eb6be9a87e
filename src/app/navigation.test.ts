/*
 * Checks that jumpPage pushes once for taps up to 300 ms apart, and again after that.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { installNative } from '../../shell/installNative';

installNative(async () => new Response());
/**
 * Imported here, as a static import would be hoisted and load the module before installNative has
 * run.
 */
const { jumpPage } = await import('./navigation');

afterEach(() => {
  vi.useRealTimers();
});

test('quick taps open one page, whatever the clock does', () => {
  vi.useFakeTimers();
  const dispatch = vi.fn();
  const tapAt = (time: string) => {
    vi.setSystemTime(`2024-05-06T${time}`);
    jumpPage({ dispatch }, 'setting');
    return dispatch.mock.calls.length;
  };
  expect(tapAt('09:00:00.000')).toBe(1);
  expect(tapAt('09:00:00.299')).toBe(1);
  expect(tapAt('09:00:00.301')).toBe(2);
  expect(tapAt('08:00:00.000')).toBe(3); // set back by an hour
});
