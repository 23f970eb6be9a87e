/*
 * Plays a parent who buys card goods online. The newest goods on sale become an offer with one or
 * two answers, and either answer leads to buy. That checks the form, turns the first spec into a
 * card item, checks the chosen classes and hands the sale to sell. A refusal is thrown before sell
 * is reached, so a bad form leaves no order behind.
 */
import { DAY } from '../../src/common/time/Day';
import { actOf } from '../books/act';
import type { CardItem } from '../books/Books';
import { exact } from '../books/sums';
import { now } from '../common/clock';
import { Refusal } from '../common/routes';
import { askBuyer, sell } from '../orders/onlineSale';
import { dated } from '../orders/receiptOrder';
import type { Other, Others } from '../others';
import type { School } from '../School';
import { hasRoom } from '../timetable/figures';
import { type CardGoodsRecord, cardGoodsOf } from './cardGoods';

/**
 * Serves as the title of the class question both when the form is offered and when it is read, so
 * the two stay in step.
 */
const CLASSES = '选班';

/** What a price of goods puts on a card. Of stored value, the gift is what exceeds the price. */
function itemOf({ card_type, specs: [spec] }: CardGoodsRecord, isGroup: boolean): CardItem {
  // yuan falls back to price, which must therefore stand before it in the pattern. Stored value
  // without a yuan then has no gift when bought alone.
  const { price, class_hour, days, yuan = price, free_count, id } = spec;
  // A spec without a group price costs a group the ordinary price.
  const paid = isGroup ? (spec.group_buy_price ?? price) : price;
  const isStored = card_type.category === 'fee';
  // For stored value priced 1000 with yuan 1200 and a group price of 900, a lone buyer gets 1000
  // plus 200 free and a group buyer 900 plus 300 free. Other cards count class hours, else days,
  // else 0. The amount is in hundredths, so 900 becomes 90000.
  return dated({
    card_type,
    spec_id: id,
    achievement_type: 'reg',
    count: isStored ? paid : (class_hour ?? days ?? 0),
    free_count: isStored ? exact(yuan - paid) : free_count,
    origin_amount: Math.round(paid * 100),
    valid_days: spec.expire_days,
    free_leaves: spec.free_ask_for_leave_count,
  });
}

/** The classes that somebody has written down. */
function chosenClasses({ choice }: CardGoodsRecord, written = '') {
  // Dropping empty parts makes a blank answer mean no classes, which passes the checks below.
  const names = written.split('、').filter(Boolean);
  const classes = choice?.classes.filter(({ name }) => names.includes(name)) ?? [];
  // Fewer classes than names means that some name matched nothing. A name written twice is refused
  // too, as it finds one class for two names.
  if (classes.length < names.length) throw new Refusal('没有这个班级');
  // A limit of 0 or none at all sets no bound.
  if (choice?.limit && classes.length > choice.limit) {
    throw new Refusal(`最多选${choice.limit}个班级`);
  }
  const full = classes.find((of) => !hasRoom(of));
  if (full) throw new Refusal(`「${full.name}」已满员`);
  return classes;
}

/** Somebody buys it, alone or as the first of a group. They join their classes once the staff know who they are. */
function buy(
  school: School,
  goods: CardGoodsRecord,
  written: Record<string, string>,
  isGroup: boolean,
  act = actOf(),
) {
  const { group, ratio, fields, head_attachment } = goods;
  // Blanks alone don't count as an answer to a required field.
  const missing = fields.find(({ required, title = '' }) => required && !written[title]?.trim());
  if (missing) throw new Refusal(`请填写${missing.title}`);
  const item = { ...itemOf(goods, isGroup), classes: chosenClasses(goods, written[CLASSES]) };
  // The price comes from the item, so it is already the group price where one applies, in
  // hundredths.
  const { origin_amount: price, valid_days: expire_days } = item;
  const promoter = { store_user: { name: '沈知夏妈妈' }, status: 'succeeded' as const };
  // Only questions with an answer are kept in told. A group starts without members and runs for
  // its number of days from now. The promoter's share is rounded down: 10% of 12805 is 1280.
  return sell(
    school,
    goods.org_id,
    { cards: [item] },
    {
      ...askBuyer(written),
      told: [...fields, { title: CLASSES }].flatMap(({ title = '' }) =>
        written[title] ? { title, value: written[title] } : [],
      ),
      goods: { id: goods.id, head_attachment, price, expire_days },
      group:
        isGroup && group
          ? { needs: group.needs, members: [], until: now() + group.days * DAY }
          : undefined,
      distributors: ratio
        ? [{ ...promoter, amount: Math.floor((price * ratio) / 100) }]
        : undefined,
    },
    act,
  );
}

/** Somebody who looks at what the school sells. */
function shopper(school: School, goods: CardGoodsRecord): Other {
  const { name, specs, fields, choice, group } = goods;
  // The offer shows the first spec, the same one that itemOf sells.
  const [{ desc, price, group_buy_price }] = specs;
  // Suggests a class that would pass chosenClasses. If none has room, the answer is prefilled as
  // blank instead.
  const open = choice?.classes.find((of) => hasRoom(of));
  return {
    to: '一位家长',
    text: `在微官网看到“${name}”：${desc}，¥${price}${group ? `，拼团¥${group_buy_price}` : ''}`,
    about: { pageName: 'card_type_goods_list' },
    writes: {
      学员姓名: '顾南星',
      手机号: '13801928374',
      ...Object.fromEntries(fields.map(({ title = '' }) => [title, ''])),
      ...(choice?.classes.length && { [CLASSES]: open?.name ?? '' }),
    },
    answers: {
      购买: (written) => buy(school, goods, written, false),
      ...(group && { 发起拼团: (written) => buy(school, goods, written, true) }),
    },
  };
}

/** They look at the newest first. */
export const shoppers: Others = (school, org_id) =>
  cardGoodsOf(school, org_id)
    .filter(({ saleable }) => saleable)
    .slice(0, 1)
    .map((one) => shopper(school, one));
