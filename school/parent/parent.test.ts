/*
 * Plays staff through the routes and parents through their answers, then compares the replies with
 * the records behind them. Each test works on its own clone of one sample school, so it may bend
 * the records as it needs. Requests run as person 1 of org 3 unless a test logs somebody else in.
 * Lists such as readers and shoppers are worked out when they are called, so tests call them again
 * after a change.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { keyOf } from '../common/attachments';
import { friends } from '../orders/groupBuys';
import { saleHeader, stateOf } from '../orders/sales';
import type { School } from '../School';
import { sampleSchool } from '../sample/sampleSchool';
import { membersOf } from '../timetable/roll';
import { cardGoodsOf } from './cardGoods';
import { type NoticeRecord, readers } from './notices';
import { rate, raters } from './ratings';
import { shoppers } from './shoppers';
import { visitors } from './trialWishes';

afterEach(() => {
  // Two tests fake the date; left in place, it would carry over into the tests after them.
  vi.useRealTimers();
});

/**
 * Built once for all tests. Nothing may change it directly, or later clones would carry the
 * change.
 */
const sample = sampleSchool();
function ask(person = 1) {
  // structuredClone keeps references between records: a student in a class is still the same
  // object as in the list of students, which comparisons by identity need.
  const school = askSchool(structuredClone(sample));
  school.logIn(person, 3);
  return school;
}
const boundIn = ({ students }: School, isBound: boolean) =>
  students.filter(
    (one) => one.org_id === 3 && one.new_status === 'in_progress' && !!one.bind_wechat === isBound,
  );
/**
 * New notices are pushed at the end, so this is the one that was just created.
 */
const newest = ({ notices }: School) => notices.at(-1)!;

test('both pictures of the official account come from the school', async () => {
  const { get, records } = ask();
  const { wechat_service: account } = await get('/org/mini_student/info');
  for (const url of [account.head_img, account.qrcode_url]) {
    // If no file is stored under the key, the type is undefined and the match fails.
    expect(records.files.get(keyOf(url)!)?.type).toMatch(/^image/);
  }
});

test('a message reaches whoever is bound, and again whoever hasn’t confirmed it', async () => {
  const { get, post, records } = ask();
  // Taken in the order of the school's students, which is also the order that receiversOf sends
  // in, so the names can be compared as a list.
  const [[first, second], [unbound]] = [boundIn(records, true), boundIn(records, false)];
  const student_ids = [first, second, unbound].map(({ id }) => id);
  const written = { content: '停课一次', range: 'choice_students', feedback: true, student_ids };
  // Messages from before are cut off by their number, whatever the sample brings along.
  const before = records.messages.length;
  const told = () => records.messages.slice(before).map(({ to }) => to);
  const parents = [first, second].map(({ name }) => `${name}的家长`);

  await post('/org/wechat_mass/create.json', written);
  expect(told()).toEqual(parents);
  const { id: wechat_mass_id } = newest(records);
  // Asked anew each time, because readers offers just the first parent who can be reached and
  // hasn't confirmed: the first tap answers for first, the next for second.
  const next = () =>
    readers(records, 3).find(({ about }) => about.wechat_mass_id === wechat_mass_id);
  next()!.answers.确认收到({});
  await post('/org/wechat_mass/resend.json', { wechat_mass_id });
  // Only second hears of it again: first has confirmed, and the unbound one can't be reached.
  expect(told()).toEqual([...parents, parents[1]]);
  next()!.answers.确认收到({});
  expect(next()).toBeUndefined();

  const { wechat_mass } = await get('/org/wechat_mass', { wechat_mass_id });
  // The unbound student belongs to the receivers and counts as not confirmed, though no message
  // went to them.
  expect(wechat_mass).toMatchObject({
    first_send: true,
    received_students_count: 2,
    not_received_students_count: 1,
  });
});

