/*
 * Opens the timetable switcher for org 3 and checks what it answers for another campus and for the
 * present one.
 */
import { expect, test } from 'vitest';
import { app } from '../../test/openPage';
import { tryModal } from '../../test/tryModal';
import { SelChangeOrgTimetableModal } from './SelChangeOrgTimetableModal';

test('another campus of the group is switched to; the present one changes nothing', async () => {
  const answers = await tryModal(SelChangeOrgTimetableModal, { org_id: 3 });
  await app.sees('切换机构课表');
  await app.misses('小山丘艺术中心');
  await app.tap('青屿·静安校区');
  await expect.poll(() => answers).toMatchObject([{ id: 4 }]);
  await app.misses('切换机构课表');
  await app.tap('打开');
  await app.tap('青屿·徐汇校区');
  // The length is awaited first, because `answers[1]` is undefined before the second answer has
  // come, too.
  await expect.poll(() => answers).toHaveLength(2);
  expect(answers[1]).toBeUndefined();
});
