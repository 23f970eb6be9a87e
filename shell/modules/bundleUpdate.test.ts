import { expect, test, vi } from 'vitest';
import { bundleUpdateModule } from './bundleUpdate';

test.for([
  ['the build that runs already', '/app-1.js', false],
  ['a newer build', '/app-2.js', true],
] as const)('the server has %s', async ([, served, isNew]) => {
  // Written like this, it is there without being run.
  document.head.insertAdjacentHTML('afterbegin', '<script type="module" src="/app-1.js"></script>');
  const page = document.documentElement.outerHTML; // with scripts that stay the same
  vi.stubGlobal('fetch', async () => new Response(page.replace('/app-1.js', served)));
  const isThere = await bundleUpdateModule.download('2').then(
    () => true,
    () => false,
  );
  vi.unstubAllGlobals();
  document.head.firstElementChild?.remove();
  expect(isThere).toBe(isNew);
});
