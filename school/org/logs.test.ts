/*
 * Checks the logs through the routes, as a user would read them: a test sends requests that change
 * something, then compares the sentences that come back. Each test opens a school of its own,
 * picks its lesson, student or order from the sample records, and mostly expects the newest entry
 * first. Some tests write to the records directly, where the point is what a log says about things
 * that no request has noted.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { pay, placeOrder } from '../books/enrol';
import { timeOf } from '../sample/dates';
import { lessonOn, studentNamed } from '../sample/stories';

const PAGE = { pn: 0, cpp: 40 };

/**
 * Logs in with 3, the org_id that the tests look for in the records; changes made this way are
 * told under the name 周子航. The helper logs returns only the sentences, without their times.
 */
function open() {
  const school = askSchool();
  school.logIn(1, 3);
  const logs = async (path: string, of: object): Promise<string[]> => {
    const reply = await school.get(path, { ...PAGE, ...of });
    return reply.logs.map(({ log }: { log: string }) => log);
  };
  return { school, logs };
}

test('what happens to a sign is told, and who did it', async () => {
  const { school, logs } = open();
  const lesson_id = lessonOn(school.records, 0, '少儿口才表达班').id;
  const student_id = studentNamed(school.records, '秦浩然').id;
  const place = { lesson_id, student_id };
  await school.post('/sign/create', place);
  await school.post('/sign/create', place); // changes nothing
  await school.post('/sign/cancel', place);

  const { sign, latest_log } = await school.get('/sign/v2', place);
  const told = await logs('/sign/logs', { sign_id: sign.id });
  // Two entries for three requests, because equal facts before and after leave no change. There is
  // no entry for a first state either: the oldest change began with an empty sign, which is shown
  // as 「未签到」.
  expect(told).toEqual([
    '周子航将秦浩然的签到由「已签到，扣1课时」改为「未签到」',
    '周子航将秦浩然的签到由「未签到」改为「已签到，扣1课时」',
  ]);
  expect(latest_log).toBe(told[0]);
  // A count of 0 set by hand reads 不扣课 instead of disappearing from the text.
  await school.post('/sign/create', { ...place, used_count: '0' });
  expect((await school.get('/sign/v2', place)).latest_log).toMatch('改为「已签到，不扣课」');
  // The log of a lesson includes the signs of its students, so the same sentences must turn up
  // there.
  expect(await logs('/logs/lesson', { lesson_id })).toEqual(expect.arrayContaining(told));
});

test('what is set before a sign is told, and for whom it counts', async () => {
  const { school } = open();
  const lesson_id = lessonOn(school.records, 0, '少儿口才表达班').id;
  const place = { lesson_id, student_id: studentNamed(school.records, '秦浩然').id };
  const last = async () => (await school.get('/sign/v2', place)).latest_log;
  // The count is set while nobody has signed, so the text has a cost but no state, and 未签到 stands
  // in for the state.
  await school.post('/sign/use_lesson', { ...place, used_count: '3' });
  expect(await last()).toBe('周子航将秦浩然的签到由「未签到」改为「未签到，扣3课时」');
  await school.post('/sign/use_lesson', { ...place, used_count: '0' });
  expect(await last()).toMatch('改为「未签到，不扣课」');
  await school.post('/sign/create', place);
  const { sign } = await school.get('/sign/v2', place);
  await school.post('/sign/change_opsign_user.json', { sign_id: sign.id, opsign_user_id: 1 });
  // The log of a sign holds each change noted for this lesson and student, not just those of the
  // sign's own text.
  expect(await last()).toBe('周子航将秦浩然的课消业绩归属由「许安然」改为「周子航」');
});

test('whoever comes back to a roll call finds there what was set before', async () => {
  const { school } = open();
  const lesson_id = lessonOn(school.records, 0, '少儿口才表达班').id;
  const place = { lesson_id, student_id: studentNamed(school.records, '秦浩然').id };
  await school.post('/sign/use_lesson', { ...place, used_count: '3' });
  // Taking the student off is noted as a sign that became empty. On the return there is no earlier
  // sign to compare with, so the old count of 3 is told as a change from 「未签到」, which is the
  // sentence expected below.
  await school.post('/lesson/remove_student/from_lesson.json', { ...place, note: '走错教室' });
  await school.post('/lesson/remove_student/cancel.json', place);
  const { sign, latest_log } = await school.get('/sign/v2', place);
  expect(sign.used_count).toBe(3);
  expect(latest_log).toBe('周子航将秦浩然的签到由「未签到」改为「未签到，扣3课时」');
});

