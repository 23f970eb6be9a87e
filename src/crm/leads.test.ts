/*
 * Plays whole stories about leads through the app: calling those who are due, filtering, giving up
 * and taking over, arranging trials, the rules of the pool and the record form. Taps and typed
 * text go in at one end, and the checks look at the screen, at the requests sent and at the
 * records in `school`. Many checks poll, because a request goes on after the tap that started it.
 * The answers of the date picker have to be set with `wheels` before the rows are tapped.
 */
import { expect, test, vi } from 'vitest';
import { activitiesOf, dueIn, followedLead } from '../../school/crm/leads';
import { dayOf, timeOf } from '../../school/sample/dates';
import { expectTimetable } from '../../test/expectTimetable';
import { app, openPage, school } from '../../test/openPage';
import { openTab } from '../../test/openTab';
import { SelectDateModule } from '../app/NativeUtils/modules';

const LIST = 'GET /crm/followed_leads';
/**
 * Searches anew at each call, so it can be polled for a lead that is changed or replaced.
 */
const leadOf = (name: string) => school.leads.find(({ student }) => student.name === name)!;
/**
 * The filters of the latest request for the list, which travel as JSON in one parameter. It throws
 * if no such request was made.
 */
const filters = () => JSON.parse(`${app.requests(LIST).at(-1)?.filters}`);
/** What the wheels of the phone bring, one after the other. */
const wheels = (...answers: number[]) =>
  vi.spyOn(SelectDateModule, 'show').mockImplementation((_, answer) => answer(answers.shift()!));

test('whoever is due is called, what they say written down, and then they are due no more', async () => {
  await openPage('crm');
  await app.sees('今日待跟进');
  const lead = leadOf('林小满');
  expect(dueIn(school, lead)).toBe('today');
  await app.tap('今日待跟进');
  // Two leads are due at first; the count drops to one after the record with a later appointment
  // has been sent.
  await app.sees('今日待跟进(2)');
  await app.tap('林小满');
  await app.tap('打电话');
  await app.sees('妈妈:13816204570(默认)');
  await app.tap('取消');

  await app.tap('写跟进情况～');
  // Submitting an empty record is refused with a toast, and the form stays open for the text.
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['请添加跟进内容或媒体信息']);
  await app.type('跟进记录', '妈妈同意下周来签合同');
  await app.tap('沟通方式');
  await app.tap('微信');
  // The minutes are there to be cut off: 14:37 is picked, and 14:00 is shown and stored.
  wheels(timeOf(3, '14:37'));
  await app.tap('下次跟进时间');
  await app.sees(`${dayOf(3)} 14:00`);
  await app.tap('提交');

  await expect
    .poll(() => activitiesOf(school, lead).at(-1))
    .toMatchObject({ contact_method: '微信', next_follow_time: timeOf(3, '14:00') });
  await app.sees('显示所有');
  // Back from the lead to those who are due, and below from there to the whole list. Both must
  // have loaded anew.
  await app.back();
  await app.sees('今日待跟进(1)');
  await app.back();
  await app.sees('妈妈同意下周来签合同'); // in the list, too
});

test('the tab counts anew whenever it shows again', async () => {
  await openTab('crm');
  await app.sees('今日待跟进');
  await app.tap('林小满');
  await app.sees('打电话');
  // Changed in the records and not through the app, so only a new request can make the lead
  // disappear.
  leadOf('林小满').ended = { as: 'finished', time: timeOf(0), by: leadOf('林小满').salesman };
  await app.back();
  await app.misses('林小满');
  expect(app.requests(LIST)).toHaveLength(2);
});

test('quick filters and the others narrow the list together, and one’s own leads stay one’s own', async () => {
  await openPage('crm');
  // There is one quick filter at a time: the next one takes the place of 7天未跟进, as the single
  // `sub_filter` below shows.
  await app.tap('7天未跟进');
  await app.misses('林小满');
  await app.tap('有试听安排');
  await app.sees('林小满');
  expect(filters()).toEqual({ sub_filter: 'have_trail_lesson', salesman_ids: [1] });
  await app.tap('筛选');
  await app.tap('B');
  await app.tap('确定');
  await app.misses('林小满');
  expect(filters()).toMatchObject({ sub_filter: 'have_trail_lesson', intention: ['B'] });

  // Resetting the panel clears the intention but not the quick filter, which takes a second tap of
  // its own to go off. After that only the user's id is left.
  await app.tap('筛选');
  await app.tap('重置');
  await app.tap('确定');
  await app.tap('有试听安排');
  await app.sees('程一诺');
  expect(filters()).toEqual({ salesman_ids: [1] });
  // Lifts the limit to one's own leads, so the filters are empty and a colleague's lead can be
  // found.
  await app.tap('所有跟进');
  const other = school.leads.find(
    (one) => one.org_id === 3 && !one.ended && one.salesman?.user_id !== 1,
  )!;
  await app.scrollTo(other.student.name);
  expect(filters()).toEqual({});
});

