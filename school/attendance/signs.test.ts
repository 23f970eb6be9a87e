/*
 * Drives the roll call through its routes and checks what each request does to the card, the
 * lesson's row and the messages. Many tests start from rollCall, which logs in, looks up one
 * lesson and one student, and ties their ids to short helpers for signing, cancelling, marking and
 * reading back. A refused request comes back as a reply with a status, so the tests compare
 * statuses and catch no exceptions. The steps of a test share the records of one school and build
 * on each other, so their order matters.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { emptyBooks } from '../../test/emptyBooks';
import { actOf } from '../books/act';
import type { Purchase } from '../books/Books';
import { purchasesOf } from '../books/card';
import { deliver, placeOrder } from '../books/enrol';
import { freeLeaves } from '../books/leaves';
import type { LessonRecord } from '../School';
import { dayOf, timeOf } from '../sample/dates';
import { lessonOn, studentNamed } from '../sample/stories';
import { invite } from '../timetable/guests';
import { pause } from '../timetable/pauses';
import { addLesson } from '../timetable/plan';
import { spanOn } from '../timetable/times';

/** Today's roll call of a class, with a student on it. */
function rollCall(student: string, lesson = '少儿口才表达班', day = 0) {
  const school = askSchool();
  school.logIn(1, 3);
  const lesson_id = lessonOn(school.records, day, lesson).id;
  const student_id = studentNamed(school.records, student).id;
  const place = { lesson_id, student_id };
  return {
    school,
    place,
    // What is in more goes on top of the lesson and the student, for instance confirm_sign to
    // accept a debt.
    sign: (more?: object) => school.post('/sign/create', { ...place, ...more }),
    cancel: () => school.post('/sign/cancel', place),
    // Called without a tag, this clears the mark, since the route takes a missing tag for an empty
    // one.
    tag: (tag?: string, more?: object) =>
      school.post('/signs/v2/tag.json', { ...place, tag, ...more }),
    async row() {
      const { lesson } = await school.get('/lesson/v2', { id: lesson_id });
      return lesson.students.find(({ id }: { id: number }) => id === student_id);
    },
    // Asks for this one student, so the first entry is theirs. The balance comes in words, such as
    // 剩余20课时.
    async left() {
      const asked = { lesson_id, student_ids: `${student_id}` };
      const reply = await school.get('/students/lessons/card_remain_info', asked);
      return reply.card_remain_infos[0].remain_desc;
    },
  };
}

test('a sign takes a class hour, once, until it is withdrawn', async () => {
  const { sign, cancel, row, left } = rollCall('秦浩然');
  // The card starts with 20 class hours and the lesson costs 1, which leaves 19. The second sign
  // finds the entry signed and takes nothing more, so the same reply fits both.
  const reply = { opsign_user: { name: '许安然' }, remain_desc: '剩余19课时', need_renew: false };
  expect(await sign()).toMatchObject(reply);
  expect(await sign()).toMatchObject(reply);
  expect(await row()).toMatchObject({ signed: true, opsign_user: { name: '许安然' } });
  await cancel();
  expect(await row()).toMatchObject({ signed: false, signed_or_makeuped: false });
  expect(await left()).toBe('剩余20课时');
  expect(await cancel()).toMatchObject({ status: 422 });
});

test('a card with too little on it goes into debt only when the teacher says so', async () => {
  const { sign, row, left } = rollCall('乔明轩');
  // With 0.5 hours left and 1 due, the route asks and writes nothing, so signed has not even been
  // set. Once confirmed, 0.5 - 1 gives a debt of 0.5.
  expect((await sign()).need_more_info).toContain('剩余0.5课时');
  expect([(await row()).signed, await left()]).toEqual([undefined, '剩余0.5课时']);
  expect(await sign({ confirm_sign: 1 })).toMatchObject({ remain_desc: '欠0.5课时' });
});

