/*
 * Checks how clashes become rows of text, then walks through the two questions on a small screen.
 * The text tests pass bare objects through `told`. The last test taps the button of `Screen`,
 * which runs `accepts` and then `add`, and reads the outcome from `sent` and `ends`; both lists
 * live outside the test and grow with each tap.
 */
import { expect, test } from 'vitest';
import { app, openScreen } from '../../../test/openPage';
import { Text } from '../../app/Text';
import type { LessonConflict } from '../LessonConflict';
import { conflictTexts } from './conflictTexts';
import { useJoining } from './useJoining';

/**
 * A time without a zone is read as local time; the division turns milliseconds into seconds.
 */
const at = (time: string) => Date.parse(time) / 1000;
const lesson = {
  class: { name: '素描班' },
  start_time: at('2026-09-20T09:00'),
  end_time: at('2026-09-20T10:30'),
};
const told = (...conflicts: object[]) => conflictTexts(conflicts as LessonConflict[]);

// Each entry lacks something else: anybody in the list, the lesson, the rule, a known type, a type
// at all.
test('only clashes that can be told count', () => {
  expect(
    told(
      { type: 'student', lesson, students: [] },
      { type: 'teacher', teachers: [{ name: '周' }] },
      { type: 'lesson_recurrence' },
      { type: 'venue', lesson },
      { lesson },
    ),
  ).toEqual([]);
  expect(conflictTexts()).toEqual([]);
});

test('a clash names its class, its day and whom it concerns', () => {
  const students = [{ name: '陈思远' }, { name: '何沐阳' }];
  const [student, plain, timeless] = told(
    { type: 'student', lesson, students },
    { type: 'lesson', lesson },
    { type: 'lesson', lesson: { class: { name: '素描班' } } },
  );
  expect(student).toMatchObject({
    title: '素描班',
    time: '2026年09月20日（周日）09:00-10:30',
    reason: '学员时间冲突(陈思远、何沐阳)',
  });
  expect(plain.reason).toBe('');
  expect(timeless.time).toBe('');
});

// Days count from Monday as 0, so 0 and 6 give 周一 and 周日, while 9 names no day and is left out.
test.each([
  [{ freq: 'WEEKLY', interval: 2, byweekday: [0, 6, 9] }, '每2周的 周一、周日 09:00-10:30'],
  [{ freq: 'WEEKLY', interval: 3 }, '每周的 09:00-10:30'],
  [{ freq: 'DAILY', interval: 2 }, '隔天的 09:00-10:30'],
])('a repeated lesson is told by its rule: %o', (rule, time) => {
  const times = { dtstart: lesson.start_time, lesson_et: lesson.end_time };
  const [row] = told({ type: 'lesson_recurrence', lesson_recurrence: { ...rule, ...times } });
  expect(row).toMatchObject({ time, reason: '班级时间冲突' });
});

const sent: object[] = [];
const ends: string[] = [];
function Screen() {
  const { accepts, add } = useJoining();
  const join = async () => {
    const conflicts = [{ type: 'lesson', lesson }] as LessonConflict[];
    if (!(await accepts({ conflicts }))) return ends.push('clash');
    const added = await add(async (more) => {
      sent.push(more);
      return more.confirm_add ? {} : { need_more_info: { title: '人数超出上限' } };
    });
    ends.push(added ? 'added' : 'given up');
  };
  return <Text onPress={join}>报名</Text>;
}

test('who sees a clash and a question can give up at either, or go on', async () => {
  await openScreen(Screen);
  await app.tap('报名');
  await app.tap('返回修改');
  await expect.poll(() => ends).toEqual(['clash']);
  for (const last of ['返回修改', '继续加入']) {
    await app.tap('报名');
    await app.tap('仍然提交');
    await app.sees('人数超出上限');
    await app.tap(last);
  }
  await expect.poll(() => ends).toEqual(['clash', 'given up', 'added']);
  // Three taps on 报名 make three sends: the first tap stops at the clash and sends nothing, the
  // second sends once and gives up, the third sends, is asked, and sends again with the
  // confirmation.
  expect(sent).toEqual([{}, {}, { confirm_add: true }]);
});