test('a message waits for its time, can be changed until then, and goes out once', async () => {
  // Just the date is faked; real timers go on running, so requests can't get stuck on them.
  vi.useFakeTimers({ toFake: ['Date'] });
  const { get, post, records } = ask();
  // In seconds, as the school keeps its times, and an hour ahead.
  const send_time = Math.floor(Date.now() / 1000) + 3600;
  const written = { content: '明天见', range: 'all_in_progress', feedback: false, send_time };
  await post('/org/wechat_mass/create.json', written);
  const { id: wechat_mass_id } = newest(records);
  const change = (content: string) =>
    post('/org/wechat_mass/update.json', { ...written, content, wechat_mass_id });
  await change('后天见');
  // Neither creating nor changing it has sent anything, as its time is still to come.
  expect(records.messages).toEqual([]);

  vi.setSystemTime((send_time + 1) * 1000);
  // The first request after the time is what sends it; the second shows that it doesn't go out
  // again.
  await get('/org/v2/wechat_masses', { pn: 0, cpp: 20 });
  await get('/org/v2/wechat_masses', { pn: 0, cpp: 20 });
  // Bound students without a default mobile are left out of the expected number.
  expect(records.messages).toHaveLength(
    boundIn(records, true).filter((one) => one.default_mobile).length,
  );
  expect(records.messages[0].text).toContain('后天见');
  // It has its sent list by now, so the update is refused.
  expect((await change('太晚了')).status).toBe(422);
});

/**
 * Comparing the joined roles finds somebody who has this role and no other.
 */
const staffAs = ({ staff }: School, role: string) =>
  staff.find(({ org_id, roles }) => org_id === 3 && roles.join() === role)!;
const waitingIn = ({ notices }: School) => notices.find((one) => !one.sent)!;
/**
 * Leaves out the ids of students and classes; tests whose range needs them add them.
 */
const formOf = ({ id, content, range, feedback, send_time }: NoticeRecord) => ({
  wechat_mass_id: id,
  content,
  range,
  feedback,
  send_time,
});

test('who looks after a part takes nobody out of a message, and reminds only their own', async () => {
  const school = ask();
  const { get, post, records } = school;
  const waiting = waitingIn(records);
  const sent = records.notices.find(({ students }) => students)!;
  // With nobody confirmed, it depends on the scope alone who is counted and reminded below.
  for (const one of sent.sent!) one.confirmed = false;
  const [own, other] = sent.students!;
  const staff = staffAs(records, '教务');
  // Limits this member to a single student, so that other lies outside their part.
  records.scopes.push({
    staff,
    scope: 'subset_students',
    can_view_out: false,
    student_ids: [own.id],
    course_ids: [],
    location_ids: [],
  });
  school.logIn(staff.user_id, 3);

  const change = () =>
    post('/org/wechat_mass/update.json', { ...formOf(waiting), content: '改一个字' });
  const { wechat_masses } = await get('/org/v2/wechat_masses', { pn: 0, cpp: 100 });
  const { id } = waiting;
  // Somebody else wrote it and it is for all students, of whom this member looks after one, so the
  // row is read-only and the update below gets a 403.
  expect(wechat_masses).toContainEqual(expect.objectContaining({ id, read_only: true }));
  expect(await change()).toMatchObject({ status: 403 }); // it is for others, too

  // Having written a notice is enough to change it, whatever its range.
  for (const one of [waiting, sent]) one.by = staff;
  await change();
  // The range was the same before, so it isn't cut down to the member's own student.
  expect(waiting).toMatchObject({ content: '改一个字', range: 'all_in_progress' });
  const { wechat_mass } = await get('/org/wechat_mass', { wechat_mass_id: sent.id });
  // All receivers are unconfirmed, yet the count is 1, because the caller sees only own.
  expect(wechat_mass.not_received_students_count).toBe(1);
  await post('/org/wechat_mass/resend.json', { wechat_mass_id: sent.id });
  expect(records.messages.map(({ to }) => to)).toEqual([`${own.name}的家长`]);

  // Now the range names students, one of them outside the member's part.
  Object.assign(waiting, { range: 'choice_students', students: [own, other] });
  await post('/org/wechat_mass/update.json', { ...formOf(waiting), student_ids: [own.id] });
  // The form named own alone; other was taken over from the stored notice. The order isn't
  // compared, since those taken over come first.
  expect(waiting.students).toEqual(expect.arrayContaining([own, other]));
});

