import { readJson } from './NativeUtils/Json';
import { getLocalCache, setLocalCache } from './NativeUtils/store';

type Marks = Record<string, number>;

const KEY = 'last_post_request_time_';

const read = () => readJson<Marks>(getLocalCache(KEY)) ?? {};

/** Which posts went out in this second and the one before. All windows share the marks. */
export const postMarks = {
  /** Marks a post as sent. False when the same one was sent just before. */
  take(url: string, params: string) {
    const now = Math.floor(Date.now() / 1000);
    const fresh = Object.entries(read()).filter(([, time]) => Math.abs(now - time) < 2);
    const marks = Object.fromEntries(fresh);
    const mark = fingerprint(url + params);
    if (mark in marks) return false;
    setLocalCache(KEY, JSON.stringify({ ...marks, [mark]: now }));
    return true;
  },
  /** Lets a failed post be repeated at once. */
  release(url: string, params: string) {
    const { [fingerprint(url + params)]: _, ...marks } = read();
    setLocalCache(KEY, JSON.stringify(marks));
  },
};

/** Tells posts apart without keeping what they said. */
function fingerprint(text: string) {
  let [high, low] = [0xdeadbeef, 0x41c6ce57];
  for (let i = 0; i < text.length; i++) {
    const code = text.charCodeAt(i);
    high = Math.imul(high ^ code, 2654435761);
    low = Math.imul(low ^ code, 1597334677);
  }
  return (high >>> 0).toString(36) + (low >>> 0).toString(36);
}
