import { Refusal } from './routes';
import type { School } from './School';

const LIFETIME = 5 * 60;
const TRIES = 5;

const now = () => Date.now() / 1000;
const bare = (mobile: string) => mobile.replace(/^0086/, '');

/** A mobile as the school keeps it: Chinese ones without their dialling code. */
export function mobileOf(sent: string) {
  const mobile = bare(sent);
  if (!/^(1\d{10}|00[1-9]\d{5,17})$/.test(mobile)) throw new Refusal('请输入正确的手机号');
  return mobile;
}

/** Sends a new login code as an SMS; the last one is void. */
export function sendCode({ codes, messages }: School, mobile: string) {
  const [random] = crypto.getRandomValues(new Uint32Array(1));
  const code = String(random % 10_000).padStart(4, '0');
  codes.set(mobile, { code, expires: now() + LIFETIME, tries: TRIES });
  messages.push({
    mobile,
    time: Math.floor(now()),
    text: `【Tovrel】验证码${code}，5分钟内有效，请勿告诉他人。`,
  });
}

/** A code opens once, in time and within a few tries. */
export function useCode({ codes }: School, mobile: string, typed: string) {
  const sent = codes.get(mobile);
  if (!sent || sent.expires < now()) throw new Refusal('验证码已失效，请重新获取');
  if (sent.code !== typed) {
    sent.tries--;
    if (!sent.tries) codes.delete(mobile);
    throw new Refusal(sent.tries ? '验证码错误' : '验证码错误次数过多，请重新获取');
  }
  codes.delete(mobile);
}

/** What happens on people's phones outside the app: the SMS they got, and logins that they confirm. */
export const phone = (school: School) => async (request: Request) => {
  const { pathname, searchParams } = new URL(request.url);
  switch (`${request.method} ${pathname}`) {
    case 'GET /phone/messages': {
      const mobile = bare(searchParams.get('mobile') ?? '');
      const messages = school.messages.filter((one) => one.mobile === mobile);
      return Response.json(messages.map(({ time, text }) => ({ time, text })));
    }
    case 'POST /phone/confirm_ticket': {
      const { login_ticket, mobile = school.people[0].mobile } = await request.json();
      const person = school.people.find((one) => one.mobile === bare(mobile));
      if (!person || !school.loginTickets.has(login_ticket)) {
        return Response.json({ msg: '二维码已失效' }, { status: 422 });
      }
      school.loginTickets.set(login_ticket, person.id);
      return Response.json({});
    }
  }
  return Response.json({ msg: '没有这个接口' }, { status: 404 });
};
