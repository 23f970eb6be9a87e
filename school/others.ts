import { entryCodes } from './attendance/courts';
import { actOf } from './books/act';
import { rewardBinding } from './books/points';
import { mobileOf, personOf } from './common/people';
import { failed, Refusal } from './common/routes';
import { settleSms } from './finance/sms';
import { paymentCodes } from './orders/collections';
import { boundBy, contactsOf } from './parents';
import { type News, tellParents } from './phone';
import type { School } from './School';

/** Somebody without the app who can do something right now: a parent who was asked to pay. */
export interface Other {
  to: string;
  text: string;
  /**
   * The pages that it belongs to, by one of their parameters: `{ student_order_id: 7 }`, or by their
   * name: `{ pageName: 'crm' }`. The phone shows it as long as such a page is open.
   */
  about: Record<string, string | number>;
  /** What they write with their answer, as they find it: `{ 姓名: '王小明' }`. */
  writes?: Record<string, string>;
  answers: Answers;
}
/** What somebody can tap, and what it changes in the school's records. Refusals are shown to them. */
export type Answers = Record<string, (written: Record<string, string>) => unknown>;

/** Everybody of an org who can do something of one kind, worked out from the records. */
export type Others = (school: School, org_id: number) => Other[];

/** Each room lists its own. */
const rooms = import.meta.glob<Others[]>('./*/others.ts', { eager: true, import: 'others' });

export const othersOf = (school: School, org_id: number) =>
  Object.values(rooms)
    .flat()
    .flatMap((kind) => kind(school, org_id));

/** What somebody can hold up to a page that scans, the likeliest first. */
const codes: Record<string, (school: School, org_id: number) => { name: string; value: string }[]> =
  {
    court_entry_scan: entryCodes,
    scan_qr_code_to_collect_money: paymentCodes,
  };

/** Another amount to pay is another question: a late tap must not answer it. */
const keyOf = ({ to, text, about }: Other) => JSON.stringify([to, text, about]);

/** What the simulated phone shows of them. */
export interface OtherRow extends Omit<Other, 'answers'> {
  key: string;
  answers: string[];
}
export interface OtherAnswer {
  org_id: number;
  key: string;
  answer: string;
  written: Record<string, string>;
}

async function answer(school: School, request: Request) {
  const { pathname, searchParams } = new URL(request.url);
  switch (`${request.method} ${pathname}`) {
    case 'GET /phone/messages': {
      const mobile = mobileOf(searchParams.get('mobile') ?? '');
      const messages = school.messages.filter((one) => one.mobile === mobile);
      return messages.map(({ time, text }) => ({ time, text }));
    }
    case 'GET /phone/news': {
      const [org_id, since] = ['org_id', 'since'].map((name) => Number(searchParams.get(name)));
      const news = school.messages.filter((one) => one.org_id === org_id && one.time >= since);
      return news.map(({ to, text }): News => ({ to, text }));
    }
    case 'GET /phone/others': {
      const rows = othersOf(school, Number(searchParams.get('org_id')));
      return rows.map(
        (one): OtherRow => ({ ...one, key: keyOf(one), answers: Object.keys(one.answers) }),
      );
    }
    case 'POST /phone/answer': {
      const { org_id, key, answer, written }: OtherAnswer = await request.json();
      const other = othersOf(school, org_id).find((one) => keyOf(one) === key);
      if (!other || !Object.hasOwn(other.answers, answer)) throw new Refusal('已经处理过了');
      other.answers[answer](written);
      return {};
    }
    case 'GET /phone/codes': {
      const page = searchParams.get('page') ?? '';
      const held = Object.hasOwn(codes, page) && codes[page];
      return held ? held(school, Number(searchParams.get('org_id'))) : [];
    }
    case 'GET /phone/contacts':
      return contactsOf(school, Number(searchParams.get('org_id')));
    case 'POST /phone/pay': {
      settleSms(school, (await request.json()).order);
      return {};
    }
    case 'GET /phone/binding':
      return { student: boundBy(school, searchParams.get('code')).name };
    case 'POST /phone/bind': {
      const { code } = await request.json();
      const student = boundBy(school, code);
      student.bind_wechat = true;
      rewardBinding(school, student, actOf());
      tellParents(school, student, `您已绑定学员${student.name}，上课通知将发到微信。`);
      return {};
    }
    case 'POST /phone/confirm_ticket': {
      const { login_ticket, mobile } = await request.json();
      if (!school.loginTickets.has(login_ticket)) throw new Refusal('登录请求已失效');
      school.loginTickets.set(login_ticket, personOf(school, mobileOf(mobile)).id);
      return {};
    }
  }
  throw new Refusal('没有这个接口', 404);
}

/** What happens on people's phones outside the app: the SMS they got, logins that they confirm, and what else they can do. */
export const phone = (school: School) => (request: Request) =>
  answer(school, request).then((reply) => Response.json(reply), failed);