test('later pages keep to the user’s leads', async () => {
  const [row] = school.leads.filter((one) => one.salesman?.user_id === 1 && !one.ended);
  const { student, salesman } = row;
  // Adds enough leads for a second page. The high ids keep clear of the samples, and each is
  // assigned a day earlier than the one before, from 40 days ago down to 64 for 第24位.
  for (let i = 0; i < 25; i++) {
    const name = `第${i}位`;
    const one = { ...student, id: 90_000 + i, name };
    school.students.push(one);
    const time = timeOf(-40 - i);
    school.leads.push({ ...row, id: 90_000 + i, student: one, salesman, assigned_time: time });
  }
  await openPage('crm');
  await app.scrollTo('第24位');
  // The first request names no salesman, but the second must carry the user's id, or the later
  // page would bring leads of others.
  expect(app.requests(LIST).map(({ pn, salesman_id }) => [pn, salesman_id])).toEqual([
    [0, undefined],
    [1, 1],
  ]);
});

test('a lead that was given up goes to the pool, from where anybody takes it over', async () => {
  await openPage('crm');
  await app.tap('赵景行');
  await app.tap('更多');
  await app.tap('结束跟进');
  await app.tap('放弃跟进');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['请输入放弃跟进原因']);
  await app.type('当前未成单，请输入放弃跟进原因：', '联系不上');
  // Makes the request fail once the reason is typed. The next 确定 succeeds without typing it again.
  app.fail('POST /crm/terminate_leads.json', '网络繁忙');
  await app.tap('确定');
  await expect.poll(() => app.toasts.at(-1)).toBe('网络繁忙');
  await app.tap('确定'); // the reason is still there
  await app.sees('废弃原因: 联系不上');
  await app.back();
  await app.misses('赵景行');

  // The pool is a page of its own, and the lead stands under 未成交 there.
  await openPage('completed_leads');
  await app.tap('未成交');
  await app.tap('赵景行');
  await app.tap('领取');
  // Taking over sets the salesman and also removes the end of the earlier talks.
  await expect
    .poll(() => leadOf('赵景行'))
    .toMatchObject({ salesman: { user_id: 1 }, ended: undefined });
  await app.sees('试听');
  await app.back();
  await app.misses('赵景行');
});

test('a trial alone takes who is free, shows on the lead and can be called off', async () => {
  await openPage('leads_detail', { leads_id: leadOf('程一诺').id });
  await app.tap('试听');
  await app.tap('一对一试听');
  // A time needs a day first, so this tap only brings a toast.
  await app.tap('开始时间');
  await expect.poll(() => app.toasts).toEqual(['请选择日期']);
  // One answer for each row tapped next, in the same order: day, start and end.
  wheels(timeOf(2), timeOf(2, '07:00'), timeOf(2, '07:45'));
  for (const row of ['日期', '开始时间', '结束时间']) await app.tap(row);
  await app.tap('授课老师');
  await app.tap('宋雨薇');
  await app.tap('确定');
  await app.tap('提交');

  await app.sees('程一诺的试听课');
  const { student } = leadOf('程一诺');
  // Compares the student by identity, so it finds a trial of just this student and not one of a
  // namesake.
  const isTheirs = ({ type, students }: (typeof school.lessons)[0]) =>
    type === 'trial' && students.some((one) => one.student === student);
  expect(school.lessons.find(isTheirs)).toMatchObject({
    start_time: timeOf(2, '07:00'),
    teachers: [{ name: '宋雨薇' }],
  });
  expectTimetable(school);
  await app.tap('07:00-07:45');
  await app.tap('删除此安排');
  await app.tap('确定');
  await app.misses('07:00-07:45');
  // Gone from the records as well, not just from the screen.
  expect(school.lessons.some(isTheirs)).toBe(false);
});

test('a teacher who is free no more at a changed time is told before the trial is sent', async () => {
  await openPage('add_trail_1v1_lesson', {
    student: leadOf('程一诺').student,
    leads_id: leadOf('程一诺').id,
  });
  const lesson = school.lessons.find(
    (one) => one.org_id === 3 && one.start_time > timeOf(1) && one.teachers.length > 0,
  )!;
  const [{ name }] = lesson.teachers;
  const { start_time, end_time } = lesson;
  // Five answers for five taps. The first three set the lesson's day with a time from 05:00 to
  // 05:45, at which the teacher can be chosen. The last two move the trial onto the teacher's own
  // lesson, the end before the start.
  wheels(start_time, timeOf(2, '05:00'), timeOf(2, '05:45'), end_time, start_time);
  for (const row of ['日期', '开始时间', '结束时间']) await app.tap(row);
  await app.tap('授课老师');
  await app.tap(name);
  await app.tap('确定');
  for (const row of ['结束时间', '开始时间']) await app.tap(row);
  await app.tap('提交');
  await app.sees('老师时间冲突');
  // Going back closes the warning and sends nothing, which the count of 0 proves. Only 仍然提交 sends
  // the trial, and just once.
  await app.tap('返回修改');
  await app.misses('返回修改');
  expect(app.requests('POST /trial_lessons/add.json')).toHaveLength(0);
  await app.tap('提交');
  await app.tap('仍然提交');
  await app.windowClosed();
  expect(app.requests('POST /trial_lessons/add.json')).toHaveLength(1);
});