test('an absence costs a class hour if the teacher wants it, and nothing once it is cleared', async () => {
  const { tag, row, left } = rollCall('秦浩然');
  // Without consume the route asks first. sign_use_count is what the absence would cost, and no
  // mark is made yet.
  expect(await tag('旷课')).toMatchObject({
    need_more_info: { sign_use_count: 1, default_use: 0 },
  });
  expect((await row()).tag).toBeFalsy();
  expect(await tag('旷课', { consume: 1 })).toMatchObject({ remain_desc: '剩余19课时' });
  // One mark may replace another directly. The new one costs nothing, so the hour comes back: 20,
  // then 19, then 20.
  expect(await tag('请假', { consume: 0 })).toMatchObject({ remain_desc: '剩余20课时' });
  expect((await row()).tag).toBe('请假');
  await tag();
  expect([(await row()).tag, await left()]).toEqual(['', '剩余20课时']);
});

test('a free leave is used up by the leave alone', async () => {
  const { school, sign, tag } = rollCall('谢诗涵');
  const free = () =>
    freeLeaves(school.records.cards.find(({ student }) => student.name === '谢诗涵')!);
  // toEqual lets no further values through, so this also proves that a free leave is not asked
  // about with a sign_use_count, as a charged one is.
  expect((await tag('请假')).need_more_info).toEqual({
    accord_explain: expect.any(String),
    sign_use_explain: expect.any(String),
  });
  // There are two free leaves at first, and this takes one. The sign that follows replaces it, so
  // it costs an hour and gives the free leave back.
  expect(await tag('请假', { consume: 0 })).toMatchObject({ remain_desc: '剩余20课时' });
  expect(free()).toBe(1);
  expect(await sign()).toMatchObject({ remain_desc: '剩余19课时' });
  expect(free()).toBe(2);
});

// Each row changes the student's first purchase before the leave is asked for. In the first row
// the leave is charged at once, though no consume is sent; in the second it is asked about.
test.each<[string, (purchase: Purchase, lesson: LessonRecord) => void, object]>([
  [
    'charged if the free ones are used up',
    ({ leaves }, lesson) => leaves.push({ ...lesson }, { ...lesson }), // two others
    { remain_desc: '剩余19课时' },
  ],
  [
    'not free if the free ones were bought after the lesson',
    (purchase, { end_time }) => {
      // Bought at the moment the lesson ends, the free leaves come too late for it.
      purchase.time = end_time;
    },
    { need_more_info: { sign_use_count: 1 } },
  ],
])('a leave is %s', async (_, change, reply) => {
  const { school, tag } = rollCall('谢诗涵');
  const { records } = school;
  const card = records.cards.find(({ student }) => student.name === '谢诗涵')!;
  // This changes the school's own records, so it has to come before the request that reads them.
  change(purchasesOf(card)[0], lessonOn(records, 0, '少儿口才表达班'));
  expect(await tag('请假')).toMatchObject(reply);
});

test('a free leave is there again while its lesson is suspended, and once it is deleted', async () => {
  const { school, place, tag } = rollCall('谢诗涵');
  const { lesson_id } = place;
  // Counted anew at each call, because the number changes with the state of the lesson and not
  // just with the mark.
  const free = () =>
    freeLeaves(school.records.cards.find(({ student }) => student.name === '谢诗涵')!);
  const before = free();
  await tag('请假', { consume: 0 });
  expect(free()).toBe(before - 1);
  const suspended_reason = '台风';
  await school.post('/lesson/update_suspend.json', {
    lesson_id,
    suspended: true,
    suspended_reason,
  });
  expect(free()).toBe(before);
  const cancel_suspended_reason = '台风转向';
  // No second mark is made. Resuming the lesson is enough to use the free leave up again.
  await school.post('/lesson/update_suspend.json', {
    lesson_id,
    suspended: false,
    cancel_suspended_reason,
  });
  expect(free()).toBe(before - 1);
  // The lesson is running again by now, so it is the deletion that gives the leave back.
  await school.post('/lesson/delete.json', { lesson_id });
  expect(free()).toBe(before);
});

