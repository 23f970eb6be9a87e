/*
 * Opens the tab with English as the stored language and checks the summary, the ring's caption and
 * a weekday.
 */
import { beforeAll, test } from 'vitest';
import { tell } from '../../../shell/modules/tell';
import { app } from '../../../test/openPage';
import { openTab } from '../../../test/openTab';

beforeAll(() => localStorage.setItem('tovrel:language', 'en')); // read once, when the app loads

test('the roll call is told in English', async () => {
  await openTab('signs');
  await app.sees('101 Total,3 Ask For Leave,1 Absent,77 Untagged');
  await app.sees('Checked In');
  await app.sees('Sun');

  // A total without any marks reads as full attendance, and a reply without lessons as an empty
  // day.
  app.answer('GET /lessons_by_day', () => ({ sign_statistic_desc: '签到', should_sign_count: 9 }));
  tell('viewWillAppear_signs');
  await app.sees('9 Total,Full attendance🌞');
  await app.sees('There are no scheduled classes');
});