test('parents of a deleted student are no longer written to, and the others still are', async () => {
  const { get, post, records } = ask();
  const waiting = waitingIn(records);
  const students = boundIn(records, true).slice(0, 3);
  const [gone, ...others] = students;
  Object.assign(waiting, { range: 'choice_students', students, feedback: true });
  // Only the school's list is replaced: the notice still refers to the student who is gone.
  records.students = records.students.filter((one) => one !== gone);
  const { wechat_mass } = await get('/org/wechat_mass', { wechat_mass_id: waiting.id });
  // Taken from the row, as a form would do it, so the id of the deleted student isn't sent back.
  const student_ids = wechat_mass.students.map(({ id }: { id: number }) => id);
  // Without a time the notice is due at once, so this update also sends it.
  const now = { ...formOf(waiting), student_ids, send_time: undefined };
  expect(await post('/org/wechat_mass/update.json', now)).toMatchObject({ status: 200 });
  const parents = others.map(({ name }) => `${name}的家长`);
  expect(records.messages.map(({ to }) => to)).toEqual(parents);

  // This one leaves after the sending, so the sent list still names them; the resend reaches only
  // the last of the three.
  records.students = records.students.filter((one) => one !== others[0]);
  await post('/org/wechat_mass/resend.json', { wechat_mass_id: waiting.id });
  expect(records.messages.map(({ to }) => to)).toEqual([...parents, parents[1]]);
  records.students = records.students.filter((one) => one !== others[1]);
  const { wechat_mass_id: _, ...again } = { ...now, student_ids: [], range: 'class' };
  // A class without members makes a valid range that holds nobody, which is refused only when the
  // notice is about to go out.
  const empty = { ...records.classes.find((one) => one.org_id === 3)!, id: 99_999, members: [] };
  records.classes.push(empty);
  const { length } = records.notices;
  const toNobody = { ...again, class_ids: [empty.id] };
  expect(await post('/org/wechat_mass/create.json', toNobody)).toMatchObject({ status: 422 });
  // The refused notice has left no record.
  expect(records.notices).toHaveLength(length);
});

test.each(['update', 'update_content', 'deleted', 'resend'])(
  'a teacher can’t touch what others have written: %s',
  async (change) => {
    const school = ask();
    const { post, records } = school;
    const waiting = waitingIn(records);
    const teacher = staffAs(records, '老师');
    school.logIn(teacher.user_id, 3);
    // One form serves all four routes, though some of them read just a part of it.
    const send = () => post(`/org/wechat_mass/${change}.json`, formOf(waiting));
    expect(await send()).toMatchObject({ status: 403 });
    // Nothing but the author changes between the two calls, so that alone turns the 403 into a
    // 200.
    waiting.by = teacher;
    expect(await send()).toMatchObject({ status: 200 });
  },
);

test('a deleted message no longer goes out', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const { get, post, records } = ask();
  const waiting = records.notices.find((one) => !one.sent)!;
  await post('/org/wechat_mass/deleted.json', { wechat_mass_id: waiting.id });
  // One second past its time, so only the deletion can hold it back.
  vi.setSystemTime((waiting.send_time! + 1) * 1000);
  await get('/org/v2/wechat_masses', { pn: 0, cpp: 20 });
  expect(waiting.sent).toBeUndefined();
});

test('parents say what they think of lessons that are over, the last one first', () => {
  const { records } = ask();
  const rated = () => {
    // The first entry is the one offered first; its answer adds the rating that is read back on
    // the next line.
    raters(records, 3)[0].answers.非常满意({});
    return records.ratings.at(-1)!.lesson;
  };
  const last = rated();
  // Ends a minute from now, so the lesson is no longer over and the next rating has to go to
  // another one.
  last.end_time = Date.now() / 1000 + 60;
  expect(rated().start_time).toBeLessThanOrEqual(last.start_time);
  expect(records.ratings.at(-1)!.lesson).not.toBe(last);
});

