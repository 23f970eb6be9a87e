import { test } from 'vitest';
import { openPage } from './openPage';

test('a page that is still to be built says so under its title', async () => {
  const app = await openPage('student_detail');
  await app.sees('学员详情');
  await app.sees('此页面尚未完成');
});
