/*
 * Drives a sample school through its routes with school.get and school.post, then checks both the
 * replies and school.records, the data behind them. Each test opens a school of its own, so the
 * expected counts start from the same sample data and not from what an earlier test left. Lessons
 * taken from the records before a request are read again after it, because the routes change those
 * same objects. Times and bookings are set directly on the records where a route would be a
 * detour.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { left } from '../books/card';
import { now } from '../common/clock';
import type { CardRecord, LessonRecord, School } from '../School';
import { dayOf, timeOf } from '../sample/dates';
import { bookBy, lessonOn, studentNamed } from '../sample/stories';
import { placeOf } from '../timetable/lessons';
import { pays } from './lessonGuests';

// The midnight test replaces the global Date. Without this, a clock that ticks only when it is
// read would stay in place after that test.
afterEach(() => {
  vi.unstubAllGlobals();
});

/**
 * detail and idOf close over this one school, so ids and replies belong together. Calling
 * principal twice in a test would give two schools with separate records.
 */
function principal() {
  const school = askSchool();
  school.logIn(1, 3);
  const idOf = (name: string) => studentNamed(school.records, name).id;
  const detail = (id: number) => school.get('/lesson/v2', { id });
  return { school, idOf, detail };
}

// Removal and its cancellation are checked from three sides: the card's balance, the lesson's own
// list, and the list of removed students.
test('a removed guest gets the class hour back, and can come back as signed as before', async () => {
  const { school, idOf, detail } = principal();
  const lesson = lessonOn(school.records, 0, 'Python编程进阶2班');
  const place = { lesson_id: lesson.id, student_id: idOf('林语桐') };
  await school.post('/lesson/remove_student.json', place);
  expect(left(school.records.cards.find(({ student }) => student.name === '林语桐')!)).toBe(10);
  expect((await detail(lesson.id)).lesson.students).toHaveLength(13);
  // A function and not a value, because the list is asked for twice: once with the guest in it,
  // and once after the cancellation, when it has to be empty.
  const removed = () => school.get('/lesson/remove_student/from_lesson/list', place);
  expect((await removed()).students).toMatchObject([{ student: { name: '林语桐' } }]);
  await school.post('/lesson/remove_student/cancel.json', place);
  expect((await removed()).students).toEqual([]);
  // A signed count of 8 shows that the guest came back signed. The shift test takes one signed
  // student out of the same lesson and finds 7.
  expect(await detail(lesson.id)).toMatchObject({
    remove_student_count: 0,
    lesson: { signed_count: 8 },
  });
});

test('members stay: only guests are removed, and only bookings cancelled', async () => {
  const { school, idOf } = principal();
  const lesson_id = lessonOn(school.records, 0, 'Python编程进阶2班').id;
  // This student belongs to the class, so there is neither a guest's place to remove nor a booking
  // to cancel, and both routes answer 422.
  const member = { lesson_id, student_id: idOf('陈思远') };
  expect(await school.post('/lesson/remove_student.json', member)).toMatchObject({ status: 422 });
  expect(await school.post('/lessons/cancel_appointment.json', member)).toMatchObject({
    status: 422,
  });
  const booked = lessonOn(school.records, 0, '篮球体能提高班');
  const booking = { lesson_id: booked.id, student_id: booked.students[0].student.id };
  await school.post('/lessons/cancel_appointment.json', booking);
  // The booking moves from students to removed instead of vanishing: six places before, five and
  // one after.
  expect([booked.students.length, booked.removed.length]).toEqual([5, 1]);
});

test('a shifted student leaves the lesson of their own class, and gets its class hour back', async () => {
  const { school, idOf, detail } = principal();
  const from = lessonOn(school.records, 0, 'Python编程进阶2班');
  const to = lessonOn(school.records, 0, 'Scratch创意编程1班');
  // With confirm_add false the shift goes through only if askIfFull has no question. A full target
  // lesson would leave both lessons as they were and break the expectations below.
  const move = { lesson_id: to.id, student_id: idOf('顾一宁'), origin_lesson_id: from.id };
  await school.post('/temp_shift/add.json', { ...move, confirm_add: false });
  expect(await detail(from.id)).toMatchObject({
    temp_shift_student_count: 1,
    lesson: { signed_count: 7 },
  });
  // The shifted student is looked for at the end of the list, so the check also relies on
  // newcomers being appended. have_temp_shift comes from rollRow, which looks for a shift whose
  // target is this very lesson.
  expect((await detail(to.id)).lesson.students.at(-1)).toMatchObject({
    name: '顾一宁',
    have_temp_shift: true,
  });
  expect(left(to.students.at(-1)!.card!)).toBe(42);
});

