/*
 * Tests arranging a lesson for one student of a class, from the open form to the lesson in the
 * sample school. Each test opens the page through `open` for a member whose card is of the wanted
 * kind. Where dates are needed, the native date picker is replaced by a queue of answers, so the
 * rows must be tapped in the order of that queue.
 */
import { expect, test, vi } from 'vitest';
import { dayOf, timeOf } from '../../../school/sample/dates';
import { invite } from '../../../school/timetable/guests';
import { planLessons } from '../../../school/timetable/plan';
import { spanOn } from '../../../school/timetable/times';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, openPage, school } from '../../../test/openPage';
import { SelectDateModule } from '../../app/NativeUtils/modules';
import type { CardCategory } from '../../common/CardCategory';

/**
 * Takes the first member of an open class in org 3 who has not left and whose card is of the
 * category. The closing assertion relies on the sample school having one.
 */
const memberWith = (category: CardCategory) =>
  school.classes
    .filter(({ org_id, closed }) => org_id === 3 && !closed)
    .flatMap(({ members }) => members)
    .find(({ card, left }) => card?.card_type.category === category && !left)!;

async function open(use_type: CardCategory) {
  const member = memberWith(use_type);
  const { id: stream_id, class: of, student } = member;
  const { id, name } = student;
  const params = { stream_id, class_id: of.id, use_type, student: { id, name } };
  await openPage('add_temp_lesson', params);
  await app.sees(`为${name}临时安排一次上课`);
  return member;
}

test('a student gets a lesson alone, paid with the own card', async () => {
  const { class: of, student, card } = await open('fee');
  await app.tap('开始时间');
  await expect.poll(() => app.toasts).toEqual(['请选择日期']);
  // Handed out one per opened picker: the day, then 10:00 as the start, then 11:00 as the end. A
  // further picker would get undefined.
  const answers = [timeOf(1), timeOf(1, '10:00'), timeOf(1, '11:00')];
  vi.spyOn(SelectDateModule, 'show').mockImplementation((_, answer) => answer(answers.shift()!));
  await app.tap('日期');
  await app.sees(dayOf(1));
  await app.tap('开始时间');
  await app.tap('结束时间');
  await app.sees('11:00');
  // For a card with money, the form must begin with the class's fee per lesson.
  const usual = of.support_card_categories?.fee?.count;
  await app.sees(`${usual}元`); // not the class hours
  await app.tap('每节课费用');
  // An amount above the limit is refused with a toast, and the field can then be filled again with
  // 55.5.
  await app.type('输入金额', '12345');
  await expect.poll(() => app.toasts.at(-1)).toBe('最大输入9999.99');
  await app.type('输入金额', '55.5');
  await app.tap('确定');
  await app.tap('提交');

  // Looked up anew at each call because the lesson appears only once the request has been handled.
  // The same class object, the type and the start tell it from the planned lessons.
  const isNew = () =>
    school.lessons.find(
      (one) => one.start_time === timeOf(1, '10:00') && one.type === 'temp' && one.class === of,
    );
  await expect.poll(isNew).toBeTruthy();
  expect(isNew()).toMatchObject({ support_card_categories: { fee: { count: 55.5 } } });
  expect(isNew()?.students.map((one) => [one.student, one.card])).toEqual([[student, card]]);
  expect(isNew()?.teachers).toEqual(of.teachers);
  expectTimetable(school);
});

test('who is busy is told, but not who of the class else is', async () => {
  const { class: of, student } = await open('fee');
  const [other] = school.classes.filter((one) => one.org_id === 3 && one !== of && !one.closed);
  // Another class's lesson from 06:00 to 07:00 keeps the same teachers busy, so it overlaps the
  // 06:30 to 07:30 asked for below.
  const [lesson] = planLessons(school, other, [spanOn(dayOf(1), '06:00', '07:00')], {
    teachers: of.teachers,
  });
  // A classmate is made a guest of that lesson, so the check on the whole class finds a busy
  // student who is not the one to come.
  const classmate = of.members.find((one) => one.student !== student && !one.left)!.student;
  invite(lesson, [{ student: classmate }], timeOf(0));
  // With equal names, only a comparison by id can tell the two apart.
  classmate.name = student.name;
  const answers = [timeOf(1), timeOf(1, '06:30'), timeOf(1, '07:30')];
  vi.spyOn(SelectDateModule, 'show').mockImplementation((_, answer) => answer(answers.shift()!));
  for (const row of ['日期', '开始时间', '结束时间']) await app.tap(row);
  await app.tap('提交');
  await app.sees(`老师时间冲突(${of.teachers[0].name})`);
  expect(app.count('学员时间冲突')).toBe(0);
  await app.tap('返回修改');
  // Going back from the conflicts must end the submit before anything is added.
  expect(app.requests('POST /lessons/add_temp.json')).toHaveLength(0);
});

test('a card for a time has nothing to deduct', async () => {
  await open('duration');
  await app.sees('授课老师');
  expect(app.count('每节课')).toBe(0);
});
