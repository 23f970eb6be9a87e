/*
 * Fills a campus with sample goods and gives them a history. sampleCatalogue has to run first: it
 * makes the categories, the goods and the purchases that bring in their stock. sampleGoods then
 * lets students order, pay and collect, and ends with usedGoods for what staff took, sold or
 * counted. Everything is booked as records, so stock and accounts follow from them.
 */
import { sumBy } from 'es-toolkit';
import { pay, placeOrder } from '../books/enrol';
import { countGoods, handOut, moveGoods, stockOf } from '../books/goods';
import { dueOf } from '../books/order';
import { amountOf } from '../books/sums';
import { nextId } from '../common/lists';
import type { Org, School } from '../School';
import { timeOf } from '../sample/dates';
import { instancesOf } from './Goods';
import { addGoods } from './writeGoods';

/**
 * A sample whose category is missing here would end up without one, as the lookup by name then
 * gives no id.
 */
const CATEGORIES = ['教材', '服装', '乐器', '画材', '教具', '代收费用'];

interface Sample {
  title: string;
  unit: string;
  /** Yuan. */
  price: number;
  category?: string;
  note?: string;
  /**
   * Titles of attributes with their values. The last attribute turns fastest when kinds are
   * numbered: of the 2 x 4 kinds of 校服, number 1 is 藏青,130 and number 6 is 酒红,140.
   */
  attributes?: Record<string, string[]>;
  /** How many of each kind came in two months ago. Without it nobody counts them. */
  stock?: number;
}
/**
 * Titles serve as keys: ON_SALE, SALES and usedGoods find goods by them, so a new title has to be
 * changed there too.
 */
const GOODS: Sample[] = [
  { title: '帆布手提袋', unit: '个', price: 25, stock: 60 },
  {
    title: '钢琴考级报名费',
    unit: '次',
    price: 1280,
    category: '代收费用',
    note: '按考级委员会当年标准代收，多退少补',
  },
  {
    title: '画材礼包（含围裙）',
    unit: '套',
    price: 168,
    category: '画材',
    stock: 40,
  },
  {
    title: '软笔文房套装',
    unit: '套',
    price: 128.5,
    category: '画材',
    note: '含毡垫与两支毛笔',
    stock: 15,
  },
  {
    title: '尤克里里',
    unit: '把',
    price: 399,
    category: '乐器',
    attributes: { 颜色: ['原木色', '天蓝', '樱花粉'] },
    stock: 6,
  },
  {
    title: '编程机器人套件',
    unit: '套',
    price: 599,
    category: '教具',
    note: '到货后通知家长来领',
    attributes: { 颜色: ['蓝色'] },
    stock: 2,
  },
  {
    title: '校服',
    unit: '件',
    price: 114,
    category: '服装',
    note: '新款下月中旬到货',
    attributes: { 颜色: ['藏青', '酒红'], 尺码: ['120', '130', '140', '150'] },
    stock: 12,
  },
  { title: '书法练习册', unit: '本', price: 35, category: '教材', stock: 80 },
  {
    title: 'Python进阶教材（第三版，含上机练习册）',
    unit: '本',
    price: 49.5,
    category: '教材',
    note: '练习册答案不单独发',
    stock: 6,
  },
];

/** What parents can buy in the mini program. */
const ON_SALE = ['校服', '帆布手提袋', '尤克里里'];

/** What students bought so many days ago: of which kind how many, and how many they have got. */
const SALES: [days: number, title: string, kind: number, count: number, got: number][] = [
  [-52, '校服', 1, 2, 2],
  [-52, '书法练习册', 0, 1, 1],
  [-40, '编程机器人套件', 0, 2, 2],
  [-33, 'Python进阶教材（第三版，含上机练习册）', 0, 3, 3],
  [-21, '尤克里里', 2, 1, 1],
  [-9, '校服', 6, 2, 1],
  [-9, '画材礼包（含围裙）', 0, 1, 0],
  [-3, '编程机器人套件', 0, 1, 0],
  [-1, '书法练习册', 0, 2, 0],
];

/**
 * The first who has the role, perhaps among others; undefined if nobody has it.
 */
const byRole = ({ staff }: School, org_id: number, role: string) =>
  staff.find((one) => one.org_id === org_id && one.roles.includes(role));

/** The kinds of some goods of the sample. */
export const sampleKinds = ({ goods }: School, org_id: number, title: string) =>
  instancesOf(goods.find((one) => one.org_id === org_id && one.title === title)!);

