import type { Native } from '../../src/app/NativeUtils/Native';

declare const __BUILD__: string | undefined;

/** The server always serves its newest build, so a page only has to load again. */
export const bundleUpdateModule: Native['bundleUpdateModule'] = {
  getCurrentName: () => (typeof __BUILD__ === 'undefined' ? '' : __BUILD__),
  /** Makes sure that the server has moved on: loading the same build again would never end. */
  async download(name) {
    const running = [...document.querySelectorAll('script[type=module]')];
    const reply = await fetch('/', { cache: 'reload' });
    const served = await reply.text();
    const isSame = running.every((script) => served.includes(script.getAttribute('src') ?? ''));
    if (!reply.ok || isSame) throw new Error(`no ${name} yet`);
  },
  apply: () => location.reload(),
};
