/*
 * Works out and sends the SMS that remind parents of cards running out, and keeps the rules for
 * it. A daily pass over the orgs' rules picks the due cards, while a route lets staff send one for
 * a chosen card. Both end in the same function, which spends an SMS, tells the parents and records
 * a notice. Those notices are counted on later days, so they decide when the daily reminders for a
 * card stop.
 */
import type * as Api from '../../src/org/OrgApi/renewals';
import { actOf } from '../books/act';
import { endText, restText } from '../books/cards';
import { changeRenewRules, renewRulesOf } from '../books/renewal';
import { isNight, today } from '../common/clock';
import { arranged, forAll } from '../common/family';
import { find } from '../common/find';
import { answer, askedBy, Refusal, type Routes, writtenBy } from '../common/routes';
import { checkSms, smsLeft, spendSms } from '../finance/sms';
import { tellParents } from '../phone';
import type { CardRecord, School, Staff } from '../School';
import { dueCards, noticesOf } from './dueCards';
import { mayPlan } from './plans';

/**
 * The order matters: the daily run takes the first template without looking at its name.
 */
function templatesOf(card: CardRecord): Api.RenewNotifyTemplate[] {
  const { name } = card.student;
  // An empty rest or end text is dropped before joining, so no stray comma is left in the message.
  const rest = [restText(card), endText(card)].filter(Boolean).join('，');
  return [
    {
      template_code: 'SMS_2001',
      name: 'card_renew',
      title: '续费提醒',
      content: `${name}的家长您好，「${card.card_type.name}」${rest}，为不影响上课，请及时续费。`,
    },
    {
      template_code: 'SMS_2002',
      name: 'card_renew_visit',
      title: '到店续费提醒',
      content: `${name}的家长您好，「${card.card_type.name}」${rest}，欢迎到前台了解续费优惠。`,
    },
  ];
}

/**
 * Without `by` the notice counts as one of the daily ones; with it, as sent by hand.
 */
function remind(school: School, card: CardRecord, template: Api.RenewNotifyTemplate, by?: Staff) {
  spendSms(school, card.org_id, template.title, 1, by);
  tellParents(school, card.student, template.content);
  school.renewNotices.push({ card, ...actOf(by) });
}

/** Once a day, parents hear of cards that run out, as often as their org wants it and has SMS for. */
export function remindOfRenewals(school: School) {
  // Leaving here comes before the day is marked, so a call at night doesn't use up that day's
  // reminders.
  if (isNight()) return;
  const day = today();
  for (const rules of school.renewRules) {
    if (!rules.renew_notify_open || rules.reminded_on === day) continue;
    // Marked before any card is looked at, so further calls on the same day send nothing. Cards
    // for which no SMS was left have to wait until the next day.
    rules.reminded_on = day;
    const org = school.orgs.find(({ id }) => id === rules.org_id);
    for (const card of org ? dueCards(school, org) : []) {
      // What staff sent by hand has a `by` and doesn't use up the daily reminders.
      const sent = noticesOf(school, card).filter(({ by }) => !by).length;
      const isMeant = !!card.student.default_mobile && sent < rules.renew_notify_repeat_count;
      // The balance is asked for again at each card, as every reminder spends one: with 2 left and
      // 5 cards meant, the first 2 get theirs.
      if (isMeant && smsLeft(school, rules.org_id) > 0) remind(school, card, templatesOf(card)[0]);
    }
  }
}

/**
 * A missing count passes as 1, while null, 0, fractions and anything above `most` fail.
 */
const isWithin = (most: number, count = 1) => Number.isInteger(count) && count > 0 && count <= most;

export const reminderRoutes: Routes = {
  ...askedBy(
    mayPlan,
    writtenBy(forAll(mayPlan), {
      'GET /org/renew_notify_settings': answer<typeof Api.getRenewNotifySettings>(
        (school, _params, { org }) => {
          // Whom the org has asked to plan and the day of the last run are held back from the
          // answer.
          const { managers, reminded_on, org_id, ...settings } = renewRulesOf(school, org.id);
          return settings;
        },
      ),
      'POST /org/renew_notify_settings/edit.json': answer<
        typeof Api.requestEditRenewNotifySettings
      >((school, sent, { org }) => {
        const before = renewRulesOf(school, org.id);
        // A field that wasn't sent keeps its value. Null isn't replaced by these defaults, so a
        // null number is refused below.
        const {
          remain_threshold = before.remain_threshold,
          remain_yuan_threshold = before.remain_yuan_threshold,
          expire_threshold = before.expire_threshold,
          renew_notify_open = before.renew_notify_open,
          renew_notify_repeat_count = before.renew_notify_repeat_count,
        } = sent;
        const thresholds = { remain_threshold, remain_yuan_threshold, expire_threshold };
        // Both checks come before the rules are changed, so a refused request leaves them as they
        // were.
        if (!Object.values(thresholds).every((one) => isWithin(9999, one))) {
          throw new Refusal('提醒范围为1-9999');
        }
        if (!isWithin(3, renew_notify_repeat_count)) throw new Refusal('连续通知天数为1-3');
        changeRenewRules(school, org.id, {
          ...thresholds,
          renew_notify_open: !!renew_notify_open,
          renew_notify_repeat_count,
          // Once it is switched on, nobody hears of it before tomorrow.
          reminded_on: before.renew_notify_open ? before.reminded_on : today(),
        });
      }),
    }),
  ),
  ...arranged({
    'GET /notify_templates/card_renew': answer<
      (params: {
        student_card_id: number;
      }) => ReturnType<typeof Api.requestNotifyTemplatesCardRenew>
    >((school, { student_card_id }, { org }) => ({
      templates: templatesOf(find(school, org, 'cards', student_card_id)),
    })),
    'POST /student_cards/renew/notify': answer<typeof Api.requestSendStudentCardNotify>(
      (school, { student_card_id, notify_name }, { org, staff }) => {
        const card = find(school, org, 'cards', student_card_id);
        // The text is built anew from the card, and the request only chooses which one by its
        // name.
        const template = templatesOf(card).find(({ name }) => name === notify_name);
        if (!template) throw new Refusal('短信模板不存在');
        if (!card.student.default_mobile) throw new Refusal('此学员还没有手机号');
        checkSms(school, org.id, 1);
        // Neither the hour nor the repeat count is looked at here, so a card that has had all its
        // daily reminders can still get one.
        remind(school, card, template, staff);
      },
    ),
  }),
};
