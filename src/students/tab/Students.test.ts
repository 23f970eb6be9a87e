/*
 * Opens the students tab against the test school and checks its rows by their visible text. The
 * first test uses the school's own counts; the others replace the reply to HOME, before the tab
 * opens, with just the fields they are about.
 */
import { expect, test } from 'vitest';
import { topWindow } from '../../../shell/windows/windows';
import { app, school } from '../../../test/openPage';
import { openTab } from '../../../test/openTab';

const HOME = 'GET /students/main_page2';
/**
 * Climbs from the title to the pressable row around it. The result is null when the row has no
 * onPress, which is how the second test tells that a row opens nothing.
 */
const rowOf = async (title: string) => (await app.sees(title)).closest('[role=button]');

test('the tab counts what the school knows, and opens the list behind a count', async () => {
  await openTab('students');
  const count = school.students.filter(
    (one) => one.org_id === 3 && one.new_status === 'in_progress',
  ).length;
  expect((await rowOf('在读学员'))?.textContent).toBe(`在读学员共${count}名`);
  await app.tap('在读学员');
  expect(topWindow()?.address).toBe('/student_in_progress_list');
});

test('only what the server switches on is shown, and a row without anybody opens nothing', async () => {
  // The reply has no students object, so the count of unbound students is missing and its row gets
  // no onPress.
  app.answer(HOME, () => ({ show_student_block: true, wechat_notify_enable: true }));
  await openTab('students');
  expect((await app.sees('微信绑定情况')).closest('[role=button]')).toBe(null);
  for (const absent of ['报名情况', '待续费课卡', '线索管理']) expect(app.count(absent)).toBe(0);
});

test('leads that are overdue and orders that wait for payment are told', async () => {
  app.answer(HOME, () => ({
    show_student_orders_block: true,
    student_orders: { today_order_total_amount: 1_285_850 },
    today_paid_order_count: 6,
    today_unpaid_order_count: 2,
    show_leads_block: true,
    leads: { overdue_leads_count: 3 },
  }));
  await openTab('students');
  await app.sees('12858.50');
  await app.sees('2条待支付');
  // The text joins title, count and the part of says after the bar: 逾期待跟进, 3, 名逾期.
  expect((await rowOf('逾期待跟进'))?.textContent).toBe('逾期待跟进3名逾期');
});
