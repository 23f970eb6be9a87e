/*
 * Renders `Page` with titles and actions of different lengths and measures their boxes: the title
 * may not overlap its neighbours, nor sit off-centre while room is left.
 */
import { expect, test } from 'vitest';
import { app, openScreen } from '../../test/openPage';
import { HeaderButton } from '../common/controls/HeaderButton';
import { Page } from './Page';

const boxOf = async (text: string) => (await app.sees(text)).getBoundingClientRect();

test.each([
  ['教室', '教学点管理'],
  ['Classrooms of the campus', 'Learning Stations'],
  ['青屿艺术教育上海大区徐汇校区第二教学楼', '保存'],
])('the title "%s" is centred as far as "%s" lets it', async (title, action) => {
  await openScreen(() => (
    <Page title={title} right={<HeaderButton title={action} onPress={() => {}} />} />
  ));
  const [{ left, right }, back, button] = await Promise.all([title, '返回', action].map(boxOf));
  expect(left).toBeGreaterThanOrEqual(back.right);
  expect(right).toBeLessThan(button.left);
  const middle = innerWidth / 2;
  // In a window 390 wide, a title from 100 to 289 has its middle at 194.5, within 1 of 195, and
  // passes.
  const isCentred = Math.abs((left + right) / 2 - middle) < 1;
  expect(isCentred || button.left - right < 30).toBe(true); // its pill is wider than its text
});
