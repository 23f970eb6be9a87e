/*
 * Drives the card detail page against a sample school. Each test takes a card from cardOf, alters
 * the school or the answer to a request where it needs to, opens the page and taps by label, then
 * waits for a label to come or go. cardOf also logs in, so it has to run before open. The cards
 * come out of school itself: what a test changes on one is what the page is expected to show.
 */
import { expect, test } from 'vitest';
import { give } from '../../../school/books/handling';
import { expectBalance } from '../../../test/expectBalance';
import { app, logIn, openPage, school } from '../../../test/openPage';
import type { StudentCardDetailInfo } from '../StudentCardApi/card';

/** The first card of the sample campus of some type. */
function cardOf(name: string) {
  // The `!` only quiets the type checker: without a matching card the test fails at the first
  // property it reads.
  logIn();
  return school.cards.find((one) => one.org_id === 3 && one.card_type.name === name)!;
}
const open = (student_card_id: number, is_show_noti?: boolean) =>
  openPage('student_card_detail', { student_card_id, is_show_noti });

test('what was given on another page is there on return', async () => {
  const card = cardOf('少儿编程年卡');
  await open(card.id);
  await app.sees(`${card.student.name}的课卡详情`);
  await app.tap('赠送');
  // Given straight in the school and not through the form, so the 7.5 shows only if the page loads
  // again on return. The time is in seconds.
  give(school, card, { count: 7.5 }, { time: Date.now() / 1000 });
  await app.back();
  await app.sees('赠送7.5课时');
});

test('a card that nobody wants to be reminded of can be remembered again', async () => {
  const card = cardOf('少儿编程年卡');
  card.entries.splice(1); // bought, and nothing since
  const [bought] = card.entries;
  // The tap on 不再提醒我 needs the banner, so a card with a single entry of 2 has to count as due for
  // renewal.
  bought.count = 2;
  await open(card.id, true);
  await app.tap('不再提醒我');
  await app.misses('当前课卡属于待续费');
  await app.tap('更多');
  await app.tap('恢复此课卡的待续费提醒');
  await app.sees('当前课卡属于待续费');
});

test('a terminated card takes its student out of the classes, and can be opened again', async () => {
  const card = cardOf('少儿编程年卡');
  await open(card.id);
  await app.tap('更多');
  await app.tap('终止课卡');
  await app.tap('确定');
  await app.misses('办续费');
  await app.sees('（已退班）');
  await app.misses('继续分班');
  expectBalance(school);
  await app.tap('更多');
  await app.tap('取消终止');
  await app.sees('办续费');
});

test('what is owed is paid before anything moves', async () => {
  const card = cardOf('少儿编程年卡');
  // An id other than 0 makes the page ask about the debt in place of opening the transfer.
  app.answer('GET /order_rights/pre_move_out', () => ({ in_arrear_order_id: 5 }));
  await open(card.id);
  await app.tap('转课');
  await app.sees('此课卡存在欠费，请先补交欠费再转课');
  await app.tap('去补交');
  await app.misses('转课');
});

test.each([
  [true, 0],
  [false, 1],
])('where classes need a card (%s), none can be taken off it', async (needed, buttons) => {
  const card = cardOf('少儿编程年卡');
  // The setting is the reverse of needed: true in the table becomes false here, and no button may
  // show.
  school.orgs.find(({ id }) => id === 3)!.no_card_before_class = !needed;
  // Holds the answer back so that the page can be checked before it knows the setting.
  const release = app.hold('GET /orgs/bind_card_before_class');
  await open(card.id);
  await app.sees('新学期公开课');
  expect(app.count('取消关联')).toBe(0); // nobody knows yet
  await release();
  await expect.poll(() => app.count('取消关联')).toBe(buttons);
  if (!buttons) return;
  await app.tap('取消关联');
  await app.tap('取消关联（班级不从此课卡扣课）');
  await app.misses('新学期公开课');
});

test('the bar of a purchase shares out what became of it', async () => {
  const card = cardOf('少儿编程年卡');
  const { card_type, student } = card;
  app.answer(
    'GET /student_cards/v3/detail',
    (): Partial<StudentCardDetailInfo> => ({
      student_card: {
        id: card.id,
        status: 'terminated',
        card_type,
        student: { id: 1, name: student.name },
      },
      buttons: [],
      order_rights: [
        {
          id: 1,
          status: 'in_progress',
          remain_desc: '剩余4课时',
          total_count: 10,
          used_count: 3,
          move_out_count: 2,
          rights_refund_count: 1,
          used_lesson_count: 0,
        },
      ],
      booking_consume_count: 5,
    }),
  );
  await open(card.id);
  await app.sees('退');
  await app.sees('转出');
  expect([app.count('之前用'), app.count('更多')]).toEqual([0, 0]);
  const shares = [...document.querySelectorAll<HTMLElement>('[style*="width"]')]
    .map(({ style }) => style.width)
    .filter((width) => width.endsWith('0%'));
  // Of 10, 1 was refunded, 2 moved out and 3 used, in the order of the bar. The used_lesson_count
  // of 0 makes no part.
  expect(shares.slice(-3)).toEqual(['10%', '20%', '30%']);
  await app.sees('场地预定');
  expect(app.count('去分班')).toBe(0);
});