/** What a campus sells beside its courses. */
export function sampleCatalogue(school: School, { id: org_id }: Org) {
  const account = school.accounts.find((one) => one.org_id === org_id);
  for (const name of CATEGORIES) {
    school.sundryCategories.push({ id: nextId(school, 'sundryCategories'), org_id, name });
  }

  for (const { price, category, attributes = {}, stock, ...sample } of GOODS) {
    // Prices become fen on the way: 128.5 yuan are sent as 12,850.
    const goods = addGoods(school, org_id, {
      ...sample,
      unit_amount: price * 100,
      sundry_category_id: school.sundryCategories.find(({ name }) => name === category)?.id,
      sundry_attributes: Object.entries(attributes).map(([title, values]) => ({
        title,
        sundry_attribute_values: values.map((title) => ({ title })),
      })),
    });
    goods.on_sale = ON_SALE.includes(goods.title);
    if (!stock) continue;
    // A piece is bought for 60 % of its price: 35 yuan give 2,100 fen, and 80 pieces 168,000. Each
    // kind has such an amount on its own line, so the 8 kinds of 校服 cost 8 x 82,080.
    const amount = Math.round(price * 60) * stock;
    const items = instancesOf(goods).map((instance) => ({ instance, count: stock, amount }));
    // Negative, since it is paid out of the account.
    const money = { way: 'self' as const, account, amount: -amountOf(items) };
    const act = { time: timeOf(-60, '10:20'), by: byRole(school, org_id, '教务') };
    moveGoods(school, { ...act, org_id, type: 'purchase_in', items, money });
  }
}

/** What became of it since: the stock follows from that. */
export function sampleGoods(school: School, { id: org_id }: Org) {
  const account = school.accounts.find((one) => one.org_id === org_id);
  const buyers = school.students.filter(
    (one) => one.org_id === org_id && one.new_status === 'in_progress',
  );
  // What was sold on one day makes one order, such as the two lines of day -52. The groups keep
  // the order of SALES, and the choice of buyer depends on it.
  const days = Map.groupBy(SALES, ([day]) => day);
  for (const [place, [day, sales]] of [...days].entries()) {
    const act = { time: timeOf(day, '17:40'), by: byRole(school, org_id, '课程顾问') };
    const bought = sales.map(([, title, kind, count, got]) => {
      const instance = sampleKinds(school, org_id, title)[kind];
      return { got, item: { instance, count, unit_amount: instance.unit_amount } };
    });
    const items = bought.map(({ item }) => item);
    const origin_amount = sumBy(items, ({ unit_amount, count }) => unit_amount * count);
    // Counts back from the twentieth last student, one for each day of sales. The 7 days need at
    // least 26 students in progress, or the last orders have no buyer.
    const buyer = buyers[buyers.length - 20 - place]; // the others have stories of their own
    const wish = { cards: [], sundries: { items, origin_amount } };
    const order = placeOrder(school, org_id, buyer, wish, act);
    pay(school, order, { amount: dueOf(order), account }, act);
    // Lines with nothing collected are dropped. On day -9 one of two 校服 is handed out and the 画材礼包
    // is not, so the order still waits for one of each.
    const given = bought.flatMap(({ got, item: { instance } }) =>
      got ? { instance, count: got } : [],
    );
    if (given.length) handOut(school, order, given, { ...act, by: byRole(school, org_id, '教务') });
  }
  usedGoods(school, org_id);
}

/** What became of goods that no student has bought. */
function usedGoods(school: School, org_id: number) {
  const staff = school.staff.filter((one) => one.org_id === org_id);
  // People with this one role and no other, unlike byRole.
  const [by, teacher] = ['教务', '老师'].map((role) =>
    staff.find(({ roles }) => roles.length === 1 && roles.includes(role)),
  );
  // The first kind, which is the only one of goods without attributes.
  const only = (title: string) => sampleKinds(school, org_id, title)[0];
  const on = (day: number, time: string, note?: string) => ({
    org_id,
    time: timeOf(day, time),
    by,
    note,
  });

  const paints = only('画材礼包（含围裙）');
  const taken = { ...on(-14, '09:40', '公开课材料'), type: 'staff_apply' as const, taker: teacher };
  // A negative count takes goods out and a positive one brings them in: of 40 sets 6 go and 2
  // return, which leaves 36.
  moveGoods(school, { ...taken, items: [{ instance: paints, count: -6 }] });
  const rest = { ...on(-12, '18:05'), type: 'staff_return' as const, taker: teacher };
  moveGoods(school, { ...rest, items: [{ instance: paints, count: 2 }] });

  const account = school.accounts.find((one) => one.org_id === org_id);
  // 12 bags at their full price of 25 yuan make 30,000 fen.
  const bags = { instance: only('帆布手提袋'), count: -12, amount: 30_000 };
  moveGoods(school, {
    ...on(-11, '16:30', '开放日义卖'),
    type: 'manual_out',
    items: [bags],
    money: { way: 'self', account, amount: bags.amount },
  });

  const books = only('书法练习册');
  // Read after the sales are booked: 80 came in and 1 was collected, so 78 are counted where 79
  // should be.
  const counted = [{ instance: books, count: stockOf(school, books) - 1 }];
  countGoods(school, counted, on(-7, '20:10', '一本受潮'));
}
