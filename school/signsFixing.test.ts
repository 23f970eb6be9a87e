/*
 * Runs corrections of signs and deductions through the school's routes and checks what they leave
 * on the cards. Each test gets a school of its own from open, already logged in, with the lesson,
 * the student's card and the ids that the requests need. The card and the records are the ones
 * that the routes write to, so a test can read them again after a request. The balance of all the
 * books is checked at the end of those tests that change what a card has paid.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../test/askSchool';
import { expectBalance } from '../test/expectBalance';
import { expectTimetable } from '../test/expectTimetable';
import { left } from './books/card';
import { openCard } from './books/fill';
import { usedFor } from './cardUses';
import { entryOf } from './lessons';
import { lessonOn, studentNamed } from './sample/stories';

function open(student: string, name = '少儿口才表达班') {
  const school = askSchool();
  school.logIn(1, 3);
  const { records } = school;
  const lesson = lessonOn(records, 0, name);
  const student_id = studentNamed(records, student).id;
  const place = { lesson_id: lesson.id, student_id };
  // The tests need a student who has a card in that lesson; the exclamation mark only quiets the
  // type check and doesn't look.
  return { school, records, lesson, place, card: entryOf(lesson, student_id).card! };
}

test('only a sign that somebody insists on leaves a card in debt', async () => {
  const { school, records, lesson, place, card } = open('乔明轩');
  const cost = (used_count: string) => school.post('/sign/use_lesson', { ...place, used_count });
  // A refusal has to leave no trace: the card keeps its 0.5, and nobody is entered as having
  // signed.
  expect(await cost('1')).toMatchObject({ status: 422, msg: '课卡剩余0.5课时，不够扣除' });
  expect(left(card)).toBe(0.5);
  expect(entryOf(lesson, place.student_id).opsign_user).toBeUndefined();
  // Confirmed, the sign goes through although the card is short. A later change of the cost is
  // held to what the card can pay: 2 is refused, while 0.5 replaces what the sign took and brings
  // the card from debt to exactly 0.
  await school.post('/sign/create', { ...place, confirm_sign: 1 });
  expect(await cost('2')).toMatchObject({ status: 422 });
  expect(await cost('0.5')).toMatchObject({ status: 200 });
  expect(left(card)).toBe(0);
  expectBalance(records);
});

test('a free deduction grows until the card is empty', async () => {
  const { school, records } = open('秦浩然');
  // Needs a deduction that belongs to no booking, on a card with something left, or there would be
  // no room to grow.
  const deduction = records.deductions.find(({ booking, card }) => !booking && left(card) > 0)!;
  const { id: simple_consume_id, card } = deduction;
  const change = (count: number) =>
    school.post('/signs/simple_consume/change_use_count.json', {
      simple_consume_id,
      used_count: `${count}`,
    });
  // The limit is what the deduction has taken already plus what is left: with 2 taken and 3 left,
  // 5 passes and 5.5 is refused.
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
  // Written after the move, at the lesson that the student was moved out of, and read back there
  // both now and after the return.
  const note = '妈妈来接';
  expect((await school.post('/sign/note', { ...place, note, emphasize: 1 })).status).toBe(200);
  expect((await school.get('/sign/v2', place)).sign.note).toBe(note);

  // Taken before the sign at the new lesson, so the same figure at the end shows that the removal
  // gave back what that sign took.
  const before = left(card);
  await school.post('/sign/create', there);
  expect((await school.get('/sign/v2', there)).menu).toHaveProperty('deleted_temp_shift_student');
  await school.post('/lesson/remove_temp_shift_student.json', there);
  expect(left(card)).toBe(before);
  expect((await school.get('/sign/v2', place)).sign.note).toBe(note);
  expectBalance(records);
  expectTimetable(records);
});

test('what a lesson has cost stays with the card that paid, and with the class', async () => {
  const { school, records, lesson, place, card } = open('秦浩然');
  const { student } = card;
  await school.post('/sign/use_lesson', { ...place, used_count: '2' });
  const classes = async () => {
    const page = await school.get('/student_cards/v3/detail', { student_card_id: card.id });
    return page.normal_class_consume;
  };
  // Read when the 2 are already off the card, which is why the last line expects 2 more than this.
  const before = { classes: await classes(), left: left(card) };

  // Another type of the same org and category, so that the card is the only thing that changes.
  // Its course limits are emptied below to keep them out of the binding.
  const other = records.cardTypes.find(
    (one) => one.org_id === 3 && one.category === 'class_hour' && one !== card.card_type,
  )!;
  const member = lesson.class.members.find((one) => one.student === student)!;
  const student_card_id = openCard(records, 3, student, { ...other, limited_course_ids: [] }).id;
  const bound = await school.post('/student_cards/bind_stream.json', {
    stream_id: member.id,
    student_card_id,
  });
  expect(bound.status).toBe(200);
  // The new card pays from now on, but the 2 already taken stay with the lesson and in the class's
  // figures.
  expect((await school.get('/sign/v2', place)).sign.used_count).toBe(2);
  expect(await classes()).toEqual(before.classes);
  // Sent without a tag, this takes the sign back; the 2 return to the old card that paid, not to
  // the one bound now.
  await school.post('/signs/v2/tag.json', place);
  expect(left(card)).toBe(before.left + 2);
});
