import { readJson } from './NativeUtils/Json';
import { getLocalCache, setLocalCache } from './NativeUtils/store';

/** When a post went out, in seconds, and whether it has been answered. */
type Marks = Record<string, { time: number; answered?: true }>;

const KEY = 'last_post_request_time_';

const read = () => readJson<Marks>(getLocalCache(KEY)) ?? {};
const write = (marks: Marks) => setLocalCache(KEY, JSON.stringify(marks));

/**
 * Keeps a doubled tap from sending a post twice: within two seconds, the same isn't sent again while it
 * is under way, nor right after it. Once something else was sent in between, it is meant: praise, taken
 * back, and given again. All windows share the marks.
 */
export const postMarks = {
  /** Marks a post as sent. False when it would double another one. */
  take(url: string, params: string) {
    const now = Math.floor(Date.now() / 1000);
    const fresh = Object.entries(read()).filter(([, { time }]) => Math.abs(now - time) < 2);
    const mark = fingerprint(url + params);
    if (fresh.some(([one]) => one === mark)) return false;
    const underWay = fresh.filter(([, { answered }]) => !answered);
    write({ ...Object.fromEntries(underWay), [mark]: { time: now } });
    return true;
  },
  answer(url: string, params: string) {
    const marks = read();
    const mark = marks[fingerprint(url + params)];
    if (!mark) return;
    mark.answered = true;
    write(marks);
  },
  /** Lets a post that changed nothing be repeated at once. */
  release(url: string, params: string) {
    const { [fingerprint(url + params)]: _, ...marks } = read();
    write(marks);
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