test('cards for a time pay with nothing, and trials neither', async () => {
  const { tag } = rollCall('乔千寻');
  // A question would carry need_more_info and no balance, so finding remain_desc shows that the
  // mark was made without asking.
  expect(await tag('请假')).toHaveProperty('remain_desc');
  const { records } = askSchool();
  // Only the name is carried over, since rollCall asks for a school of its own and looks the
  // student up there.
  const dancer = lessonOn(records, 0, '中国舞考级四级班').students[2].student.name;
  const dance = rollCall(dancer, '中国舞考级四级班');
  expect(await dance.tag('旷课')).toHaveProperty('remain_desc');
  const before = await dance.left();
  expect(await dance.sign()).toMatchObject({ remain_desc: before });
});

test('a signed make-up completes the missed lesson, and costs nothing if that was paid', async () => {
  const { school, place, sign } = rollCall('邵初晴');
  // Today's lesson makes up for this one, which the same student had six days ago in another
  // class.
  const missed = { ...place, lesson_id: lessonOn(school.records, -6, '小主持人班').id };
  const tag = { ...missed, tag: '旷课', consume: 1 };
  // This balance already has the charged absence in it. The make-up's sign has to answer with the
  // same text, or it would have cost something again.
  const { remain_desc } = await school.post('/signs/v2/tag.json', tag);
  // Read from the missed lesson, although it is today's lesson that gets signed.
  const state = async () => (await school.get('/sign/v2', missed)).makeup_student.makeup.signed;
  expect(await state()).toBeFalsy();
  expect(await sign()).toMatchObject({ remain_desc });
  expect(await state()).toBe(true);
});

// The third value names a lesson only where it is not the usual one; left out, it falls back to
// the default of rollCall.
test.each([
  ['正在休学', '韩思齐'],
  ['课卡已终止', '罗嘉树'],
  ['已安排补课', '何沐阳', 'Python编程进阶2班'],
  ['学员不在此课节中', '陈思远'],
])('a sign is refused: %s', async (reason, student, lesson?: string) => {
  const { sign } = rollCall(student, lesson);
  const { status, msg } = await sign();
  expect(status).toBeGreaterThan(400);
  expect(msg).toContain(reason);
});

test('what a closed card has paid stays on the roll call', async () => {
  // The same student as in the refusals above, whose card has ended. Removal is refused too, so
  // the entry stays with what it paid.
  const { school, place } = rollCall('罗嘉树');
  const removal = { ...place, note: '走错教室' };
  const reply = await school.post('/lesson/remove_student/from_lesson.json', removal);
  expect(reply).toMatchObject({ status: 422 });
});

test('nobody who pauses misses a lesson, and their parents hear of none', async () => {
  const { school, tag } = rollCall('韩思齐');
  // Taken before the loop, because what counts is that no message is added.
  const { length } = school.records.messages;
  for (const mark of ['旷课', '请假'] as const) {
    expect(await tag(mark, { consume: 1 })).toMatchObject({ status: 422 });
  }
  expect(school.records.messages).toHaveLength(length);
  // Clearing a mark is still allowed during a pause, since only setting one is checked.
  expect((await tag('')).status).toBe(200);
});

test('nobody signs in the lessons of another org', async () => {
  const { school, sign, tag } = rollCall('秦浩然');
  // The second number is the org. The ids still point to a lesson of org 3, so they must come out
  // as not found (404) and not as refused (422).
  school.logIn(1, 4);
  expect(await sign()).toMatchObject({ status: 404 });
  expect(await tag('旷课', { consume: 1 })).toMatchObject({ status: 404 });
});

test('a batch signs all or nobody, and tells whose cards are short', async () => {
  const { school, place, row } = rollCall('秦浩然');
  const students = ['秦浩然', '乔明轩'].map((name) => studentNamed(school.records, name).id);
  const batch = (more: object) =>
    school.post('/sign/batch_create', { lesson_id: place.lesson_id, ...more });
  const student_ids = students.join();
  // Only the student whose card is short is named. 秦浩然 has enough, but is not signed either while
  // the question is open.
  expect((await batch({ student_ids })).need_more_info).toEqual([
    expect.stringContaining('乔明轩'),
  ]);
  const paused = studentNamed(school.records, '韩思齐').id;
  // The paused student comes last, behind two who could be signed. Were the checks made one by one
  // along with the signs, 秦浩然 would be signed before the refusal.
  const all = { student_ids: `${student_ids},${paused}`, confirm_sign: 1 };
  expect(await batch(all)).toMatchObject({ status: 422 });
  expect((await row()).signed).toBeFalsy();
  // Naming somebody overrides the lesson's teacher: 许安然 signs by default in the first test, and
  // 周子航 here.
  await batch({ student_ids, confirm_sign: 1, opsign_user_id: 1 });
  expect(await row()).toMatchObject({ signed: true, opsign_user: { name: '周子航' } });
});

