import { toast } from './modules/feedback';
import { tell } from './modules/tell';

/** Does what is left to do for failures that no code has caught. */
export function followFailures() {
  const lostParts = new WeakSet<Error>();
  addEventListener('vite:preloadError', ({ payload }) => lostParts.add(payload));

  addEventListener('unhandledrejection', (event) => {
    const { reason } = event;
    if (reason?.name === 'ApiError') return event.preventDefault(); // the user has been told
    if (!lostParts.has(reason)) return;
    toast('无法显示该页面，请检查本机网络情况');
    tell('checkoutUpdate'); // the server may have moved on to a build with other parts
  });
}
