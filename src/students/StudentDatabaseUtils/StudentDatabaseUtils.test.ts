/*
 * Runs the sync, the store and the search together against a fake server. `havePages` and
 * `haveChanges` replace the server's answers for a test; otherwise the students of `school` are
 * served. Requests are counted by URL, so the tests can tell a resumed load from a new one.
 */
import { beforeEach, expect, test } from 'vitest';
import { app, logIn, school } from '../../../test/openPage';
import { studentDatabaseModule as store } from '../../app/NativeUtils/modules';
import { clearLocalCache } from '../../app/NativeUtils/store';
import type { Student } from '../Student';
import { findStudents, prepareStudents } from './findStudents';
import { getStudentsWithStudentIds } from './getStudentsWithStudentIds';
import { refreshOrgAllStudents } from './refreshOrgAllStudents';

const ALL = 'GET /students/all_in_org';
const CHANGES = 'GET /students/incremental_list';

const named = (id: number, name = `安${id}`): Student => ({ id, name });
const record = async () =>
  JSON.parse((await new Promise<string>((resolve) => store.getStudentUpdate(resolve))) || '{}');

/** Once, the page after this student does not come. */
let breaksAt = 0;

/** An org whose students come in pages. */
function havePages(...pages: Student[][]) {
  app.answer(ALL, ({ cursor }: { cursor: number }) => {
    // The first page has cursor 0, so the check for a cursor keeps the idle value 0 from breaking
    // it. Resetting before the throw lets the retry through.
    if (cursor && cursor === breaksAt) {
      breaksAt = 0;
      throw new TypeError('Failed to fetch');
    }
    // Finds the page by its first id, so pages must be in ascending order of ids: cursor 2 leads
    // to the page that starts with 3.
    const place = pages.findIndex((page) => page[0].id > cursor);
    const isLast = place === pages.length - 1;
    return {
      ts: 10 + place,
      students: pages[place],
      next_cursor: isLast ? 0 : pages[place].at(-1)!.id,
    };
  });
}
const haveChanges = (changes: object) => app.answer(CHANGES, () => changes);

beforeEach(async () => {
  logIn(1, 3);
  await clearLocalCache();
});

test('a load that broke off goes on where it was, and asks for what changed since it began', async () => {
  havePages([named(1), named(2)], [named(3)], [named(4)]);
  haveChanges({ update_ts: 30, update_students: [named(1, '白一')], delete_ids: [3] });
  breaksAt = 2;
  await expect(refreshOrgAllStudents()).rejects.toMatchObject({ code: -1001 });
  expect(await record()).toMatchObject({ update_ts: 10, is_finish: false });

  await refreshOrgAllStudents();
  // The first run asks from 0 and breaks at 2; the second resumes after the last stored student,
  // 2, then 3. Changes are asked from 10, the first page's time, though later pages bring 11 and
  // 12.
  expect(app.requests(ALL).map(({ cursor }) => cursor)).toEqual([0, 2, 2, 3]);
  expect(app.requests(CHANGES)).toEqual([{ last_update_ts: 10 }]);
  expect(await record()).toMatchObject({ update_ts: 30, is_finish: true });
  expect((await getStudentsWithStudentIds([1, 2, 3, 4])).students).toEqual([
    'A',
    named(2),
    named(4),
    'B',
    named(1, '白一'),
  ]);
});

test.each([
  ['students', ALL],
  ['changes', CHANGES],
])('%s that come after the user has gone to another org stay out of its copy', async (_, url) => {
  const letThrough = app.hold(url);
  const late = refreshOrgAllStudents();
  // Keeps the rejection from counting as unhandled before the assertion below looks at it.
  late.catch(() => {});
  await expect.poll(() => app.requests(url)).toHaveLength(1);
  logIn(1, 4);
  await letThrough();
  await expect(late).rejects.toMatchObject({ msg: '' });
  expect(await record()).toEqual({});

  await refreshOrgAllStudents();
  // One student gives two entries, the letter and the student.
  const { id } = school.students.find(({ org_id }) => org_id === 4)!;
  expect((await getStudentsWithStudentIds([id])).students).toHaveLength(2);
});

test('what the store refuses is told by its step', async () => {
  havePages([named(1)]);
  // Its length gets it past the check for an empty list, but it is no array, so the store refuses
  // it at step 3.
  haveChanges({ update_students: { length: 1 } });
  await expect(refreshOrgAllStudents()).rejects.toMatchObject({ msg: '学员同步失败(3)' });
});

test('letters stay in order over many batches, "#" comes last, and nobody is asked for twice', async () => {
  // Two thirds go under C. The rest begin with a digit and go under "#", until index 1002 brings
  // the first under A. That is in the third batch of 500, so the order can't come from arrival.
  // 1200 students and 3 letters make 1203 entries.
  const many = Array.from({ length: 1200 }, (_, id) =>
    named(id + 1, id % 3 ? `陈${id}` : id < 1000 ? `${id}号` : `艾${id}`),
  );
  havePages(many);
  haveChanges({ update_ts: 5 });
  await refreshOrgAllStudents();
  const { students, letters } = await getStudentsWithStudentIds(many.map(({ id }) => id));
  expect(letters).toEqual(['A', 'C', '#']);
  expect(students.filter((one) => typeof one === 'string')).toEqual(letters);
  expect(students).toHaveLength(1203);
  const again = await getStudentsWithStudentIds([2]);
  // The same object, not an equal one: it came from memory and was not parsed again.
  expect(again.students[1]).toBe(students.find((one) => typeof one === 'object' && one.id === 2));
});

test('a name stands under the letter that the school reads, or else the phone', async () => {
  // The first character can also be read "le", so only `pinyin_name` leads to Y.
  havePages([{ ...named(1, '乐怡'), pinyin_name: 'yue yi' }, named(2, '曾怡')]);
  haveChanges({ update_ts: 5 });
  await refreshOrgAllStudents();
  expect((await getStudentsWithStudentIds([1, 2])).letters).toEqual(['Y', 'Z']);
});

test('a renamed student is found by the new name after the next sync', async () => {
  // `findStudents` looks only at what is held in memory, so this has to come first.
  await prepareStudents();
  const [student] = school.students;
  expect(findStudents('csy')).toContainEqual(expect.objectContaining({ id: student.id }));
  Object.assign(student, { name: '欧阳思远', pinyin_name: "ou'yang siyuan" });
  await prepareStudents();
  expect(findStudents('陈思远')).toEqual([]);
  expect(findStudents('欧阳思远')).toMatchObject([{ id: student.id }]);
});