test('a leave that was granted is told by the sign', async () => {
  const { school } = open();
  const { id, lesson, student } = school.records.leaveRequests.find(
    ({ result, org_id }) => result === 'waiting' && org_id === 3,
  )!;
  // The request names just the leave. Its lesson, and through that the class to watch, are found
  // from this id.
  const answer = { ask_for_leave_id: `${id}`, result: 'agreed', consume: 0 };
  await school.post('/v2/ask_for_leave_result/result.json', answer);
  const place = { lesson_id: lesson.id, student_id: student.id };
  expect((await school.get('/sign/v2', place)).latest_log).toMatch(/^周子航.*改为「请假」$/);
});

test('what a make-up in another class costs is told by both signs', async () => {
  const { school } = open();
  const { makeups } = school.records;
  // The two lessons must be in different classes: the request names only the missed one, and the
  // class of the make-up has to be watched along with it.
  const { missed, lesson, student } = makeups.find((one) => one.missed.class !== one.lesson.class)!;
  const place = { lesson_id: missed.id, student_id: student.id };
  const change = { ...place, student_id: `${student.id}`, used_count: '2' };
  expect(await school.post('/signs/makeup_use_count', change)).toMatchObject({ status: 200 });
  for (const lesson_id of [missed.id, lesson.id]) {
    // lesson_id comes after the spread and so replaces the one in place.
    const { latest_log } = await school.get('/sign/v2', { ...place, lesson_id });
    expect(latest_log).toMatch(/改为「未签到，扣2课时」$/);
  }
});

test('a change of a lesson and the later ones stands in the log of each', async () => {
  const { school, logs } = open();
  const lesson = lessonOn(school.records, 1, '软笔书法启蒙班');
  // A later lesson of the same class, to show that 'after' reaches beyond the lesson named.
  const next = school.records.lessons.find(
    (one) => one.class === lesson.class && one.start_time > lesson.start_time,
  )!;
  const room = lesson.classroom!.name;
  // No classroom is sent, so the room is cleared and the log says 「无」.
  const change = { lesson_id: lesson.id, change_lesson: 'after' };
  await school.post('/lesson/classroom/change.json', change);
  for (const { id } of [lesson, next]) {
    const [last] = await logs('/logs/lesson', { lesson_id: id });
    expect(last).toBe(`周子航将教室由「${room}」改为「无」`);
  }
  // The class gets one entry that sums up its lessons. The changes of single lessons are left out
  // of its log.
  const [own] = await logs('/logs/class', { class_id: lesson.class.id });
  expect(own).toMatch(/^周子航将\d+节课的教室由「.+」改为「无」$/);
});

test('why a lesson takes place after all is told', async () => {
  const { school, logs } = open();
  const { id: lesson_id } = lessonOn(school.records, 1, '软笔书法启蒙班');
  const suspend = (change: object) =>
    school.post('/lesson/update_suspend.json', { lesson_id, ...change });
  await suspend({ suspended: true, suspended_reason: '台风' });
  await suspend({ suspended: false, cancel_suspended_reason: '台风转向' });
  const [last] = await logs('/logs/lesson', { lesson_id });
  // Suspending and resuming share one fact, 停课原因, so the resumption reads as a change of the
  // reason.
  expect(last).toBe('周子航将停课原因由「台风」改为「已恢复上课，台风转向」');
});

test('a class tells who created it', async () => {
  const { school, logs } = open();
  const fresh = { name: '国画班', teacher_ids: [], appointment_strategy: 'disable' };
  const { class: of } = await school.post('/classes/group/add.json', fresh);
  // This entry comes from the class's own created act. The request names no existing class, so
  // there was nothing to compare before and after.
  expect(await logs('/logs/class', { class_id: of.id })).toEqual(['周子航创建班级']);
});