test('nobody learns who rated anonymously, and teachers’ figures are those of the period', async () => {
  const { get, records } = ask();
  records.ratings = [];
  const lesson = records.lessons.find((one) => one.org_id === 3 && one.students.length > 2)!;
  const [one, other, third] = lesson.students.map(({ student }) => student);
  // The times lie on the edges of the period that is asked for below: its start, its last second
  // and its end.
  rate(records, { lesson, student: one, rating: 5 }, { time: 1000 });
  rate(records, { lesson, student: other, rating: 2, anonymous: true }, { time: 1999 });
  rate(records, { lesson, student: third, rating: 1 }, { time: 2000 });

  const { list, ...counts } = await get('/teacher_ratings/list', { cpp: 20, negative_feedback: 1 });
  // The ratings 2 and 1 are the negative ones, while the total still counts all three.
  expect(counts).toMatchObject({ all_teacher_rating_count: 3, negative_feedback_count: 2 });
  expect(JSON.stringify(list)).toContain(third.name);
  expect(JSON.stringify(list)).not.toContain(other.name);

  const stats = await get('/teacher_ratings/analysis_by_teacher', { start_ts: 1000, end_ts: 2000 });
  expect(stats.list).toHaveLength(lesson.teachers.length);
  // The start belongs to the period and the end doesn't, so only 5 and 2 count: (5 + 2) / 2 = 3.5.
  // With the third rating the least would be 1.
  expect(stats.list[0]).toMatchObject({ avg_rating: 3.5, max_rating: 5, min_rating: 2 });
});

test('whoever cancels no longer counts in the group that they bought with', async () => {
  const { get, post, records } = ask();
  const about = { 学员姓名: '顾南星', 手机号: '13801928374' };
  // Without further questions the name and the mobile are all that buyers have to write.
  records.cardGoods.at(-1)!.fields = [];
  await shoppers(records, 3)[0].answers.发起拼团(about);
  // The order of the leader, who cancels below; its group is kept to look at once others have
  // joined.
  const { id: student_order_id, sale } = records.orders.at(-1)!;
  const group = sale!.group!;
  const join = () =>
    friends(records, 3)
      .find(({ to }) => to.startsWith('顾南星'))!
      .answers.参加拼团(about);
  await join();
  const { payments } = await get('/student_orders/payments', { student_order_id });
  const [{ payment, refund_method_box }] = payments;
  const [{ channel }] = refund_method_box;
  // The whole amount goes back by the first channel that the school offers for this payment.
  const refunds = [{ id: payment.id, amount: payment.amount, channel, save_payment: true }];
  const cancelled = await post('/student_orders/cancel_v2.json', {
    student_order_id,
    reason: '不学了',
    refunds,
  });
  expect(cancelled).toMatchObject({ status: 200 });
  const { group_buy } = await get('/student_orders/v3/detail', { student_order_id });
  expect(group_buy.status).toBe('failed'); // they invite nobody any more
  await join();
  // Three have bought, the leader and two who joined; without the cancelled order two are left.
  expect(group.members).toHaveLength(2);
  expect(stateOf(group)).toBe('in_progress');
  // The three orders in the order they were made: the cancelled one is still marked as the
  // leader's, and nobody else takes that over.
  const leads = records.orders.slice(-3).map((order) => saleHeader(order).step_group_buy_info);
  expect(leads).toMatchObject([
    { is_group_leader: true },
    { is_group_leader: false },
    { is_group_leader: false },
  ]);
});

test('a deleted card type is no longer sold', async () => {
  const { post, records } = ask();
  const goods = records.cardGoods.find((one) => one.org_id === 3 && one.saleable)!;
  const { id: card_type_id } = goods.card_type;
  expect(await post('/card_types/delete.json', { card_type_id })).toMatchObject({ status: 200 });
  // Deleting the type has taken the goods off sale, without a request for the goods themselves.
  expect(goods.saleable).toBe(false);
  const launch = { goods_id: goods.id, saleable: true };
  const refused = await post('/org_store/update_goods_saleable.json', launch);
  expect(refused.msg).toBe('课卡类型不存在或已删除');
  // The refusal comes before the field is set, so the goods stay off sale.
  expect(goods.saleable).toBe(false);
});

