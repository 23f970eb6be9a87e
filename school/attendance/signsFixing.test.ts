/*
 * Sends requests to a sample school as a member of staff would, then looks at the records behind
 * them to see what they did to cards and roll calls. Each test begins with `open`, which logs in
 * and picks a lesson with a student who has a card there. The records are live, so a card that was
 * picked at the start shows the effect of later requests. Where cards or places have changed, the
 * books or the timetable are often checked as a whole at the end.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { expectBalance } from '../../test/expectBalance';
import { expectTimetable } from '../../test/expectTimetable';
import { left } from '../books/card';
import { openCard } from '../books/fill';
import { usedFor } from '../cards/cardUses';
import { lessonOn, studentNamed } from '../sample/stories';
import { entryOf, placeOf } from '../timetable/lessons';

/**
 * The student must be on the roll call of that lesson with a card, or the test has nothing to work
 * on. `place` holds the two ids that most of the requests take.
 */
function open(student: string, name = '少儿口才表达班') {
  const school = askSchool();
  school.logIn(1, 3);
  const { records } = school;
  const lesson = lessonOn(records, 0, name);
  const student_id = studentNamed(records, student).id;
  const place = { lesson_id: lesson.id, student_id };
  return { school, records, lesson, place, card: entryOf(lesson, student_id).card! };
}

test('only a sign that somebody insists on leaves a card in debt', async () => {
  const { school, records, lesson, place, card } = open('乔明轩');
  const cost = (used_count: string) => school.post('/sign/use_lesson', { ...place, used_count });
  expect(await cost('1')).toMatchObject({ status: 422, msg: '课卡剩余0.5课时，不够扣除' });
  // A refusal must leave no trace: neither the count on the card nor the person credited for the
  // lesson may have changed.
  expect(left(card)).toBe(0.5);
  expect(entryOf(lesson, place.student_id).opsign_user).toBeUndefined();
  // `confirm_sign` is the insisting. Correcting the count afterwards has no such way round the
  // limit: 2 is more than the 0.5 that the card had, while 0.5 fits exactly and leaves 0.
  await school.post('/sign/create', { ...place, confirm_sign: 1 });
  expect(await cost('2')).toMatchObject({ status: 422 });
  expect(await cost('0.5')).toMatchObject({ status: 200 });
  expect(left(card)).toBe(0);
  expectBalance(records);
});

test('a free deduction grows until the card is empty', async () => {
  const { school, records } = open('秦浩然');
  // One that paid for a booked venue won't do, and the card needs something left for the deduction
  // to grow into.
  const deduction = records.deductions.find(({ booking, card }) => !booking && left(card) > 0)!;
  const { id: simple_consume_id, card } = deduction;
  const change = (count: number) =>
    school.post('/signs/simple_consume/change_use_count.json', {
      simple_consume_id,
      used_count: `${count}`,
    });
  // What the deduction took already is its own to keep, so the limit is that plus the rest: with 2
  // taken and 3 left, 5 would pass and 5.5 would not.
  const most = usedFor(deduction) + left(card);
  expect(await change(most + 0.5)).toMatchObject({ status: 422 });
  expect(usedFor(deduction)).toBeLessThan(most);
  expect(await change(most)).toMatchObject({ status: 200 });
  expect(left(card)).toBe(0);
  expectBalance(records);
});

