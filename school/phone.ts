import { settings } from '../src/settings';
import { Refusal } from './common/routes';
import type { School, StudentRecord } from './School';

interface Message {
  mobile: string;
  time: number;
  text: string;
  /** Of news from an org, whom it is for. */
  org_id?: number;
  to?: string;
}
/** What an org has written, as the simulated phone shows it. */
export type News = Pick<Message, 'to' | 'text'>;

declare module './School' {
  interface School {
    /** The SMS that went out, newest last. */
    messages: Message[];
    /** The login code that each mobile got last. */
    codes: Map<string, { code: string; expires: number; tries: number }>;
  }
}

const LIFETIME = 5 * 60;
const TRIES = 5;

/** To the millisecond: people ask for what they got since a moment ago. */
const now = () => Date.now() / 1000;

/** Sends a new login code as an SMS; the last one is void. */
export function sendCode({ codes, messages }: School, mobile: string) {
  const [random] = crypto.getRandomValues(new Uint32Array(1));
  const code = String(random % 10_000).padStart(4, '0');
  codes.set(mobile, { code, expires: now() + LIFETIME, tries: TRIES });
  messages.push({
    mobile,
    time: now(),
    text: `【Tovrel】验证码${code}，5分钟内有效，请勿告诉他人。`,
  });
}

/** A message from an org to somebody. */
export function tell({ messages }: School, message: Required<Omit<Message, 'time'>>) {
  messages.push({ ...message, time: now(), text: `【Tovrel】${message.text}` });
}

/** A message to whoever looks after a student. */
export function tellParents(school: School, student: StudentRecord, text: string) {
  const { default_mobile: mobile, name, org_id } = student;
  if (mobile) tell(school, { mobile, text, org_id, to: `${name}的家长` });
}

/** Only a debug build has accounts that need no SMS. */
const isTestLogin = (mobile: string, typed: string) =>
  !!import.meta.env.VITE_DEBUG &&
  settings.testAccounts.some((one) => one.mobile === mobile && one.logincode === typed);

/** A code opens once, in time and within a few tries. */
export function useCode({ codes }: School, mobile: string, typed: string) {
  if (isTestLogin(mobile, typed)) return;
  const sent = codes.get(mobile);
  if (!sent || sent.expires < now()) throw new Refusal('验证码已失效，请重新获取');
  if (sent.code !== typed) {
    sent.tries--;
    if (!sent.tries) codes.delete(mobile);
    throw new Refusal(sent.tries ? '验证码错误' : '验证码错误次数过多，请重新获取');
  }
  codes.delete(mobile);
}
