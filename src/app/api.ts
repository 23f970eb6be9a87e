import { afterPaint } from './afterPaint';
import { toast } from './NativeUtils/feedback';
import { asksBack, GIVEN_UP, type RequestOptions, request1 } from './request1';
import { awaitAnswer, sender } from './sender';

/** True shows the loading overlay, a text shows it with that text. */
export type Loading = boolean | string;
export const LOADING = true;
/** Shows nothing, and the user doesn't hear of a failure either: for what is asked again and again. */
export const QUIETLY = '';

/** What every paged endpoint is asked with. */
export interface Paging {
  pn: number;
  cpp: number;
}
/** Said with what the user can't change. Where it is left out, they can. */
export interface ReadOnly {
  read_only?: boolean;
}
/** A month of rows, as endpoints answer them by month. */
export interface Group<Row> {
  period_str: string;
  list: Row[];
  /** How many the month has in all, where the endpoint counts them. */
  total_count?: number;
}

/** What a failed endpoint rejects with. */
export class ApiError extends Error {
  override name = 'ApiError';
  constructor(
    readonly code: number,
    readonly msg: string,
    /** The user has read `msg`, or will do so where the content would stand. */
    public isTold = false,
  ) {
    super(`${code} ${msg}`);
  }
}

/** Toasts why something failed, and for whom if that is given, unless the shell has done so. */
export const tellFailure = ({ msg, isTold }: ApiError, whom = '') => {
  if (msg && !isTold) toast(msg.includes(whom) ? msg : `${whom}：${msg}`);
};

type Method = RequestOptions['method'];

/** An endpoint that the user hears nothing of: for work in the background. */
export const quietly = <Reply>(method: Method, url: string, params?: object, loading?: Loading) =>
  new Promise<Reply>((resolve, reject) =>
    request1(
      { url, method, params },
      (reply) => resolve(reply as Reply),
      (...failure) => reject(new ApiError(...failure)),
      !!loading,
      typeof loading === 'string' ? loading : '',
    ),
  );

/**
 * For what a page waits for besides its requests, such as an upload: whoever goes back gives up both.
 * What comes too late rejects quietly.
 */
export async function unlessLeft<Value>(awaited: Promise<Value>) {
  const page = sender();
  if (page.isSubmitted) awaitAnswer(page, awaited, false);
  const value = await awaited;
  if (page.isLeft) throw new ApiError(GIVEN_UP, '', true);
  return value;
}

/** `keep` stores what the phone has to know of the reply, even if the user has left the page by then. */
const endpoint =
  (method: Method) =>
  async <Reply = void>(
    url: string,
    params?: object,
    loading?: Loading,
    keep?: (reply: Reply) => void,
  ) => {
    const page = sender();
    const answered = quietly<Reply>(method, url, params, loading);
    if (keep) answered.then(keep, () => {});
    if (loading === QUIETLY) return answered;
    const isPost = method === 'post';
    if (isPost || loading || page.isSubmitted) awaitAnswer(page, answered, isPost && !!loading);
    const reply = await answered.catch((error: ApiError) => {
      if (method !== 'get') tellFailure(error);
      else afterPaint(() => page.isLeft || tellFailure(error)); // a page without content has, by then
      throw error;
    });
    if (page.isLeft) throw new ApiError(GIVEN_UP, '', true);
    if (isPost && !asksBack(reply)) {
      page.typed.clear();
      page.isSubmitted = false;
    }
    return reply;
  };

export const get = endpoint('get');
/**
 * The same post again within two seconds, with no other since, is taken for a doubled tap: it is not
 * sent and fails quietly.
 */
export const post = endpoint('post');
/** A post that changes nothing, such as a check or a search: it may be repeated at once. */
export const lookUp = endpoint('lookUp');
export const getImageFile = (url: string, params?: object, loading?: Loading) =>
  endpoint('getImageFile')<string>(url, params, loading);
/** Resolves with what `shareExportFile` takes. */
export const getExportFile = (url: string, params?: object, loading?: Loading) =>
  endpoint('getExportFile')<unknown>(url, params, loading);
