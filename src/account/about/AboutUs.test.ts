/*
 * Checks what the about page shows and where its rows lead. A table of cases fakes the debug
 * switch, the update's name and the build time, opens the page and reads the version row. A second
 * test walks to the privacy policy and back, then to the contact row.
 */
import { NativeModules } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { version } from '../../../package.json';
import { app, openPage } from '../../../test/openPage';

const { nativePublicModule: shell, bundleUpdateModule } = NativeModules;

afterEach(() => {
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

test.for([
  ['', '', '1767268800', version],
  ['', '2.1.7', '1767268800', `${version}-rc7`],
  ['', 'spring', '', `${version}-rcspring`],
  ['1', '2.1.7', '', `${version}-rc7`],
  ['1', '', '1767268800', `${version}(01.01 `],
])('debug "%s", update "%s", built "%s": %s', async ([debug, update, built, shown]) => {
  vi.stubEnv('VITE_DEBUG', debug);
  vi.spyOn(bundleUpdateModule, 'getCurrentName').mockReturnValue(update);
  vi.spyOn(shell, 'getBuildTime').mockReturnValue(built);
  await openPage('about_us');
  // The hour and minute of a build depend on the machine's time zone, so a text with a bracket is
  // compared only as far as "(01.01 "; others must match whole.
  const { textContent } = await app.sees(version);
  expect(textContent?.slice(0, shown.length)).toBe(shown);
  if (!shown.includes('(')) expect(textContent).toBe(shown);
});

test('it leads to the policy and to somebody to talk to', async () => {
  await openPage('about_us');
  await app.tap('隐私政策');
  await expect.poll(() => document.querySelector('iframe')?.src).toMatch(/\/privacy.html$/);
  await app.back();
  await app.tap('在线联系');
  await app.sees('微信客服');
});