// The class takes 12 and has 12, so one more makes 13 and askIfFull answers with a question.
// Nothing is changed until the same request comes with confirm_add true.
test('a full lesson asks before it takes one more', async () => {
  const { school, idOf } = principal();
  const lesson = lessonOn(school.records, 0, '创意美术启蒙A班');
  const guest = { lesson_id: lesson.id, students: [{ student_id: idOf('陈思远') }] };
  const add = (confirm_add: boolean) =>
    school.post('/lesson/v2/add_temp_student.json', { ...guest, confirm_add });
  expect((await add(false)).need_more_info.content).toContain('最多12人');
  expect(lesson.students).toHaveLength(12);
  expect((await add(true)).need_more_info).toBeUndefined();
  expect(lesson.students).toHaveLength(13);
  // Confirming lifts only the limit on numbers. The guest is already in the lesson by now, so a
  // second request for the same student is refused.
  expect(await add(true)).toMatchObject({ status: 422 });
});

// Each row names a restriction and a function that changes the records so that the chosen card
// falls outside it. The three restrictions sit in different places: on the card type, on the card
// type together with the classroom, and on the class.
test.each<[string, (card: CardRecord, lesson: LessonRecord, school: School) => void]>([
  [
    '可学课程',
    ({ card_type }, { class: of }, { courses }) => {
      // Limits the card type to one course other than the lesson's, so the list is not empty and
      // still doesn't match.
      card_type.limited_course_ids = [courses.find((one) => one !== of.course)!.id];
    },
  ],
  [
    '可用教学点',
    ({ card_type }, { classroom }, { stations: [here, there] }) => {
      // Both sides have to be set: the lesson's room gets one station and the card type is limited
      // to another.
      classroom!.learning_station = here;
      card_type.limited_learning_station_ids = [there.id];
    },
  ],
  [
    '可用于约课的课卡',
    ({ card_type }, { class: of }, { cardTypes }) => {
      // Lists every card type but this one. An empty list would not do, since the card is offered
      // while the list is empty.
      of.usable_card_types = cardTypes.filter((one) => one !== card_type);
    },
  ],
])('nobody books a lesson with a card that %s leaves out, nor is offered to', async (_, limit) => {
  const { school } = principal();
  const { records } = school;
  const lesson = lessonOn(records, 1, '篮球对抗赛');
  lesson.class.usable_card_types = []; // some were chosen once
  // The card has to be one that works before the limit is set: of this campus, held by an active
  // student, able to pay for the lesson, and with its student not yet in it.
  const card = records.cards.find(
    (one) =>
      one.org_id === 3 &&
      one.student.new_status === 'in_progress' &&
      pays(lesson, one) &&
      !placeOf(lesson, one.student),
  )!;
  const asked = { lesson_id: lesson.id, student_id: card.student.id };
  const offered = async () => {
    const { student_cards } = await school.get('/lessons/can_use_cards', asked);
    return student_cards.some(({ id }: { id: number }) => id === card.id);
  };
  // Has to be true first. Otherwise the false after the limit could have some other cause.
  expect(await offered()).toBe(true);
  limit(card, lesson, records);
  expect(await offered()).toBe(false);
  // confirm_add is true so that a full lesson can't be what stops the booking. The expected text
  // is the one holderOf throws when canBook turns the card down.
  const sent = { lesson_id: lesson.id, student_card_ids: [card.id], confirm_add: true };
  const { msg } = await school.post('/lessons/v2/add_appointment.json', sent);
  expect(msg).toContain('不能用于此课节');
});

// Two entries for one student in a single request count as one guest: 12 students become 13, not
// 14. This differs from a second request for a guest who is already there, which gets 422.
test('a student named twice comes to a lesson once', async () => {
  const { school, idOf } = principal();
  const lesson = lessonOn(school.records, 0, '创意美术启蒙A班');
  const student_id = idOf('陈思远');
  const students = [{ student_id }, { student_id }];
  const params = { lesson_id: lesson.id, students, confirm_add: true };
  expect(await school.post('/lesson/v2/add_temp_student.json', params)).toMatchObject({
    status: 200,
  });
  expect(lesson.students).toHaveLength(13);
});

