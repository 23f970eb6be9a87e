/*
 * Runs both teacher pickers, the one for a single teacher and the one for several, against
 * prepared replies to the same request. Each test opens a modal through `tryModal`, taps rows by
 * their text and reads what the modal has answered from the growing `answers` list.
 */
import { expect, test } from 'vitest';

import { app, school } from '../../test/openPage';
import { tryModal } from '../../test/tryModal';
import { SelectTeacherModal } from './SelectTeacherModal';
import { SelectTeachersModal } from './SelectTeachersModal';

const TEACHERS = 'GET /org/teachers';
const teacher = (id: number, name: string, mobile = '') => ({
  id,
  user_id: id,
  name,
  mobile,
  avatar_uri: '',
});
const zhou = teacher(1, '周老师', '13800000001');
const xu = teacher(2, '许老师');
/**
 * Without a name the mobile stands in its place, which the tests below rely on to find this row.
 */
const nameless = teacher(3, '', '13800000003');

/**
 * Gives the full text of the ticked rows from top to bottom, so a row's name and note run
 * together.
 */
const chosen = () =>
  [...document.querySelectorAll('[role=option][aria-selected=true]')].map((row) => row.textContent);

test('a teacher is picked once they have come', async () => {
  app.answer(TEACHERS, () => ({ teachers: [zhou, xu, nameless] }));
  // The reply is held back so that the test can see that no dialog exists before the data is
  // there.
  const letThrough = app.hold(TEACHERS);
  const answers = await tryModal(SelectTeacherModal, { selTeacher: xu });
  expect(document.querySelector('[role=dialog]')).toBeNull();

  await letThrough();
  await app.sees('选择老师');
  expect(chosen()).toEqual(['许老师']);
  expect(app.count('13800000003')).toBe(2); // for want of a name
  await app.tap('周老师');
  await expect.poll(() => answers).toEqual([zhou]);
  await app.misses('选择老师');
});

test('without teachers it stays closed, and opens the next time', async () => {
  app.fail(TEACHERS, '老师没有来');
  const answers = await tryModal(SelectTeacherModal, {});
  // A failed load answers undefined, just as closing without a choice does.
  await expect.poll(() => answers).toEqual([undefined]);
  await expect.poll(() => app.toasts).toEqual(['老师没有来']);
  await app.tap('打开');
  await app.tap(school.staff.find(({ org_id }) => org_id === 3)!.name);
});

test('"不限" stands for no teacher', async () => {
  app.answer(TEACHERS, () => ({ teachers: [zhou] }));
  const answers = await tryModal(SelectTeacherModal, { with_no_limit: true, title: '授课老师' });
  await app.sees('授课老师');
  expect(chosen()).toEqual(['不限']);
  await app.tap('不限');
  // `toEqual` ignores properties that are undefined, so the `id: undefined` of the "不限" row
  // doesn't count.
  await expect.poll(() => answers).toEqual([{ name: '不限' }]);
});

test('several are ticked, and "不限" while there are none', async () => {
  app.answer(TEACHERS, () => ({ teachers: [zhou, xu, nameless] }));
  const options = { chosen: [xu], with_no_limit: true, disabled_ids: [3] };
  const answers = await tryModal(SelectTeachersModal, options);
  await app.sees('不限');
  // Name and note are both the mobile here: 13800000003 twice, without a gap.
  const taken = '1380000000313800000003';
  expect(chosen()).toEqual(['许老师', taken]);

  await app.tap('不限');
  // Clearing the choice leaves the taken teacher ticked, since that tick comes from
  // `disabled_ids`.
  await expect.poll(chosen).toEqual(['不限', taken]);
  await app.tap('许老师');
  await app.tap('周老师');
  await app.tap('13800000003'); // taken already: it can't be pressed
  await app.tap('确定');
  // The order is that of the taps, not of the list, where 周老师 stands first; the taken teacher
  // isn't part of the answer.
  await expect.poll(() => answers).toEqual([[xu, zhou]]);

  await app.tap('打开');
  await app.tap('关闭');
  await expect.poll(() => answers).toHaveLength(2);
  expect(answers[1]).toBeUndefined();
});