test('who is moved keeps the note, goes again though signed in, and gets the hours back', async () => {
  const { school, records, lesson, place, card } = open('顾一宁', 'Python编程进阶2班');
  const to = lessonOn(records, 0, 'Scratch创意编程1班');
  const there = { ...place, lesson_id: to.id };
  await school.post('/temp_shift/add.json', {
    ...there,
    origin_lesson_id: lesson.id,
    confirm_add: false,
  });
  const note = '妈妈来接';
  // The note goes to the lesson that the student was moved out of. Writing and reading both have
  // to find the entry that the shift keeps, as the student is no longer on that roll call.
  expect((await school.post('/sign/note', { ...place, note, emphasize: 1 })).status).toBe(200);
  expect((await school.get('/sign/v2', place)).sign.note).toBe(note);

  const removal = { ...there, note: '有事' }; // which is for members: a guest goes back home
  const removed = await school.post('/lesson/remove_student/from_lesson.json', removal);
  expect(removed.status).toBe(422);

  // Read after the shift and before the sign, so that it is exactly the sign's cost that has to
  // come back.
  const before = left(card);
  await school.post('/sign/create', there);
  expect((await school.get('/sign/v2', there)).menu).toHaveProperty('deleted_temp_shift_student');
  await school.post('/lesson/remove_temp_shift_student.json', there);
  expect(left(card)).toBe(before);
  // The shift is gone by now, so the note is read from the roll call at home: it has to come back
  // along with the student.
  expect((await school.get('/sign/v2', place)).sign.note).toBe(note);
  expectBalance(records);
  expectTimetable(records);
});

/** The student pays for the class with a new card of another type. */
async function renew({ school, records, lesson, card }: ReturnType<typeof open>) {
  const { student, card_type } = card;
  // Of the same category, so that both cards count class hours and their numbers can be compared,
  // but of another type, so that it is a card of its own.
  const other = records.cardTypes.find(
    (one) => one.org_id === 3 && one.category === 'class_hour' && one !== card_type,
  )!;
  const renewed = openCard(records, 3, student, { ...other, limited_course_ids: [] });
  const { id: stream_id } = lesson.class.members.find((one) => one.student === student)!;
  await school.post('/student_cards/bind_stream.json', { stream_id, student_card_id: renewed.id });
  return renewed;
}

test('what a lesson has cost stays with the card that paid, and with the class', async () => {
  const opened = open('秦浩然');
  const { school, place, card } = opened;
  await school.post('/sign/use_lesson', { ...place, used_count: '2' });
  // A function, since the page is asked twice: before the renewal and after it.
  const classes = async () => {
    const page = await school.get('/student_cards/v3/detail', { student_card_id: card.id });
    return page.normal_class_consume;
  };
  const before = { classes: await classes(), left: left(card) };
  await renew(opened);
  expect((await school.get('/sign/v2', place)).sign.used_count).toBe(2);
  expect(await classes()).toEqual(before.classes);
  // Without a tag the request clears what was recorded. The 2 hours go back to the old card,
  // though the class is bound to the new one by now.
  await school.post('/signs/v2/tag.json', place);
  expect(left(card)).toBe(before.left + 2);
});

test('a lesson that was missed at no cost is paid with the card that the student has now', async () => {
  const opened = open('秦浩然');
  const { school, place, card } = opened;
  const before = left(card);
  await school.post('/signs/v2/tag.json', { ...place, tag: '请假', consume: 0 });
  const renewed = await renew(opened);
  await school.post('/sign/create', { ...place, confirm_sign: 1 });
  // The old card paid nothing for the leave, so nothing ties the lesson to it. The new one has
  // nothing on it yet and goes to -1 for the one hour, which only the insisting allows.
  expect([left(card), left(renewed)]).toEqual([before, -1]);
});

// Two ways to bring the cost down to nothing: clearing the tag, and setting the count to 0.
test.each([
  ['/signs/v2/tag.json', {}],
  ['/sign/use_lesson', { used_count: '0' }],
])(
  'a former student is on a roll call for as long as that costs something: %s',
  async (path, more) => {
    const { school, records, lesson, place, card } = open('秦浩然');
    await school.post('/signs/v2/tag.json', { ...place, tag: '旷课', consume: 1 });
    const { id } = lesson.class.members.find((one) => one.student === card.student)!;
    // Quitting from the start of this very lesson takes it out of the membership. Only the hour
    // that the absence took still holds the student's place.
    const join_timestamp = lesson.start_time;
    await school.post('/streams/student_quit.json', { stream_ids: [id], join_timestamp });
    expect(placeOf(lesson, card.student)).toBeDefined();
    await school.post(path, { ...place, ...more });
    expect(placeOf(lesson, card.student)).toBeUndefined();
    expectTimetable(records);
  },
);
