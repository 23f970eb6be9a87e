/*
 * Tests the scoring page in both of its modes, starting from a level rule that isn't among the
 * org's lists. The first test listens to the emitted event, the second looks at the request and at
 * what the school has stored.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';
import { listen } from '../../app/events';
import type { HomeworkScoreRule } from '../HomeworkScoreRule';

/**
 * As no list of the org has this range, the page shows the levels joined, "棒好", in place of a
 * list's name.
 */
const own: HomeworkScoreRule = {
  score_type: 'level',
  level_range: ['棒', '好'],
  desc: '等级（自己的）',
};

test('a look changes nothing; a choice goes back to the form', async () => {
  const heard: HomeworkScoreRule[] = [];
  const { remove } = listen('homework_score_setting_change', (rule) => heard.push(rule));
  const [{ id: class_id }] = school.classes;
  await openPage('homework_score_setting', {
    from: 'assignment_edit',
    class_id,
    homework_score_setting: own,
  });
  await app.sees('棒好');
  // Opening must emit nothing, or the form would count as changed by a mere look.
  expect(heard).toEqual([]);
  await app.tap('评分方式');
  await app.tap('星级');
  await app.tap('满星数量');
  await app.tap('三星');
  // Switches scoring off, which is heard as the empty rule at the end of the list.
  await app.tap('作业评分');
  expect(heard).toEqual([
    { score_type: 'star', full_score: 5, desc: '星级（五星）' },
    { score_type: 'star', full_score: 3, desc: '星级（三星）' },
    {},
  ]);
  remove();
});

test('a class keeps levels that the org no longer knows, until others are chosen', async () => {
  const of = school.classes.find(({ org_id }) => org_id === 3)!;
  of.scoring = own;
  const open = () =>
    openPage('homework_score_setting', {
      from: 'class_detail',
      class_id: of.id,
      homework_score_setting: own,
    });
  await open();
  await app.sees('棒好');
  await app.tap('保存');
  // Polls because the tap doesn't wait for the request to go out.
  await expect
    .poll(() => app.requests('POST /classes/homework_score_setting/update.json'))
    .toHaveLength(1);
  expect(of.scoring).toMatchObject({ level_range: ['棒', '好'] });
});
