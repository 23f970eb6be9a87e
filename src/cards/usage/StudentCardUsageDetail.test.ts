/*
 * Renders the page of one purchase in the test app and checks which texts it shows. The first test
 * puts a gift into the shared school data and opens the page by the id it gets back. The table of
 * cases sets the reply of the detail request through `open` instead, which lays each case over
 * NOTHING.
 */
import { expect, test } from 'vitest';
import { give } from '../../../school/books/handling';
import { app, logIn, openPage, school } from '../../../test/openPage';
import type { OrderRights, OrderRightsUsageInfo } from '../StudentCardApi/purchase';

const NOTHING: OrderRightsUsageInfo = {
  order_rights: { id: 9, category: 'class_hour', source_type: 'free', create_time: 0 },
  student_card_free_allowed: false,
  can_change_expired_date: false,
  used_detail: {},
  logs: [],
};

/** Opens the page of a purchase that the server describes like this. */
async function open(rights: Partial<OrderRights>, more: Partial<OrderRightsUsageInfo> = {}) {
  // Merged separately because the spread in the reply is shallow: a partial `order_rights` there
  // would drop the id, category and source type from NOTHING.
  const order_rights = { ...NOTHING.order_rights, ...rights };
  app.answer('GET /order_rights/v2/detail', () => ({ ...NOTHING, order_rights, ...more }));
  await openPage('student_card_usage_detail', { rights_id: 9 });
}

test('a gift tells what is left, and can be made more', async () => {
  logIn();
  const card = school.cards.find((one) => one.org_id === 3)!;
  // The gift's time is in seconds, while Date.now() counts milliseconds.
  const { id } = give(school, card, { count: 7.5 }, { time: Date.now() / 1000, note: '生日' });
  await openPage('student_card_usage_detail', { rights_id: id });
  await app.sees('7.5');
  for (const text of ['剩余课时', '生日', '调整有效期', '增减课时']) await app.sees(text);
  expect(app.count('添加可请假次数')).toBe(0);
});

const allowed = { student_card_free_allowed: true };
// Each case holds fields of the purchase, fields beside it, texts to see and texts that must be
// absent. In the last one remain_yuan also supplies the unit of the moved-out row, and a moved-out
// count of 0 still gets that row.
test.each<[Partial<OrderRights>, Partial<OrderRightsUsageInfo>, string[], string[]]>([
  [{ remain_count: 0 }, {}, ['剩余课时', '0'], ['待消耗学费']],
  [{}, { remain_income_recognition_amount: 12_345 }, ['123.45'], ['剩余课时']],
  [{ source_type: 'student_order_item' }, allowed, ['购买', '添加可请假次数'], ['增减课时']],
  [{ source_type: 'student_order_item' }, {}, ['购买'], ['添加可请假次数']],
  [{ source_type: 'student_order_item', category: 'duration' }, allowed, ['增减天数'], []],
  [{ source_type: 'move_in', move_from_student_name: '李若晴' }, {}, ['转入'], []],
  [
    {
      source_type: 'import',
      category: 'fee',
      free_ask_for_leave_count: 5,
      used_free_ask_for_leave_count: 2,
    },
    {},
    ['限制请假次数：5次', '使用2次,剩余3次'],
    [],
  ],
  [
    { category: 'fee', remain_yuan: 8 },
    {
      used_detail: { expired: { total_used_count: 30, expired_desc: '已到期' } },
      move_out_info: { total_move_out_count: 0, total_move_out_amount: 0 },
    },
    ['30元', '0元，共0.00元'],
    ['退        款:'],
  ],
])('a purchase like %o with %o', async (rights, more, seen, missed) => {
  await open(rights, more);
  for (const text of seen) await app.sees(text);
  // Nothing is awaited here, so each case needs a text to see first: on a page that hasn't loaded,
  // absence would prove nothing.
  for (const text of missed) expect(app.count(text)).toBe(0);
});