test('a sign tells what it earned, purchase by purchase, and nothing once it is withdrawn', async () => {
  const { school, place, sign, cancel } = rollCall('秦浩然');
  const earned = async () => {
    const asked = { data_type: 'sign', data_id: place.lesson_id, student_id: place.student_id };
    // The status is split off so that an empty answer can be compared with {}.
    const { status, ...reply } = await school.get('/sign/v2/income_recognition_detail', asked);
    return reply;
  };
  expect(await earned()).toEqual({});
  await sign();
  const { list, income_recognitions: parts } = await earned();
  // The one hour comes from one purchase, so there is a single part, and its amount is all that
  // the card was charged.
  expect(parts).toMatchObject([{ count: 1, order_rights: { category: 'class_hour' } }]);
  expect(list).toMatchObject([{ amount: parts[0].amount }]);
  expect(list[0].amount).toBeGreaterThan(0);
  school.logIn(2, 3);
  expect(await earned()).toEqual({ list: [{ student_card: list[0].student_card }] }); // no money for teachers
  // Back to the login that may see the sums, so that the empty reply below is due to the cancel.
  school.logIn(1, 3);
  await cancel();
  expect(await earned()).toEqual({});
});

test.each([
  { rule: 'not_consume', left: '剩余20课时' },
  { rule: 'auto_consume', left: '剩余19课时' },
])('an absence is not asked about where the class has its rule: $rule', async ({ rule, left }) => {
  const { school, tag, place } = rollCall('秦浩然');
  const { class: of } = school.records.lessons.find(({ id }) => id === place.lesson_id)!;
  await school.post('/org/lesson_consume_settings/classes/add', { class_id: of.id });
  const change = { class_id: of.id, absent_consume: rule };
  await school.post('/org/lesson_consume_settings/v2/edit.json', change);
  expect(await tag('旷课')).toMatchObject({ remain_desc: left });
  // Only the rule for absences was changed, so a leave still raises the question, even with the
  // absence already marked.
  expect(await tag('请假')).toHaveProperty('need_more_info');
});

test('parents hear of a sign until the org wants it otherwise', async () => {
  const { school, sign, cancel } = rollCall('秦浩然');
  const heard = () => school.records.messages.map(({ text }) => text);
  await sign();
  // The whole list is compared: the sign sends one message, and nothing was sent before it.
  expect(heard()).toEqual(['【Tovrel】「少儿口才表达班」秦浩然已签到。']);
  await school.post('/org/notify_settings/v3/edit.json', { cancel_sign: '' });
  await cancel();
  expect(heard()).toHaveLength(1);
});

test('a suspended lesson takes nothing, and nobody is invited to it', async () => {
  const { school, place, left } = rollCall('秦浩然');
  const before = await left();
  const lesson = school.records.lessons.find(({ id }) => id === place.lesson_id)!;
  // The record is changed directly, without a request, so the refusals below depend on nothing but
  // this flag.
  lesson.suspended = true;
  const refused = { status: 422, msg: expect.stringContaining('停课') };
  // Two hours would be taken if this went through, and the unchanged balance shows that they were
  // not.
  const fixed = await school.post('/sign/use_lesson', { ...place, used_count: '2' });
  expect(fixed).toMatchObject(refused);
  expect(await left()).toBe(before);
  const notice = { lesson_id: lesson.id, notify_name: 'lesson_time', student_ids: '1' };
  expect(await school.post('/lesson/time/notify', notice)).toMatchObject(refused);
  const { view_config, menu } = await school.get('/sign/v2', place);
  expect(view_config.can_change_sign_use_count_when_not_sign).toBe(false);
  expect(menu.change_sign).toBeUndefined();
});