test('a missed lesson waits for a make-up until one is arranged', async () => {
  const { school, idOf } = principal();
  const missed = lessonOn(school.records, 0, 'Python编程进阶2班');
  const student_id = idOf('唐予安');
  // Asks the list of missed lessons anew at every call, since the answer has to follow each change
  // made below.
  const waiting = async () => {
    const asked = { pn: 0, cpp: 40, student_ids: `${student_id}`, tag: '旷课' };
    const { no_sign_lessons } = await school.get('/makeups/no_sign_lessons', asked);
    return no_sign_lessons.some(({ id }: { id: number }) => id === missed.id);
  };
  expect(await waiting()).toBe(true);
  const student = school.records.students.find(({ id }) => id === student_id)!;
  const { id: lesson_id } = lessonOn(school.records, 0, 'Scratch创意编程1班');
  const arrange = () =>
    school.post('/makeups/v2/add_follow.json', {
      lesson_id,
      students: [{ student_id, lesson_ids: [missed.id] }],
      confirm_add: false,
    });
  student.new_status = 'history';
  // The elements are evaluated in order, so the list is read before the attempt to arrange. A
  // former student neither appears in it nor can be given a make-up.
  expect([await waiting(), (await arrange()).status]).toEqual([false, 422]);
  student.new_status = 'in_progress';
  // This is the place in the missed lesson, while lesson_id above is the lesson that makes up for
  // it. Signing the missed one leaves nothing to make up for, so arranging is refused until the
  // signature is cancelled.
  const place = { lesson_id: missed.id, student_id };
  await school.post('/sign/create', place); // by a colleague
  expect(await arrange()).toMatchObject({ status: 422, msg: '唐予安已签到，无需补课' });
  await school.post('/sign/cancel', place);
  await arrange();
  expect(await waiting()).toBe(false);

  // Taking the student out of the make-up lesson undoes the arrangement, and the missed lesson
  // waits again.
  await school.post('/lesson/remove_student.json', { lesson_id, student_id });
  expect(await waiting()).toBe(true);
  await arrange();
  const { makeups } = school.records;
  // The make-up was arranged, undone and arranged again. One record has to remain for this pair of
  // lesson and student, not one for each attempt.
  const own = makeups.filter((one) => one.missed === missed && one.student.id === student_id);
  expect(own).toHaveLength(1);
});

test('teachers see their own lessons, and a student is found by initials', async () => {
  const { school } = principal();
  const lesson = lessonOn(school.records, 0, 'Python编程进阶2班');
  school.logIn(2, 3);
  // No teacher is named in the request. For a caller who doesn't arrange lessons, wantedTeachers
  // puts the caller in, which narrows the day to these two.
  const { lessons, view_configs } = await school.get('/lessons_by_day', { date: dayOf(0) });
  expect(lessons.map((one: { class: { name: string } }) => one.class.name)).toEqual([
    'Python编程进阶2班',
    '少儿口才表达班',
  ]);
  expect(view_configs.teacher_filter_enable).toBe(false);
  // The letters are the initials of the three syllables in 唐予安: tang, yu, an.
  const found = await school.get('/lessons/search_student', { lesson_id: lesson.id, kw: 'tya' });
  expect(found).toMatchObject({ kw: 'tya', students: [{ name: '唐予安' }] });
});

test('nobody is sent to a lesson that too few have booked, nor reminded of it or of one that is over', async () => {
  const { school } = principal();
  const lesson = lessonOn(school.records, 0, '篮球体能提高班');
  // One student is left, so the outcome depends on min_count alone: 1 is reached and 2 is not.
  lesson.students = lesson.students.slice(0, 1);
  lesson.students[0].signed = false;
  lesson.end_time = now() + 600;
  const offered = async () => {
    const lists = [
      'trial_lessons/lessons_for_follow',
      'temp_shift/lessons',
      'assignments/lessons_for_create',
    ];
    const replies = lists.map((list) => school.get(`/${list}/by_day`, { date: dayOf(0) }));
    // Promise.all keeps the order of the lists, so the three booleans stand for trial lessons,
    // shifts and assignments in turn.
    return (await Promise.all(replies)).map(({ lessons }) =>
      lessons.some(({ id }: { id: number }) => id === lesson.id),
    );
  };
  const remind = async () => {
    const student_ids = `${lesson.students[0].student.id}`;
    const notice = { lesson_id: lesson.id, notify_name: 'lesson_time', student_ids };
    return (await school.post('/lesson/time/notify', notice)).msg;
  };
  bookBy(school.records, lesson, { lock_before: '1d', min_count: 1 });
  // A reply without msg means that the reminder went out.
  expect([await offered(), await remind()]).toEqual([[true, true, true], undefined]);
  bookBy(school.records, lesson, { min_count: 2 });
  expect([await offered(), await remind()]).toEqual([
    [false, false, false],
    expect.stringContaining('取消'),
  ]);
  // The minimum is reached again, so the refusal that follows can only come from the end time. A
  // lesson that ends at this very moment already counts as over.
  bookBy(school.records, lesson, { min_count: 1 });
  lesson.end_time = now();
  expect(await remind()).toContain('已结束');
});

test('a school that opens while midnight passes keeps to one day', () => {
  // Starts 300 milliseconds before the coming midnight. Each Date built without an argument moves
  // the clock on by one, so the 301st reading falls on the next day.
  let time = new Date().setHours(24, 0, 0, 0) - 300;
  class PassingTime extends Date {
    constructor(given: number | string | Date = time++) {
      super(given);
    }
  }
  // Has to come before askSchool, so that the dates read while the sample data is built come from
  // the ticking clock.
  vi.stubGlobal('Date', PassingTime);
  const { lessons } = askSchool().records;
  // The stub is still in place here, so the bounds of the day must hold still as well for the 15
  // lessons to be found.
  const today = lessons.filter(
    ({ org_id, start_time }) => org_id === 3 && start_time >= timeOf(0) && start_time < timeOf(1),
  );
  expect(today.at(0)?.class.name).toBe('创意美术启蒙A班');
  expect(today).toHaveLength(15);
});
