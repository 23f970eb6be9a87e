/*
 * Drives both ways of choosing students through the test app: the `select_student_list` page, and
 * `ChooseStudents` inside the small host `Choosing`. The tests tap and type by visible text, then
 * check callbacks, toasts and recorded requests. The last test steers its host through the module
 * variable `answer` and reads the outcome from `confirmed`.
 */
import { expect, test, vi } from 'vitest';
import { app, logIn, openPage, openScreen, school } from '../../../test/openPage';
import { filterParams } from '../filters/StudentFilterSection';
import { useStudentFilters } from '../filters/useStudentFilters';
import { useOrgStudents } from '../list/useOrgStudents';
import { getOrgStudentIds } from '../StudentApi/lists';
import { ChooseStudents, type Picked } from './ChooseStudents';

const IDS = 'GET /students/v2/ids_in_org';
const SEARCH = 'GET /students/search';

test('one tap picks a student, also one of another campus', async () => {
  const selectStudent = vi.fn();
  await openPage('select_student_list', { selectStudent });
  const away = school.students.find(({ org_id }) => org_id === 4)!;
  await app.tap('搜索学员');
  await app.type('搜索学员', away.name);
  await app.tap('所有校区');
  await app.tap('静安校区');
  await app.windowClosed();
  expect(selectStudent).toHaveBeenCalledWith(expect.objectContaining({ id: away.id }));
  // Only the last search counts, as typing may have sent one before the campus scope was changed.
  expect(app.requests(SEARCH).at(-1)).toMatchObject({ kw: away.name, search_all: 1 });
});

test('several are handed back only when confirmed, those given as they were', async () => {
  const selectStudents = vi.fn();
  const [first] = school.students;
  const students = [{ id: first.id }];
  await openPage('select_student_list', { is_multiple: true, students, selectStudents });
  await app.sees('已选择1个');
  await app.tap('白初晴');
  await app.tap('确 定');
  await app.windowClosed();
  const added = school.students.find(({ name }) => name === '白初晴')!;
  expect(selectStudents).toHaveBeenCalledWith([{ id: first.id }, { id: added.id, name: '白初晴' }]);
  // The caller's own array must not grow when a student is added to the selection.
  expect(students).toHaveLength(1);
});

test('nobody is a choice only where that is allowed', async () => {
  const selectStudents = vi.fn();
  // `is_select_empty` is left out, so confirming with nobody chosen must end in the toast.
  await openPage('select_student_list', { is_multiple: true, selectStudents });
  await app.tap('确 定');
  expect(app.toasts).toEqual(['您还没有选择学员']);
  expect(selectStudents).not.toHaveBeenCalled();
});

test('a letter finds students before the server has answered', async () => {
  await openPage('select_student_list', {});
  await app.tap('搜索学员');
  // Held before typing, so that no answer from the server can supply the row expected below.
  app.hold(SEARCH);
  await app.type('搜索学员', 'chensiyuan');
  expect(app.count('陈思远')).toBeGreaterThan(0);
  expect(app.requests(SEARCH)).toEqual([]);
});

const confirmed: Picked<string>[][] = [];
/**
 * Read by `ask` at the moment of a tap, so the test can change it between two taps.
 */
let answer: string | undefined;
function Choosing() {
  // The filters go into the ids request, which is where the test reads them back.
  const list = useOrgStudents((filters) =>
    getOrgStudentIds({ status: 'in_progress', filters: filterParams(filters) }),
  );
  return (
    <ChooseStudents
      list={list}
      sections={useStudentFilters()}
      ask={async () => answer}
      tell={(picked) => ({ note: `课卡：${picked.answer}` })}
      confirm={(picked) => confirmed.push(picked)}
    />
  );
}

test('each student is asked for, stays chosen under other filters, and can be taken out', async () => {
  logIn();
  await openScreen(Choosing);
  // The filters travel as a JSON string inside the request, hence the parsing.
  const shown = () => JSON.parse(app.requests(IDS).at(-1)!.filters as string);
  // Without an answer the tap must leave the count at 0; the same student is tapped again below
  // with one.
  answer = undefined;
  await app.tap('白初晴');
  await app.sees('已选择0个');
  answer = '年卡';
  await app.tap('白初晴');
  await app.tap('白嘉树');

  await app.tap('筛选');
  // A minimum of 12 over a maximum of 8 is refused with a toast. The reset then clears both, which
  // is why no ages appear in the filters expected later.
  await app.type('最低年龄', '12');
  await app.type('最高年龄', '8');
  await app.tap('确定');
  expect(app.toasts).toEqual(['年龄筛选有误']);
  await app.tap('重置');
  await app.tap('未绑定');
  await app.tap('考级');
  // Set before confirming, so that the request with the new filters is the one that fails.
  app.fail(IDS, '网络繁忙');
  await app.tap('确定');
  await expect.poll(() => app.toasts.at(-1)).toBe('网络繁忙');
  expect(shown()).toEqual({ wechat_bind: 2, tags: ['考级'] });
  await app.sees('白初晴'); // the old rows stand, and so do their filters

  await app.tap('已选择2个');
  await app.sees('课卡：年卡');
  // One of two is taken out, so the sheet stays open and its button confirms the other.
  await app.tap('移除白初晴');
  await app.tap('确 定');
  // Polled, since confirming waits for the sheet's answer and so comes some time after the tap.
  await expect.poll(() => confirmed).toHaveLength(1);
  expect(confirmed[0]).toMatchObject([{ student: { name: '白嘉树' }, answer: '年卡' }]);
});