test('a card pays for the days that it has, whenever their lessons are signed', async () => {
  // Begins with emptyBooks because each case orders a card of its own, with the dates that it
  // needs.
  const school = askSchool(emptyBooks());
  school.logIn(1, 3);
  const { records, post } = school;
  const [of] = records.classes;
  const [student] = records.students.filter(({ org_id }) => org_id === 3);
  // Buys a card with the given dates, puts the student into a one-off lesson on the given day,
  // signs it and returns the question that comes back.
  const question = async (name: string, days: object, day: number) => {
    const card_type = records.cardTypes.find((one) => one.org_id === 3 && one.name === name)!;
    const item = { card_type, count: 10, origin_amount: 0, ...days };
    const order = placeOrder(records, 3, student, { cards: [item] }, actOf());
    deliver(records, order, actOf());
    const span = spanOn(dayOf(day), '10:00', '11:00');
    const lesson = addLesson(records, { ...of, type: 'temp', class: of, ...span });
    // Every call gives the same student another card, so the invitation has to name the one that
    // is to pay.
    invite(lesson, [{ student, card: order.cards[0].card }]);
    const sign = { lesson_id: lesson.id, student_id: student.id };
    return (await post('/sign/create', sign)).need_more_info;
  };
  // The card ran out three days ago. A lesson four days ago is still paid by it, and one two days
  // ago is not. Both are signed today, so it is the lesson's day that counts.
  const hours = { expire_date: dayOf(-3) };
  expect(await question('口才课卡', hours, -4)).toBeUndefined();
  expect(await question('口才课卡', hours, -2)).toContain('到期');
  // The card starts tomorrow, so yesterday's lesson raises the question and tomorrow's does not.
  const days = { start_date: dayOf(1) };
  expect(await question('舞蹈季卡', days, -1)).toContain('有效期');
  expect(await question('舞蹈季卡', days, 0)).toBeUndefined(); // bought before the lesson
  expect(await question('舞蹈季卡', days, 1)).toBeUndefined();
});

test('a pause takes no lesson before it, and none after it', async () => {
  const school = askSchool();
  school.logIn(1, 3);
  const { records, post } = school;
  const { class: of, students } = lessonOn(records, 0, '少儿口才表达班');
  const { student, card } = students.find((one) => one.student.name === '秦浩然')!;
  // Days from today. The pause runs from -1 to 5, so two lessons lie before it, day 2 falls inside
  // and day 6 comes after.
  const [present, absent, during, after] = [-3, -2, 2, 6].map((day) => {
    const span = spanOn(dayOf(day), '06:00', '06:45');
    return addLesson(records, { ...of, type: 'temp', class: of, ...span });
  });
  for (const lesson of [present, absent]) invite(lesson, [{ student, card }]);
  pause(records, student, { time: timeOf(-1) }, timeOf(5));
  const student_id = student.id;
  // Each request is awaited before the next one starts, so the count in the third applies to the
  // absence marked by the second.
  const statuses = [
    await post('/sign/create', { lesson_id: present.id, student_id }),
    await post('/signs/v2/tag.json', { lesson_id: absent.id, student_id, tag: '旷课', consume: 0 }),
    await post('/sign/use_lesson', { lesson_id: absent.id, student_id, used_count: '1' }),
  ].map(({ status }) => status);
  expect(statuses).toEqual([200, 200, 200]);
  const makeUpIn = async ({ id: lesson_id }: { id: number }) => {
    const missed = [{ student_id, lesson_ids: [absent.id] }];
    return (await post('/makeups/v2/add_follow.json', { lesson_id, students: missed })).status;
  };
  // The order matters: the refusal on day 2 leaves the absence open, and so day 6 can still make
  // up for it.
  expect([await makeUpIn(during), await makeUpIn(after)]).toEqual([422, 200]);
});
