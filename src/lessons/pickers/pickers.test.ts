/*
 * Opens each picker through tryModal, which gathers in a list what the picker closes with, and
 * checks that list after the taps. Most tests fix the server's reply with app.answer first; the
 * last one empties the sample school's rooms instead. Answers are polled because a picker closes
 * some time after the tap.
 */
import { expect, test } from 'vitest';
import { app, school } from '../../../test/openPage';
import { tryModal } from '../../../test/tryModal';
import { ConflictSelectClassroomModal } from './ConflictSelectClassroomModal';
import { ConflictSelectClassroomsModal } from './ConflictSelectClassroomsModal';
import { ConflictSelectTeacherModal } from './ConflictSelectTeacherModal';

const TEACHERS = 'POST /lesson/teachers/check_conflict.json';
const SEARCH = 'POST /lesson/search_teachers/check_conflict.json';
const ROOMS = 'POST /lesson/classrooms/check_conflict.json';

const teacher = (id: number, name: string, more = {}) => ({ id, name, mobile: '', ...more });
/**
 * Missing from both replies below, so this teacher can only be reached through the chosen people
 * above the list.
 */
const gone = teacher(9, '潘老师', { resign: true });
const busy = teacher(1, '宋老师', { conflict: true });
const free = teacher(2, '许老师');
const room = (id: number, name: string, more = {}) => ({ id, name, ...more });

/**
 * Reads the ticks from the accessibility attributes of the page, in the order of the rows.
 */
const ticked = () =>
  [...document.querySelectorAll('[role=option][aria-selected=true]')].map((row) => row.textContent);

test('teachers are chosen in the order of taps, busy ones too, and those who left can be taken out', async () => {
  app.answer(TEACHERS, () => ({ teachers: [busy, free] }));
  // Finds somebody for 宋 alone, so the list on screen shows whether the search was used.
  app.answer(SEARCH, ({ kw }: { kw: string }) => ({ teachers: kw === '宋' ? [busy] : [] }));
  const query = { lesson_id: 4 };
  const given = [gone];
  const answers = await tryModal(ConflictSelectTeacherModal, { query, chosen: given });
  await app.sees('选择授课老师');
  // The tag of the one who left comes from the given choice, 时间冲突 from the reply, and the 1 counts
  // the given teacher before any tap.
  for (const text of ['已离职', '时间冲突', '确定(1)']) await app.sees(text);
  await app.tap('许老师');
  await app.type('搜索老师', '宋');
  await app.misses('许老师');
  await app.tap('宋老师');
  // Leaves the search, not the picker: the choices made before and during it are still there.
  await app.tap('取消');
  await app.tap('移除潘老师');
  await app.tap('确定(2)');
  // Chosen are 潘老师, then 许老师, then 宋老师; taking out the first leaves two in the order of their
  // taps.
  await expect.poll(() => answers).toEqual([[free, busy]]);
  // The picker works on a list of its own, so the caller's array must not change.
  expect(given).toEqual([gone]);
  expect(app.requests(TEACHERS)).toEqual([query]);
  expect(app.requests(SEARCH)).toEqual([{ ...query, kw: '宋' }]);
});

test('the list stays where it is while teachers are chosen', async () => {
  app.answer(TEACHERS, () => ({ teachers: [busy, free] }));
  await tryModal(ConflictSelectTeacherModal, {});
  await app.tap('宋老师'); // a tap waits until the sheet has come in
  await app.sees('确定(1)');
  // Measured while somebody is chosen and again when nobody is, so a list that moved up or down
  // would show.
  const { top } = (await app.sees('许老师')).getBoundingClientRect();
  await app.tap('移除宋老师');
  await app.misses('确定(1)');
  expect((await app.sees('许老师')).getBoundingClientRect().top).toBe(top);
});

test('assistants can be none', async () => {
  app.answer(TEACHERS, () => ({ teachers: [free] }));
  const answers = await tryModal(ConflictSelectTeacherModal, { is_assistant: true });
  await app.sees('选择助教老师');
  await app.tap('确定');
  // An empty list is an answer; a picker closed without one would add undefined.
  await expect.poll(() => answers).toEqual([[]]);
});

test('one room is chosen, or none after all', async () => {
  // The station's name ends up in brackets behind the room's, hence 画室(A区) below.
  const [hall, studio] = [room(1, '1号馆'), room(2, '画室', { learning_station: { name: 'A区' } })];
  // The area type turns the word in the title from 教室 into 场地.
  const reply = { classrooms: [hall, studio], view_config: { area_type: 'court' } };
  app.answer(ROOMS, () => reply);
  const answers = await tryModal(ConflictSelectClassroomModal, { classroom: studio });
  await app.sees('选择场地');
  expect(ticked()).toEqual(['画室(A区)']);
  await app.tap('1号馆');
  await expect.poll(() => answers).toEqual([hall]);
  await app.misses('选择场地');
  await app.tap('打开');
  await app.tap('清除选择');
  // Clearing answers with an empty object, which RoomRow tells from undefined by its missing id.
  await expect.poll(() => answers).toEqual([hall, {}]);
});

test('several rooms keep one that is no longer offered', async () => {
  // The old room is not in the reply, yet it counts towards 确定(2) and comes first in the answer.
  const [old, studio] = [room(7, '旧画室'), room(2, '画室')];
  app.answer(ROOMS, () => ({ classrooms: [studio] }));
  const answers = await tryModal(ConflictSelectClassroomsModal, { chosen: [old] });
  await app.sees('选择教室');
  await app.tap('画室');
  await app.tap('确定(2)');
  await expect.poll(() => answers).toEqual([[old, studio]]);
});

test('without rooms the picker stays closed and says why', async () => {
  school.classrooms = [];
  const answers = await tryModal(ConflictSelectClassroomModal, {});
  // The picker ends without a choice by itself, and the message appears just once.
  await expect.poll(() => answers).toEqual([undefined]);
  expect(app.toasts).toEqual(['您还没有设置']);
});