test('a booking and its end are told with their times', async () => {
  const { school } = open();
  const lesson = lessonOn(school.records, 1, '篮球对抗赛');
  const [{ student }] = lesson.students;
  const place = { lesson_id: lesson.id, student_id: student.id };
  await school.post('/lessons/cancel_appointment.json', place);
  const { logs } = await school.get('/lessons/appointment_list', { ...PAGE, ...place });
  // The cancelled booking comes from those removed from the lesson, and as the latest event it is
  // on top.
  expect(logs[0].log).toMatch(`${student.name}：周子航于`);
  expect(logs.every((one: { create_time?: number }) => one.create_time)).toBe(true);
});

test('an order tells its money and its changes, the newest first', async () => {
  const { school, logs } = open();
  // The conditions keep the log short and the price simple: one card, nothing moved in and no
  // cancellation, so that exactly three entries are left after the change.
  const order = school.records.orders.find(
    (one) =>
      one.org_id === 3 &&
      one.delivered &&
      !one.cancelled &&
      one.cards.length === 1 &&
      !one.moved_in.length &&
      one.cards[0].card_type.category === 'class_hour',
  )!;
  await school.post('/student_orders/v2/change_price.json', {
    student_order_item_id: order.id * 100 + 1,
    discount_type: 'cut',
    discount_value: 0,
  });
  const told = await logs('/logs/order', { order_id: order.id });
  expect(told).toHaveLength(3);
  // origin_amount is in fen, so 120000 would read 1200.00. A cut of 0 leaves the full price, which
  // is why the changed order must show this sum.
  const price = (order.cards[0].origin_amount / 100).toFixed(2);
  expect(told[0]).toBe(`周子航修改订单，应收${price}元`);
  expect(told[2]).toContain(`创建订单，应收${price}元`);
});

test('whoever takes a lead over stands in its log', async () => {
  const { school, logs } = open();
  const lead = school.records.leads.find(({ ended }) => ended?.as === 'abandoned')!;
  const adviser = lead.salesman!.name;
  await school.post('/crm/receive_leads.json', { leads_id: lead.id });
  const told = await logs('/logs/leads', { leads_id: lead.id });
  // The takeover may change other facts of the lead in the same request, so the sentence is looked
  // for anywhere in the log.
  expect(told).toContain(`周子航将跟进人由「${adviser}」改为「周子航」`);
  expect(told.at(-1)).toBe('新增线索');
});

test('others know nothing of it', async () => {
  const { school } = open();
  const lesson_id = lessonOn(school.records, 0, '少儿口才表达班').id;
  // The same user, now in another org, gets the answer for a lesson that doesn't exist.
  school.logIn(1, 4);
  expect((await school.get('/logs/lesson', { ...PAGE, lesson_id })).status).toBe(404);
});

test('nothing has been done in the future', async () => {
  const { school } = open();
  const lesson = lessonOn(school.records, 1, '新学期公开课');
  // Set directly on the record, so no change is noted and the log has to derive its entry from the
  // sign as it stands.
  lesson.students[0].tag = '请假';
  const { logs } = await school.get('/logs/lesson', { ...PAGE, lesson_id: lesson.id });
  // The lesson is still to come, so the entry has no create_time; toEqual treats an undefined
  // property as absent. The array also shows that untouched signs add no entries.
  expect(logs).toEqual([{ log: expect.stringContaining('请假') }]);
});

test('what fills a wallet is no refund, and what is struck is told when it was', async () => {
  const { school, logs } = open();
  const { records } = school;
  const student = records.students.find(({ org_id }) => org_id === 3)!;
  const act = { time: timeOf(-3) };
  // An order with no cards, only money for the wallet: 50_000 fen, told as 500.00元.
  const order = placeOrder(records, 3, student, { cards: [], recharge: 50_000 }, act);
  pay(records, order, { amount: 50_000 }, act);
  const { payments } = await school.get('/student_orders/payments', { student_order_id: order.id });
  const [{ payment }] = payments;
  await school.post('/student_orders/cancel_v2.json', {
    student_order_id: order.id,
    refunds: [{ id: payment.id, amount: payment.amount, save_payment: false }],
  });
  const told = await logs('/logs/order', { order_id: order.id });
  // Order and payment were given the same time, so this order rests on how ties are sorted: what
  // was listed later comes first.
  expect(told.slice(3)).toEqual(['充值500.00元', '收款500.00元', '创建订单，应收500.00元']);
  // The first three entries belong to the cancellation. They are joined because their order among
  // themselves isn't what is tested.
  expect(told.slice(0, 3).join()).toContain('撤销收款500.00元');
});
