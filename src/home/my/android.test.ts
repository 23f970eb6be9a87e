/*
 * Pretends to be an Android phone and checks when the tab fetches and applies a new bundle. The
 * native module and fetch are replaced by spies, so nothing is really downloaded.
 */
import { NativeModules } from 'react-native';
import { beforeAll, expect, test, vi } from 'vitest';
import { version } from '../../../package.json';
import { readText } from '../../../shell/modules/store';
import { app } from '../../../test/openPage';
import { openTab } from '../../../test/openTab';

beforeAll(() => {
  localStorage.setItem('tovrel:device_system', 'android'); // both are read once, when the app loads
  localStorage.setItem('tovrel:pushy_update_version', 'broken');
  localStorage.setItem('tovrel:pushy_update_app_version', version);
});

test('the tab looks for a newer bundle whenever it shows, and leaves a broken one alone', async () => {
  // Read anew at every fetch, so a new value changes the next answer without another mock.
  let newest = 'broken';
  const { bundleUpdateModule } = NativeModules;
  const download = vi.spyOn(bundleUpdateModule, 'download').mockResolvedValue(undefined);
  const apply = vi.spyOn(bundleUpdateModule, 'apply').mockReturnValue(undefined);
  const fetched = vi
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => Response.json({ [version]: newest }));

  await openTab('my');
  await app.tap('设置');
  // Waiting for the request proves that a check has begun before the missing download is looked
  // at.
  await expect.poll(() => String(fetched.mock.lastCall?.[0])).toContain('/pushy/android.json?');
  expect(download).not.toHaveBeenCalled();

  // Has to change before the way back, which sets off the next check.
  newest = 'better';
  await app.back();
  await expect.poll(() => apply.mock.calls).toEqual([['better']]);
  expect(readText('pushy_update_version')).toBe('better');
});
