/*
 * Fills an org with sample points: rules, goods, earned entries, entries by hand and a few
 * redemptions. The order counts, because each step builds on the balances that the earlier ones
 * left, and redeem needs both the goods and enough points to be worth showing. Goods and
 * redemptions go through the same functions as real ones, so the samples must pass the same
 * checks. Everything is written into the given school.
 */
import type { PointsMallGoods } from '../../src/points/PointsMall';
import { changePointRules, pointRulesOf } from '../books/pointRules';
import { addPoints, pointsOf, reward, rewardPaid } from '../books/points';
import { now } from '../common/clock';
import type { Org, School } from '../School';
import { timeOf } from '../sample/dates';
import { type PictureName, pictureKey } from '../sample/files';
import { during } from '../sample/lessons';
import { studentsIn } from './entries';
import { addPointGoods } from './mall';
import { endRedemption, redeem } from './redemptions';

/**
 * pictures and isOff are not part of the goods themselves; the loop below takes them out before
 * the rest is passed on.
 */
interface Sample extends Pick<PointsMallGoods, 'name' | 'redeem_expend' | 'description'> {
  pictures?: PictureName[];
  isOff?: boolean;
}

/** The last one stands first in the mall. */
const GOODS: Sample[] = [
  { name: '免作业卡', redeem_expend: 150, pictures: ['star'] },
  { name: '马克杯', redeem_expend: 280, pictures: ['mug'], isOff: true },
  { name: '迷你篮球', redeem_expend: 520, pictures: ['ball'] },
  {
    name: '遥控编程小车拼装套件，六岁以上，含电池',
    redeem_expend: 16_800,
    pictures: ['car', 'robot'],
  },
  { name: '帆布袋（学员画作限定款）', redeem_expend: 480, pictures: ['bag'] },
  { name: '水溶彩铅24色', redeem_expend: 60, pictures: ['pencils'] },
  {
    name: '星空保温杯 500ml',
    redeem_expend: 1200,
    pictures: ['bottle', 'bottles'],
    description:
      '316不锈钢内胆，六小时长效保温。杯身印有学员自己设计的星空图案，兑换后到前台领取。',
  },
];

const BY_HAND: [point: number, note: string][] = [
  [30, '课堂抢答三次全对'],
  [50, '作品入选期中展览'],
  [20, '帮同学调试程序'],
  [80, '介绍朋友来试听'],
  [-10, '上课玩手机，和妈妈商量后扣除'],
];

/** How far back the students of the sample have earned points. */
const DAYS = 10;

export function samplePoints(school: School, org: Org) {
  const on = (point: number) => ({ opened: true, point });
  // The present cells are spread first, so rules that are not named here keep their settings.
  changePointRules(school, org.id, {
    shows_mall: true,
    cells: {
      ...pointRulesOf(school, org.id).cells,
      sign: on(5),
      homework: on(5),
      bind_wechat: on(50),
      share_moments: { ...on(5), max_point_by_day: 10 },
      student_order: on(1),
    },
  });
  for (const { pictures = [], isOff, ...goods } of GOODS) {
    // The first picture becomes the main image and the others the details: 'car' and 'robot' give
    // car as main and robot as the one detail.
    const [first, ...more] = pictures.map((name) => ({ image: pictureKey(name) }));
    const added = addPointGoods(school, org.id, {
      ...goods,
      main_image: [first],
      detail_images: more,
    });
    // Closed through the returned record, after it has been added.
    if (isOff) added.status = 'closed';
  }

  const since = timeOf(-DAYS);
  for (const lesson of school.lessons) {
    const { org_id, start_time } = lesson;
    // Leaves lessons of this org that began within the last DAYS days; those still to come cannot
    // have earned anything.
    if (org_id !== org.id || start_time < since || start_time > now()) continue;
    for (const { student, signed } of lesson.students) {
      if (signed) reward(school, student, { type: 'sign', lesson }, during(lesson));
    }
  }
  for (const order of school.orders) {
    if (order.org_id !== org.id || order.time < since || order.cancelled) continue;
    rewardPaid(school, order, { time: order.time });
  }

  // Stays undefined in an org without such a teacher, and the entries then name nobody.
  const by = school.staff.find((one) => one.org_id === org.id && one.roles.includes('老师'));
  // The floor of 10 matches the one deduction in BY_HAND, so a holder who gets it ends at 0 or
  // more.
  const holders = studentsIn(school, org).filter((one) => pointsOf(school, one) >= 10);
  for (const [place, student] of holders.slice(0, 20).entries()) {
    // Goes round the five entries: place 4 gets the -10, place 5 starts again with 30.
    const [point, note] = BY_HAND[place % BY_HAND.length];
    // Spreads the entries over three days and several hours: place 13 gives day -2 at 13:24.
    const act = { time: timeOf(-1 - (place % 3), `1${place % 10}:24`), by, note };
    addPoints(school, { ...act, student, point });
  }

  // Found by its price, so one of the GOODS must keep costing 60, and must not be off, or redeem
  // refuses it.
  const pencils = school.pointGoods.find(({ redeem_expend }) => redeem_expend === 60)!;
  // Balances are asked for again because the entries by hand moved them: a holder with 65 who lost
  // 10 can no longer pay 60.
  const buyers = holders.filter((one) => pointsOf(school, one) >= pencils.redeem_expend);
  for (const [place, student] of buyers.slice(0, 4).entries()) {
    const act = { time: timeOf(place - 5, '17:05'), by };
    const redemption = redeem(school, student, pencils, 1, act);
    const next = { ...act, time: act.time + 3600 };
    // Shows each state: place 0 is handed out, place 1 cancelled, and places 2 and 3 go on
    // waiting.
    if (place < 2) endRedemption(school, redemption, place ? '已撤销' : '已领取', next);
  }
}
