import type { RequestModule } from '../../src/app/NativeUtils/Native';
import { readStore } from './store';

/** Reaches the institution's API; in the page of a test it is the sample school itself. */
export type Api = (request: Request) => Promise<Response>;

const METHOD: Record<string, string> = { post: 'POST' };

/** A GET carries its parameters as JSON text under `params`, a POST as its body. */
export const requestModule = (api: Api): RequestModule => ({
  async request({ url, method, params }, success, failure) {
    const isPost = METHOD[method] === 'POST';
    const address = new URL(`/api/${url.replace(/^\//, '')}`, location.origin);
    if (!isPost) address.searchParams.set('params', params);
    const headers = { 'Org-Id': String(readStore('org')?.id ?? '') };
    const request = new Request(
      address,
      isPost ? { method: 'POST', body: params, headers } : { headers },
    );
    const response = await api(request).catch(() => undefined);
    if (!response) return failure(-1001, '');
    const reply = await response.json().catch(() => ({}));
    if (response.ok) success(reply);
    else failure(response.status, reply.msg ?? '');
  },
});
