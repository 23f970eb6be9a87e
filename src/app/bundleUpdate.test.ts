import { NativeModules } from 'react-native';
import { expect, test, vi } from 'vitest';
import { version } from '../../package.json';
import { installNative } from '../../shell/installNative';

test('a new version from the store takes the bundle that an older one had, and tells no login', async () => {
  localStorage.setItem('tovrel:pushy_update_version', 'rc7');
  localStorage.setItem('tovrel:pushy_update_app_version', '0.1.0');
  installNative(async () => new Response());
  const { bundleUpdateModule } = NativeModules;
  vi.spyOn(bundleUpdateModule, 'download').mockResolvedValue(undefined);
  const apply = vi.spyOn(bundleUpdateModule, 'apply').mockReturnValue(undefined);
  const fetched = vi
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => Response.json({ [version]: 'rc7' }));

  const { checkBundleUpdate } = await import('./bundleUpdate');
  await checkBundleUpdate();
  expect(apply.mock.calls).toEqual([['rc7']]);
  expect(fetched.mock.lastCall?.[1]).toMatchObject({ credentials: 'omit' });
});
