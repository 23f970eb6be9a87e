import { cdp } from 'vitest/browser';

/** Whatever moves does so twenty times as fast: it would take a quarter of all time. */
const browser = cdp() as { send: (command: string, options?: object) => Promise<void> };
await browser.send('Animation.enable');
await browser.send('Animation.setPlaybackRate', { playbackRate: 20 });

/** All tests begin at the moment that `vitest.config.ts` names, or at `TEST_DATE="2027-02-28 23:50"`. */
const { TEST_DATE } = import.meta.env;
if (TEST_DATE) {
  const { now } = Date;
  const shift = new Date(TEST_DATE).getTime() - now();
  Date.now = () => now() + shift;
  globalThis.Date = new Proxy(Date, {
    construct: (Real, parts) => Reflect.construct(Real, parts.length ? parts : [now() + shift]),
  });
}
