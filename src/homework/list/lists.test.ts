/*
 * Runs the homework lists as pages against a sample school and checks what a teacher sees as well
 * as which requests go out. `setHomework` adds an assignment to the school before a page is
 * opened; the tests then tap, type and scroll through `app`.
 */
import { expect, test } from 'vitest';
import { addAssignment } from '../../../school/homework/setting';
import { lessonOn } from '../../../school/sample/stories';
import { app, openPage, school } from '../../../test/openPage';
import { dayjs } from '../../common/CommonUtils/dayjs';

/**
 * The request behind the day by day list, used to look up what was sent.
 */
const TASKS = 'GET /assignments/instance_list';

function setHomework(name: string, title: string, more = {}) {
  const { class: of, org_id } = lessonOn(school, 0, name);
  const [by] = of.teachers;
  // One minute ago in whole seconds, so the homework has already been set when the page loads.
  const time = Math.floor(Date.now() / 1000) - 60;
  // `more` is spread last and can therefore replace any field before it, such as `targets`.
  return addAssignment(school, {
    ...{ org_id, title, by, time, content: '', attachments: [], submit_online: true },
    ...{ assignment_type: 'normal', targets: [{ class: of }], ...more },
  });
}

test('tasks stand day by day, and are narrowed to a teacher, classes or days', async () => {
  setHomework('围棋入门班', '十道死活题');
  await openPage('assignments_new', {});
  await app.sees('十道死活题');
  await app.tap('老师');
  await app.tap('宋雨薇');
  await app.misses('十道死活题');
  await app.tap('日期');
  await app.tap('昨天');
  await app.misses('给城堡画一片夜空');
  await app.sees('每天画一样会动的东西 第4天');
  // Start and end are the same second, because both days count and yesterday is a single day.
  const yesterday = dayjs().startOf('day').subtract(1, 'day').unix();
  expect(app.requests(TASKS).at(-1)).toMatchObject({
    start_time: yesterday,
    end_time: yesterday,
    teacher_id: expect.any(Number),
  });
  // This takes back the date alone; the teacher stays chosen until the reset below, which brings
  // the first homework back.
  await app.tap('清除日期');
  await app.sees('给城堡画一片夜空');
  await app.tap('重置');
  await app.sees('十道死活题');
  await app.misses('重置');
});

test('what nobody has been told of yet stands above the days, and pages follow one another', async () => {
  const { start_time } = lessonOn(school, 1, 'Python编程入门1班');
  const lesson = lessonOn(school, 1, 'Python编程入门1班');
  setHomework('围棋入门班', '课后棋谱', { targets: [{ class: lesson.class, lesson }] });
  // Counts from 30 down to 1 and stops at 0, which gives enough rows for more than one page.
  for (let count = 30; count; count--) setHomework('围棋入门班', `第${count}题`);
  await openPage('assignments_new', {});
  await app.sees('课后棋谱');
  await app.sees(dayjs.unix(lesson.end_time).format('M月D日HH:mm发送'));
  expect(lesson.start_time).toBe(start_time);
  await app.scrollTo('每天画一样会动的东西 第1天');
  // A second request shows that scrolling has fetched a further page.
  expect(app.requests(TASKS).length).toBeGreaterThan(1);
});

test('the whole list tells how far each assignment is, and finds one', async () => {
  await openPage('assignments', {});
  await app.sees('给城堡画一片夜空');
  await app.sees('/7天');
  await app.tap('搜索作业');
  await app.type('搜索作业', '写生');
  await app.sees('七日写生打卡');
  await app.misses('给城堡画一片夜空');
});
