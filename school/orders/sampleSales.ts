/*
 * Makes sample orders by calling the ordinary booking functions, so that cards, payments and goods
 * come about as they do for real orders. sampleSales places what buyers ordered by themselves and
 * attaches a sale to each order; fullOrder builds one order step by step in the order of its
 * times. whoSold then credits staff for the orders that have no achievement yet, so it has to run
 * after the orders it should cover.
 */
import type { Enrolment } from '../books/Books';
import { changeOrder } from '../books/change';
import { pay, placeOrder } from '../books/enrol';
import { handOut } from '../books/goods';
import { addPoints } from '../books/points';
import { keptAttachments } from '../common/attachments';
import type { Org, School, StudentRecord } from '../School';
import { dayOf, timeOf } from '../sample/dates';
import { faceOf } from '../sample/faces';
import { pictureKey } from '../sample/files';
import { sampleKinds } from '../sundries/sampleGoods';
import type { Sale } from './sales';

/**
 * The name has to exist among the card types of the org: the assertion only quiets the type check,
 * and a miss would go on as undefined.
 */
const typeOf = ({ cardTypes }: School, org_id: number, name: string) =>
  cardTypes.find((one) => one.org_id === org_id && one.name === name)!;

/**
 * Each call makes a new object, and sales are compared by object and not by id, so whoever needs
 * the same buyer twice has to reuse the object.
 */
const parent = (id: number, name: string) => ({ id, name, avatar_uri: faceOf('女', id) });

/** What was sold without the staff: in the mini program, and by the collection code. */
export function sampleSales(school: School, { id: org_id }: Org) {
  // The sale is attached only after the order has been placed, so placeOrder can't see it.
  const sell = (time: number, wish: Enrolment, sale: Sale, student?: StudentRecord) => {
    const order = placeOrder(school, org_id, student, wish, { time });
    order.sale = sale;
    return order;
  };
  // Pays the whole price at the moment of the order, which also serves as the act of the payment.
  // The price is that of other or else of the first card alone, so a wish with several cards would
  // be paid only in part.
  const paid = (...given: Parameters<typeof sell>) => {
    const order = sell(...given);
    const { origin_amount = 0 } = order.other ?? order.cards[0];
    pay(school, order, { way: 'remote', amount: origin_amount, time: order.time }, order);
    return order;
  };

  const price = 88_000;
  const days = 180;
  const card_type = typeOf(school, org_id, '书法课卡');
  const goods = {
    id: 1,
    price,
    expire_days: days,
    head_attachment: keptAttachments([{ image: pictureKey('castle') }]),
  };
  // Both ends count: from day -1 to day 178 are 180 days.
  const until = { valid_days: days, expire_date: dayOf(days - 2) }; // sold yesterday
  const lessons = { card_type, count: 10, origin_amount: price, ...until };
  // The place gives both id and hour: place 0 is id 1 at 10:20, place 5 is id 6 at 15:20. The hour
  // is built from one digit, so this works for ten members at most.
  const members = [
    '林语桐妈妈',
    '沈知夏妈妈',
    '顾一宁爸爸',
    '孟知行妈妈',
    '宋清越妈妈',
    '何沐阳爸爸',
  ].map((name, place) => ({
    user: parent(place + 1, name),
    group_buy_time: timeOf(-1, `1${place}:20`),
  }));
  // The buyer must be the very object in members: stateFor looks for it with ===, and a copy would
  // make the group count as failed for this order.
  const [{ user: buyer }] = members;
  // Six of eight members and no until leave this group in progress. The order is placed at 10:20,
  // when its buyer joined.
  paid(
    timeOf(-1, '10:20'),
    { cards: [lessons] },
    {
      buyer,
      about: {
        name: '林语桐',
        mobile: '13800000007',
        relation: '妈妈',
        grade: '三年级',
        sex: '女',
      },
      goods,
      group: { needs: 8, members },
      source: '朋友圈分享',
    },
  );

  const about = { name: '顾一宁', mobile: '13800000011', relation: '爸爸' };
  // Sold alone and through sell, so no payment is made for it. The spread gives this order a card
  // item of its own.
  sell(timeOf(-1, '21:05'), { cards: [{ ...lessons }] }, { buyer: members[2].user, about, goods });

  const description = '声乐小组课定金';
  const open = { type: 'open' as const, name: description, origin_amount: 50_000 };
  // Neither a student nor a buyer is given: what is known about the payer stands in about alone,
  // and payerOf falls back to its general word for a customer.
  paid(
    timeOf(-1, '19:02'),
    { cards: [], other: open },
    {
      about: {
        name: '孟知行',
        mobile: '13800000012',
        address: '徐汇区青屿苑6号楼302室',
        birthday: '2017-05-21',
        sex: '男',
        school: '向阳小学',
        grade: '三年级',
      },
    },
  );

  // Only a guest's booking gets this order; without one, the sample is left out.
  const booking = school.courtBookings.find((one) => one.org_id === org_id && one.guest);
  if (booking) {
    const court = { type: 'court' as const, name: '羽毛球馆', origin_amount: 8_000 };
    const about = { buy_note: '自带球拍' };
    booking.order = paid(timeOf(-2, '09:30'), { cards: [], other: court }, { about });
  }

  // The first student in progress has to exist, as the name is read from it below.
  const [student] = school.students.filter(
    (one) => one.org_id === org_id && one.new_status === 'in_progress',
  );
  const name = '福利拼团：创意美术四次体验';
  const benefit = { type: 'benefit' as const, name, origin_amount: 19_900 };
  // Three members for a group of three make it succeed, and the slice still holds the buyer's own
  // object. The price in goods repeats origin_amount, because the two are read in different
  // replies.
  paid(
    timeOf(-3, '20:15'),
    { cards: [], other: benefit },
    {
      buyer,
      about: { name: student.name, mobile: student.default_mobile, grade: student.grade },
      goods: { ...goods, id: 2, price: 19_900 },
      group: { needs: 3, members: members.slice(0, 3) },
      distributors: [
        { store_user: parent(8, '沈知夏妈妈'), amount: 3_200, status: 'succeeded' },
        {
          store_user: { name: '孟知行' },
          amount: 1_600,
          status: 'failed',
          fail_reason: '收款人未实名',
        },
      ],
    },
    student,
  );
}

