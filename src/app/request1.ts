import { clearNulls } from './clearNulls';
import { emit } from './events';
import { lastFront } from './front';
import { hideLoading, showLoading, writeLog } from './NativeUtils/feedback';
import { RequestModule } from './NativeUtils/modules';
import { TOLD_BY_ANDROID } from './NativeUtils/Native';
import { IS_ANDROID } from './NativeUtils/system';
import { postMarks } from './postMarks';
import { requestId } from './sender';

export interface RequestOptions {
  /** A path under the API's base. */
  url: string;
  /**
   * A look-up is a post that changes nothing. An image comes as the Base64 text of a JPEG, an export
   * as a file for `shareExportFile`.
   */
  method: 'get' | 'post' | 'lookUp' | 'getImageFile' | 'getExportFile';
  params?: object;
}

/** The code of a post that was taken for a doubled tap and not sent. */
export const DROPPED = -2;
/** The code of what was under way when the user went back, whatever came of it. */
export const GIVEN_UP = -3;

const NO_NETWORK = -1001;
/** What the page still shows is no longer there. */
const GONE = 404;
/** With these the server may have done what it was asked for: only its reply got lost. */
const UNANSWERED = [NO_NETWORK, 502, 503, 504];
export const isUnanswered = ({ code }: { code: number }) => UNANSWERED.includes(code);

/** The one road to the institution's server. */
export function request1(
  options: RequestOptions,
  success: (reply: unknown) => void,
  /** `isTold`: the user has read the message by then. */
  failure: (code: number, msg: string, isTold: boolean) => void,
  isLoading = false,
  loadingText = '',
) {
  const { url } = options;
  const params = JSON.stringify(options.params ?? {});
  const isWrite = options.method === 'post';
  if (isWrite && !postMarks.take(url, params)) return failure(DROPPED, '', true);
  const method = options.method === 'lookUp' ? 'post' : options.method;
  const isPost = method === 'post';
  const { changes } = lastFront;
  const sent = isWrite ? requestId(url + params) : undefined;

  if (isLoading) showLoading(loadingText);
  writeLog(isPost ? '发送post请求' : '发送get请求', `url:${url},params:${params}`);

  RequestModule.request(
    { url, method, params, id: sent?.id },
    (reply) => {
      sent?.settle(asksBack(reply) ? 'refused' : 'done');
      if (isLoading) hideLoading();
      clearNulls(reply);
      if (isWrite) postMarks[asksBack(reply) ? 'release' : 'answer'](url, params);
      success(reply || {}); // an empty one holds nothing
      if (isWrite && changes !== lastFront.changes) emit('may_have_changed');
    },
    (code, text) => {
      sent?.settle(isUnanswered({ code }) ? 'lost' : 'refused');
      if (isLoading) hideLoading();
      const msg = messageOf(code, text);
      if (isPost) {
        if (isWrite) postMarks.release(url, params);
        writeLog('request', JSON.stringify({ ...options, error_code: code, msg }));
      } else {
        writeLog('get_request_error', `error_code:${code},error_msg:${msg}`);
      }
      failure(code, msg, isToldByShell(code, text));
      // Whoever has asked hears first: a page whose own subject is gone needn't look again.
      if (isLoading && (isWrite || code === GONE)) setTimeout(emit, 0, 'may_have_changed');
    },
  );
}

/** Nothing has been done yet: whoever says no may send the same again at once. */
export const asksBack = (reply: unknown) =>
  !!(reply as { need_more_info?: unknown })?.need_more_info;

/** Said of a failure that brings no text of its own. */
export const UNEXPLAINED = '网络开小差了~请检查网络后重试';

const messageOf = (code: number, text: string) =>
  code === NO_NETWORK ? '无法显示该页面，请检查本机网络情况' : text || UNEXPLAINED;

const isToldByShell = (code: number, text: string) =>
  IS_ANDROID && !!text && TOLD_BY_ANDROID.includes(code);
