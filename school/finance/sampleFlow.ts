/*
 * Fills one org with made-up finances: money in and out, SMS credit and contracts. Days are
 * counted from today, so the samples stay recent whenever they are built. Rows of the table become
 * payments through enter, and those older than the last reconciliation are then marked as
 * reconciled. Accounts, staff and orders are looked up in the school, so they have to be there
 * first.
 */
import { categories } from '../books/categories';
import { enter } from '../books/entries';
import { itemIdOf } from '../books/order';
import { keptAttachments } from '../common/attachments';
import { nextId } from '../common/lists';
import type { Org, School } from '../School';
import { dayOf, timeOf } from '../sample/dates';
import { pictureKey } from '../sample/files';
import { buySms } from './sms';

type Entry = [day: number, time: string, category: string, subject: string, yuan: number];

/** What goes out again and again, every so many days. */
const REGULAR: [every: number, ...Entry][] = [
  [91, -58, '10:00', '房租物业', '季度房租', -36_000],
  [30, -9, '15:30', '兼职课酬', '兼职老师课酬', -18_400],
  [30, -17, '11:10', '市场推广', '朋友圈广告', -4_200],
  [45, -26, '16:40', '教具耗材', '画材与打印耗材', -2_360],
];
/** How far back that is told. */
const DAYS = 400;

/**
 * The first entry lies on the day given, each further one a period earlier, as long as it is less
 * than DAYS ago. Rent gets ceil((400 - 58) / 91) = 4 entries, on days -58, -149, -240 and -331; a
 * fifth would fall on -422.
 */
const regular = REGULAR.flatMap(([every, first, ...entry]) =>
  Array.from(
    { length: Math.ceil((DAYS + first) / every) },
    (_, place): Entry => [first - place * every, ...entry],
  ),
);

/** Yuan that came in or, below zero, went out, some days from today. */
const ENTRIES: Entry[] = [
  ...regular,
  [-40, '18:20', '兼职课酬', '外聘钢琴老师课酬', -6_200],
  [-33, '09:40', '场地转租', '周末排练厅转租', 1_800],
  [-21, '10:12', '教具耗材', '教具与颜料补货', -1_286.5],
  [-12, '16:05', '活动收入', '亲子手工市集摊位费', 960],
  [-6, '18:30', '兼职课酬', '外聘舞蹈老师课酬', -4_800],
  [-1, '09:20', '装修维护', '二楼舞蹈教室地胶更换尾款', -6_832.46],
];

export function sampleFlow(school: School, { id: org_id }: Org) {
  const own = school.accounts.filter((one) => one.org_id === org_id);
  const account = own.find(({ type }) => type === 'bank') ?? own[0];
  const by = school.staff.find((one) => one.org_id === org_id && one.roles.includes('教务'));
  const entered = ENTRIES.map(([day, time, name, subject, yuan]) => {
    // Hundredths of a yuan, without the sign, which only decides the type below. Rounding removes
    // what floating point may leave when 6,832.46 is multiplied by 100.
    const amount = Math.round(Math.abs(yuan) * 100);
    const category = categories.find((one) => one.name === name)!;
    const inBatches = name === '房租物业';
    const at = timeOf(day, time);
    // Rent counts towards three ledgers, 30 days apart: 3,600,000 paid on day -58 becomes
    // 1,200,000 each on days -58, -28 and 2.
    const ledgers = inBatches
      ? [0, 30, 60].map((later) => ({ recg_time: timeOf(day + later), amount: amount / 3 }))
      : [{ recg_time: timeOf(day), amount }];
    return enter(
      school,
      org_id,
      {
        type: yuan > 0 ? 'income' : 'expense',
        amount,
        account,
        category,
        subject,
        time: at,
        accounting_type: inBatches ? 'multiple' : 'single',
        ledgers,
        ...(name === '装修维护' && {
          note: `验收合格，发票${dayOf(day)}已收`,
          attachments: keptAttachments([{ image: pictureKey('castle') }]),
        }),
      },
      { time: at, by },
    );
  });

  // The last row is from yesterday, after the reconciliation of two days ago, so it stays open. It
  // has to remain the last of ENTRIES.
  for (const payment of entered.slice(0, -1)) {
    const isFound = payment.entry?.category.name !== '活动收入';
    payment.reconciled = {
      time: timeOf(-2, '17:10'),
      by,
      status: isFound ? 'confirmed' : 'exception',
      note: isFound ? undefined : '现金还未存入账户',
    };
  }
}

/** SMS that were bought, and what some went for. */
export function sampleSms(school: School, { id: org_id }: Org) {
  const by = school.staff.find((one) => one.org_id === org_id && one.roles.includes('教务'));
  for (const [day, count] of [
    [-70, 500],
    [-12, 1000],
  ]) {
    const time = timeOf(day, '15:20');
    // Only paid purchases count towards what is left, so the money comes at once. These samples
    // alone leave 1,500 - 91 = 1,409.
    buySms(school, org_id, count, { time, by }).paid = time;
  }
  const sent = [
    ['上课时间提醒', 46],
    ['课节变动通知', 12],
    ['课前准备提醒', 33],
  ] as const;
  for (const [place, [name, receivers]] of sent.entries()) {
    school.smsLogs.push({ org_id, name, receivers, by, time: timeOf(3 * (place - 3), '17:30') });
  }
}

/** Contracts that parents have signed, refused or still to sign. */
export function sampleContracts(school: School, { id: org_id }: Org) {
  // At most four orders, one for each state below; the last five get no contract. Of seven orders,
  // only the first two would get one.
  const orders = school.orders
    .filter((one) => one.org_id === org_id && one.student?.new_status === 'in_progress')
    .slice(-9, -5);
  const states = ['succeed', 'succeed', 'refused', 'wait_sign'] as const;
  for (const [place, order] of orders.entries()) {
    const { student, cards, by } = order;
    school.contracts.push({
      id: nextId(school, 'contracts'),
      org_id,
      time: timeOf(2 * place - 9, '16:30'),
      by,
      title: `${student?.name}的${cards[0].card_type.name}购课合同`,
      order,
      item_id: itemIdOf(order, cards[0]),
      signer_mobile: student?.default_mobile ?? '',
      status: states[place],
    });
  }
}
