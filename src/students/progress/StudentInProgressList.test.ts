/*
 * Follows the list of current students and its tab of former ones through filtering, searching,
 * leaving and coming back. Expected counts are worked out from the test school, while the filters
 * in force are read from the last request for ids, where they travel as JSON. Several tests change
 * the school or a reply halfway, to see that the page asks again and keeps what the user chose.
 */
import { expect, test, vi } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';
import { emit } from '../../app/events';
import { SelectDateModule } from '../../app/NativeUtils/modules';
import { formatTime } from '../../common/CommonUtils/dateTexts';

const IDS = 'GET /students/v2/ids_in_org';
const HISTORY = 'GET /history_students';

/**
 * Counted anew at each call, because a test may change the students in between.
 */
const inProgress = () =>
  school.students.filter((one) => one.org_id === 3 && one.new_status === 'in_progress');

test('filters narrow the list, and coming back from a student keeps them', async () => {
  await openPage('student_in_progress_list');
  await app.sees(`在读学员(${inProgress().length})`);
  await app.tap('筛选');
  await app.tap('考级');
  await app.tap('确定');
  // One tagged student is set apart to lose the tag later: the list first shows others.length + 1,
  // and others.length after that.
  const [student, ...others] = inProgress().filter(({ tags }) => tags?.includes('考级'));
  await app.sees(`在读学员(${others.length + 1})`);

  await app.tap('搜索学员');
  await app.type('搜索学员', student.name);
  await app.tap(student.name);
  // Changed in the school while the student's page is open, so the lower count can only come from
  // asking again on the way back.
  student.tags = [];
  await app.back();
  await app.sees(`在读学员(${others.length})`);
  expect(JSON.parse(app.requests(IDS).at(-1)!.filters as string)).toEqual({ tags: ['考级'] });
});

test('filters can be taken back when nobody has what they ask for any more', async () => {
  const CONDITIONS = 'GET /student_list/filter_conditions';
  const filters = () => JSON.parse(app.requests(IDS).at(-1)!.filters as string);
  let filter_conditions: object = { student_tags: ['考级'], have_pause_student: true };
  app.answer(CONDITIONS, () => ({ filter_conditions }));
  const letThrough = app.hold(CONDITIONS);
  await openPage('student_in_progress_list');
  await app.tap('筛选');
  await app.tap('考级'); // asked for once more, as the first reply is late
  await letThrough();
  await app.tap('未休学');
  await app.tap('确定');
  await expect.poll(filters).toEqual({ tags: ['考级'], pause: 2 });

  // The new conditions have neither the old tag nor the pause choice, yet both filters were in
  // force. The pause filter has to outlast this until it is reset.
  filter_conditions = { student_tags: ['六级'] };
  await app.tap(inProgress().find(({ tags }) => tags?.includes('考级'))!.name);
  await app.sees('详细资料');
  // Stands for a renamed tag. The list rewrites its filters from 考级 to 六级 and leaves pause as it
  // was.
  emit('student_tag_changed', { tag: '考级', now: '六级' });
  await app.back();
  await expect.poll(filters).toEqual({ tags: ['六级'], pause: 2 });
  // The opening and the early tap made two requests. The third brings the conditions that offer
  // 六级.
  await expect.poll(() => app.requests(CONDITIONS)).toHaveLength(3);
  await app.tap('筛选');
  await app.sees('六级');
  await app.tap('重置');
  await app.tap('确定');
  await expect.poll(filters).toEqual({});
});

test('former students stand by month, without the filters of the others', async () => {
  await openPage('student_in_progress_list');
  const all = inProgress().length;
  await app.tap('筛选');
  await app.tap('未绑定');
  await app.tap('确定');
  const count = inProgress().filter((one) => !one.bind_wechat).length;
  await app.tap(`在读学员(${count})`);
  await app.tap('历史学员');
  await app.sees('历史学员(12)');
  // Exactly one request, with paging alone: the filter set on the other tab must not be sent
  // along.
  expect(app.requests(HISTORY)).toEqual([{ pn: 0, cpp: 20 }]);
  // The date picker answers at once with the first of March 2001, in seconds, a month in which
  // nobody left.
  vi.spyOn(SelectDateModule, 'show').mockImplementation((_, answer) =>
    answer(Date.parse('2001-03-01T00:00') / 1000),
  );
  // Finds the latest month in which somebody left, whose header is then tapped. Students who
  // haven't left count as 0.
  const last = Math.max(...school.students.map(({ gone }) => gone?.time ?? 0));
  await app.tap(formatTime(last, 'YYYY年MM月'));
  const [month, none] = [await app.sees('2001年03月'), await app.sees('暂无历史学员')];
  // The month has to stand above the empty text, since its header is the way on to another month.
  expect(none.getBoundingClientRect().top).toBeGreaterThan(month.getBoundingClientRect().top);
  await app.tap('历史学员(12)');
  await app.tap('在读学员');
  await app.sees(`在读学员(${all})`);
});

test('an org without a single student says so', async () => {
  // A reply without student_ids is taken as an empty list, not as a failure.
  app.answer(IDS, () => ({}));
  await openPage('student_in_progress_list');
  await app.sees('没有满足条件的学员');
  await app.sees('在读学员');
  expect(app.count('导出')).toBe(0);
});
