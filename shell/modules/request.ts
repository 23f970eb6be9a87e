import { type RequestModule, TOLD_BY_ANDROID } from '../../src/app/NativeUtils/Native';
import { readDevice } from '../device/device';
import { readStore, readText } from './store';

/** Reaches the server that the app came from; in the page of a test, the sample school itself. */
export type Api = (request: Request) => Promise<Response>;

type Outcome = { reply: unknown } | { code: number; msg: string };

const NO_NETWORK = -1001;
const PATIENCE = 70_000; // the server itself gives an institution 60 s
const PATIENCE_WITH_FILES = 600_000; // they are long in coming, and whoever waits can go back

interface Tell {
  toast: (text: string) => void;
  loginIsOver: () => void;
}

export const requestModule = (api: Api, { toast, loginIsOver }: Tell): RequestModule => ({
  async request({ url, method, params, id }, success, failure) {
    const login = readText('auth_token');
    const outcome = await send(api, requestOf(url, method, params, id), method);
    if ('reply' in outcome) return success(outcome.reply);

    const { code, msg } = outcome;
    failure(code, msg);
    if (readDevice().system === 'android' && TOLD_BY_ANDROID.includes(code)) toast(msg);
    // A late reply may speak of the login before.
    if (code === 401 && login && login === readText('auth_token')) loginIsOver();
  },
});

/** A GET carries its parameters as JSON text under `params`, a POST as its body. */
export function requestOf(url: string, method: string, params: string, id?: string) {
  const address = new URL(`/api/${url.replace(/^\//, '')}`, location.origin);
  const isPost = method === 'post';
  if (!isPost) address.searchParams.set('params', params);
  return new Request(address, {
    method: isPost ? 'POST' : 'GET',
    body: isPost ? params : undefined,
    headers: { 'Org-Id': String(readStore('org')?.id ?? ''), ...(id && { 'Request-Id': id }) },
    signal: AbortSignal.timeout(method === 'getExportFile' ? PATIENCE_WITH_FILES : PATIENCE),
  });
}

let underWay = 0;
export const isRequesting = () => underWay > 0;

async function send(api: Api, request: Request, method: string): Promise<Outcome> {
  underWay++;
  try {
    const response = await api(request);
    if (response.ok) return { reply: await (readers[method] ?? readJson)(response) };
    const { status } = response;
    const { msg = '', code = status } = await response.json().catch(() => ({}));
    return { code: status === 422 ? code : status, msg }; // a refusal may have a code of its own
  } catch {
    return { code: NO_NETWORK, msg: '' };
  } finally {
    underWay--;
  }
}

const readJson = async (response: Response) => JSON.parse((await response.text()) || '{}');

/** Some servers send a name as it is, or code half a sign of it. */
function decoded(name: string) {
  try {
    return decodeURIComponent(name);
  } catch {
    return name;
  }
}

const readers: Record<string, ((response: Response) => Promise<unknown>) | undefined> = {
  async getImageFile(response) {
    const reader = new FileReader();
    const { promise, resolve } = Promise.withResolvers();
    reader.onload = resolve;
    reader.readAsDataURL(await response.blob());
    await promise;
    return String(reader.result).split(',')[1];
  },
  async getExportFile(response) {
    const place = response.headers.get('Content-Disposition') ?? '';
    const [, name = '导出.xlsx'] = /filename\*?=(?:UTF-8'')?"?([^";]+)/i.exec(place) ?? [];
    return new File([await response.blob()], decoded(name));
  },
};
