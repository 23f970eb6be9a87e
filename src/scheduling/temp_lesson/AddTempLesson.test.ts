import { expect, test, vi } from 'vitest';
import { dayOf, timeOf } from '../../../school/sample/dates';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, openPage, school } from '../../../test/openPage';
import { SelectDateModule } from '../../app/NativeUtils/modules';
import type { CardCategory } from '../../common/CardCategory';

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
  const answers = [timeOf(1), timeOf(1, '10:00'), timeOf(1, '11:00')];
  vi.spyOn(SelectDateModule, 'show').mockImplementation((_, answer) => answer(answers.shift()!));
  await app.tap('日期');
  await app.sees(dayOf(1));
  await app.tap('开始时间');
  await app.tap('结束时间');
  await app.sees('11:00');
  const usual = of.support_card_categories?.fee?.count;
  await app.sees(`${usual}元`); // not the class hours
  await app.tap('每节课费用');
  await app.type('输入金额', '12345');
  await expect.poll(() => app.toasts.at(-1)).toBe('最大输入9999.99');
  await app.type('输入金额', '55.5');
  await app.tap('确定');
  await app.tap('提交');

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

test('a card for a time has nothing to deduct', async () => {
  await open('duration');
  await app.sees('授课老师');
  expect(app.count('每节课')).toBe(0);
});
