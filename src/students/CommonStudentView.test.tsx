/*
 * Checks how a student's age is put into words, and that a row shows the known details and leaves
 * no trace of the others.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { app, openScreen } from '../../test/openPage';
import { ageText } from './ageText';

afterEach(() => void vi.useRealTimers());

test.each([
  ['2026-09-19', '0天'],
  ['2026-09-02', '17天'],
  ['2026-08-19', '1月'],
  ['2026-08-20', '30天'],
  ['2025-10-01', '11月'],
  ['2025-09-19', '1岁'],
  ['2020-06-19', '6岁3月'],
  ['2026-09-20', '8岁'], // not born yet: what else is known
  ['', '8岁'],
])('born on "%s", a student is %s old', (birthday, text) => {
  // Ages depend on today, so the clock is fixed. From 20 August to 19 September are 30 days but no
  // full month, while 19 August makes exactly one.
  vi.useFakeTimers({ now: new Date('2026-09-19T10:00:00') });
  expect(ageText({ birthday, age: 8, age_desc: '上小学' })).toBe(text);
});

test('without a birthday and an age, the server says how old a student is', () => {
  expect(ageText({ birthday: '', age: 0, age_desc: '上小学' })).toBe('上小学');
  expect(ageText({})).toBe('');
});

test('a row shows what is known of a student, and no more', async () => {
  const { CommonStudentView } = await import('./CommonStudentView');
  const known = { school: '实验小学', tags: ['老生', '考级'], org_name: '静安校区', age: 8 };
  await openScreen(() => (
    <>
      <CommonStudentView student={{ name: '陈\n思远', new_status: 'suspect', ...known }} />
      <CommonStudentView student={{ name: '何沐阳', new_status: 'in_progress' }} />
      <CommonStudentView />
    </>
  ));
  await app.sees('陈 思远');
  for (const text of ['8岁', '潜在', '静安校区', '实验小学 老生 考级']) await app.sees(text);
  // Climbs from the name over its line to the column of texts; a stray age, tag or second line
  // would show up in its text.
  const row = (await app.sees('何沐阳')).parentElement!.parentElement!;
  expect(row.textContent).toBe('何沐阳');
});
