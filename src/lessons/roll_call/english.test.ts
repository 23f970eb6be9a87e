import { beforeAll, test } from 'vitest';
import { tell } from '../../../shell/modules/tell';
import { app } from '../../../test/openPage';
import { openTab } from '../../../test/openTab';

beforeAll(() => localStorage.setItem('tovrel:language', 'en')); // read once, when the app loads

test('the roll call is told in English', async () => {
  await openTab('signs');
  await app.sees('Checked In');
  await app.sees('Sun');

  const day = { sign_statistic_desc: '签到', should_sign_count: 9 };
  const marks = { all_ask_for_leave_tag_count: 3, all_absent_tag_count: 1, all_no_tag_count: 2 };
  app.answer('GET /lessons_by_day', () => ({ ...day, ...marks }));
  tell('viewWillAppear_signs');
  await app.sees('9 Total,3 Ask For Leave,1 Absent,2 Untagged');
  app.answer('GET /lessons_by_day', () => day);
  tell('viewWillAppear_signs');
  await app.sees('9 Total,Full attendance🌞');
  await app.sees('There are no scheduled classes');
});