/** An order with everything on it: discounts, goods, points, a change, and a rest to pay. */
export function fullOrder(school: School, { id: org_id }: Org) {
  const staff = school.staff.filter((one) => one.org_id === org_id);
  const [by, helper] = staff.filter((one) => one.roles.includes('课程顾问'));
  const [cash, bank] = school.accounts.filter((one) => one.org_id === org_id);
  const students = school.students.filter(
    (one) => one.org_id === org_id && one.new_status === 'in_progress',
  );
  // Steps past the two students in the middle whom unpaidOrders uses: of 20, it takes places 10
  // and 11, and this takes 13. There have to be at least seven.
  const student = students[Math.floor(students.length / 2) + 3];
  const on = (day: number, time = '18:42') => ({ time: timeOf(day, time), by });

  const [kit] = sampleKinds(school, org_id, '编程机器人套件');
  const [book] = sampleKinds(school, org_id, 'Python进阶教材（第三版，含上机练习册）');
  // The points must be there before the order uses 2,000 of them; 600 of these are left.
  addPoints(school, { ...on(-30), student, point: 2_600, note: '老学员积分转入' });

  const cards = [
    {
      card_type: typeOf(school, org_id, '少儿编程年卡'),
      spec: '96课时年卡',
      count: 96,
      free_count: 4,
      origin_amount: 960_000,
      discount: { type: 'cut' as const, value: 48_000 },
      expire_date: dayOf(355),
      free_leaves: 8,
      achievement_type: 'renew' as const,
    },
    {
      card_type: typeOf(school, org_id, '舞蹈季卡'),
      count: 28,
      free_count: 2,
      origin_amount: 288_100,
      discount: { type: 'percent' as const, value: 85 },
      start_date: dayOf(10),
      achievement_type: 'cross' as const,
    },
  ];
  const items = [
    { instance: kit, count: 1 },
    { instance: book, count: 2 },
  ];
  const wish = {
    cards,
    sundries: { items, origin_amount: 69_800 },
    offset: { points: 2_000, amount: 2_000 },
  };
  // The order starts with the first card and the points only. The change two minutes later brings
  // in the second card and the goods, and the payments follow once the price is final.
  const first = { cards: cards.slice(0, 1), offset: wish.offset };
  const order = placeOrder(school, org_id, student, first, on(-9));
  changeOrder(school, order, wish, on(-9, '18:44'));
  pay(school, order, { way: 'scan', amount: 400_000 }, on(-9, '18:45'));
  // Together with the first payment this makes 1,000,000. The second account is taken if there is
  // one, or else the first.
  pay(
    school,
    order,
    { account: bank ?? cash, amount: 600_000, note: '回单已核对' },
    on(-2, '11:20'),
  );
  // Hands out the books but not the kit, so the order still has goods waiting.
  handOut(school, order, items.slice(1), on(-2, '11:25'));
  order.note = '家长下周来补尾款，套件等蓝色到货再发';
  order.achievement = [
    { staff: by, percent: 60 },
    { staff: helper, percent: 40 },
  ];
}

/** Orders are the work of those who advise parents, mostly of one alone. */
export function whoSold(school: School, { id: org_id }: Org) {
  const sellers = school.staff.filter(
    (one) => one.org_id === org_id && one.roles.includes('课程顾问'),
  );
  // Orders with an achievement keep it, such as the 60 and 40 percent set in fullOrder.
  const orders = school.orders.filter((one) => one.org_id === org_id && !one.achievement);
  for (const [place, order] of orders.entries()) {
    const [first, second] = [sellers[place % 3], sellers[(place + 1) % sellers.length]];
    // Every fourth order, from place 0 on, is shared 70 to 30, unless both picks are the same
    // person. With four sellers, place 4 picks sellers[1] twice, so that one gets 100 percent.
    order.achievement =
      place % 4 || second === first
        ? [{ staff: first, percent: 100 }]
        : [
            { staff: first, percent: 70 },
            { staff: second, percent: 30 },
          ];
  }
}