test('a student who tries lessons becomes a lead, and none is sent twice', async () => {
  // Somebody whom nobody follows yet, so that a lead has to be created.
  const student = school.students.find((one) => one.org_id === 3 && !followedLead(school, one))!;
  await openPage('set_trail_info', { student_id: student.id });
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['请选择意向度']);
  await app.tap('意向度');
  await app.tap('B');
  const lesson = school.lessons.find(
    (one) =>
      one.org_id === 3 && one.class.name === 'Scratch创意编程1班' && one.start_time > timeOf(0),
  )!;
  // Books the same lesson at each call. 继续加入 is asked only in some cases, so it is tapped only if
  // it is there.
  const choose = async () => {
    await app.tap('添加试听课节');
    await app.tap('跟班试听');
    await app.tap(lesson.class.name);
    await app.tap('确定');
    if (app.count('继续加入')) await app.tap('继续加入');
  };
  await choose();
  await app.sees('创建线索');
  // The second booking of the same lesson is refused with a toast, and the student is in the
  // lesson once at the end.
  await choose();
  await expect.poll(() => app.toasts.at(-1)).toContain('重复添加跟班试听失败');
  await app.tap('确定');
  await app.windowClosed();
  expect(followedLead(school, student)).toMatchObject({
    intention: 'B',
    salesman: { user_id: 1 },
  });
  expect(lesson.students.filter((one) => one.student === student)).toHaveLength(1);
});

test('the same trial alone is not booked twice', async () => {
  const { student } = leadOf('程一诺');
  await openPage('set_trail_info', { student_id: student.id });
  // Two equal trials can be collected on the page; the clash is reported only when they are
  // submitted with 确定.
  for (let time = 0; time < 2; time++) {
    await app.tap('添加试听课节');
    await app.tap('一对一试听');
    wheels(timeOf(2), timeOf(2, '07:00'), timeOf(2, '07:45'));
    for (const row of ['日期', '开始时间', '结束时间']) await app.tap(row);
    await app.tap('提交');
    await app.sees('添加试听课节');
  }
  await app.tap('确定');
  await expect.poll(() => app.toasts.at(-1)).toContain('已安排试听');
  await app.tap(`删除${student.name}的试听课`);
  await app.tap('确定');
  // Waits until the question is gone, since its button has the same words as the one of the page
  // that is tapped next.
  await app.misses('确认删除当前安排？');
  await app.tap('确定');
  await app.windowClosed();
  expect(school.lessons.filter((one) => one.class.name === '程一诺的试听课')).toHaveLength(1);
});

test('the rules of the pool hold together', async () => {
  // Without stored rules the page starts from its defaults: 30 days here, and a reminder 3 days
  // before, which the last check finds untouched.
  school.publicSeas.delete(3);
  await openPage('crm-public-sea-setting');
  await app.tap('自动回收到公海');
  await app.sees('超过30天未跟进');
  const tries = async (row: string, days: string) => {
    await app.tap(row);
    await app.type(row === '保护期限' ? '超过几天未跟进即回收？' : '回收前几天提醒？', days);
    await app.tap('确定');
  };
  // The reminder has to be less than the days of protection, so 30 against 30 is already refused.
  await tries('通知回收时间', '30');
  await expect.poll(() => app.toasts).toEqual(['回收提醒时间要小于保护天数']);
  await app.tap('取消');
  // Six digits are one too many. The dialog stays open after a refusal, which is why it is
  // cancelled each time.
  await tries('保护期限', '123456');
  await expect.poll(() => app.toasts.at(-1)).toBe('长度不能超过5位！');
  await app.tap('取消');
  await tries('保护期限', '45');
  await app.sees('超过45天未跟进');
  expect(school.publicSeas.get(3)).toEqual({
    auto_recycle: true,
    after_no_contact: 45,
    notify_before: 3,
  });
});

test('the same form writes about cards that are to be renewed', async () => {
  const sent: unknown[] = [];
  app.answer('POST /renew_plan/item/activity/update.json', (params) => {
    sent.push(params);
    return {};
  });
  // What the form is opened with. The server answers with another contact method, as if it had
  // been changed in the meantime.
  const activity = {
    id: 7,
    content: '考虑中',
    contact_method_desc: '电话',
    next_follow_time: 36_000,
  };
  app.answer('GET /renew_plan/item/detail', () => ({
    student_activities: [{ activity: { ...activity, contact_method_desc: '微信' } }], // by a colleague
  }));
  await openPage('add_or_update_leads_follow_record', {
    is_renew_plan: true,
    renew_plan_item_id: 4,
    activity,
  });
  await app.sees('编辑跟进记录');
  await app.type('跟进记录', '决定续费');
  await app.tap('提交');
  await app.windowClosed();
  // The user's text and the colleague's 微信 both survive, and the untouched time is sent along.
  expect(sent).toEqual([
    { activity_id: 7, content: '决定续费', contact_method: '微信', next_follow_time: 36_000 },
  ]);
});