test('who asks for a trial is the principal’s once the one who was chosen has left', async () => {
  const { get, post, records } = ask();
  const path = '/org_micro_website/trial_lesson_appointment';
  const { default_salesman: chosen } = (await get(path)).trial_lesson_appointment;
  // Removes the chosen one from org 3 only; entries of the same user in other orgs stay.
  records.staff = records.staff.filter((one) => one.user_id !== chosen.id || one.org_id !== 3);
  const { trial_lesson_appointment: now } = await get(path);
  expect(now).not.toHaveProperty('default_salesman');
  // The guide can still be saved while nobody is chosen.
  expect(await post(`${path}/update.json`, { guide: now.guide })).toMatchObject({ status: 200 });
  await visitors(records, 3)[0].answers.预约试听({ 手机号: '13916270835' });
  expect(records.trialWishes.at(-1)!.lead.salesman?.roles).toContain('校长');
});

test.each(['老师', '课程顾问'])(
  'nobody fills in a form of the website for nothing: %s',
  async (role) => {
    const school = ask();
    school.logIn(staffAs(school.records, role).user_id, 3);
    const page = await school.get('/org_micro_website/main_page');
    // The main page answers but leaves the website out, whereas the two forms below are refused
    // with 403.
    expect(page).not.toHaveProperty('org_micro_website');
    for (const form of ['setting', 'trial_lesson_appointment']) {
      expect(await school.get(`/org_micro_website/${form}`)).toMatchObject({ status: 403 });
    }
    const isOffered = JSON.stringify(await school.get('/workbench')).includes('micro_website');
    // Here the two roles differ: the workbench mentions the website to one of them and not to 老师.
    expect(isOffered).toBe(role !== '老师');
  },
);

test('the staff see which class a parent has chosen, and whose mobile it is', async () => {
  const { get, records } = ask();
  const [of] = records.classes.filter(({ org_id }) => org_id === 3);
  // Set on the record directly, so the checks of the goods form play no part.
  cardGoodsOf(records, 3).find(({ saleable }) => saleable)!.choice = { classes: [of], limit: 1 };
  const [{ writes = {}, answers }] = shoppers(records, 3);
  // The parent sends back what the phone has filled in for them, unchanged.
  answers.购买(writes);
  const order = records.orders.at(-1)!;
  const { card_items } = await get('/student_orders/v3/detail', { student_order_id: order.id });
  const { stu_info, student_info_list } = card_items[0].item.goods_info;
  expect(stu_info.relation).toBe('家长');
  expect(student_info_list).toContainEqual({ title: '选班', value: of.name });
});

test('no parent takes a place in a class that is full, or has filled up since they paid', async () => {
  const { post, records } = ask();
  const of = records.classes.find(({ name }) => name === '创意美术启蒙A班')!;
  const { length } = membersOf(of);
  cardGoodsOf(records, 3).find(({ saleable }) => saleable)!.choice = { classes: [of], limit: 1 };
  // Leaves exactly one place, so that the first purchase goes through.
  of.max_student_count = length + 1;
  const [{ writes = {}, answers }] = shoppers(records, 3);
  answers.购买(writes);
  // Takes that place away again after the payment: another purchase is refused, and the first
  // order is still to be assigned to a student.
  of.max_student_count = length;
  expect(() => answers.购买(writes)).toThrow('已满员');
  const { id: student_order_id } = records.orders.at(-1)!;
  // Has to be somebody outside the class, or its size couldn't show whether a place was taken.
  const { id: student_id } = records.students.find(
    (one) => one.org_id === 3 && !of.members.some(({ student }) => student === one),
  )!;
  await post('/student_orders/bind_student.json', { student_order_id, student_id });
  // The order counts as delivered all the same, while the class has as many members as before.
  expect([records.orders.at(-1)!.delivered, membersOf(of).length]).toEqual([true, length]);
});
