import { expect, test } from 'vitest';
import { app, logIn, openPage } from '../../../test/openPage';
import { daysIn } from '../frame/DaysFilter';
import { sentDays } from '../frame/range';

const RANKING = 'GET /statics/teacher_performance/consume_amount';
const EXPORT = `${RANKING}/excel`;
const SELF = 'GET /teacher_performance/self';

test('teachers by one metric: a period that failed is neither shown nor exported', async () => {
  // Amounts arrive in hundredths: 128050 is drawn as 1280.5. The row with 0 is there to be tapped,
  // which yields only a toast.
  const row = (id: number, name: string, amount: number) => ({ teacher: { id, name }, amount });
  app.answer(RANKING, () => ({
    consume_amount: [row(1, '周子航', 128_050), row(2, '许安然', 0)],
    view_configs: { show_teacher_type: true },
  }));
  await openPage('teacher_perf_detail', { perf_type: 'consume_amount', perf_title: '课耗金额' });
  await app.sees('老师课耗金额业绩统计');
  await app.sees('1280.5');
  await app.tap('许安然');
  await expect.poll(() => app.toasts).toEqual(['暂无数据']);

  app.fail(RANKING, '网络繁忙');
  await app.tap('上月');
  await expect.poll(() => app.toasts).toContain('网络繁忙');
  await app.tap('导出');
  // Last month failed to load, so the export must still ask for this month, the period whose rows
  // are on screen.
  const asked = { ...sentDays(daysIn('thisMonth')), filter_teacher_type: '' };
  await expect.poll(() => app.requests(EXPORT)).toEqual([asked]);

  await app.tap('全部');
  await app.tap('助教');
  await app.sees('助教');
  expect(app.requests(RANKING).at(-1)).toEqual({ ...asked, filter_teacher_type: 'assistant' });
});

test('from the best of the month to the lessons behind it', async () => {
  await openPage('teacher_perf_not_tab');
  await app.tap('授课节次');
  await app.tap('上月');
  await app.tap('许安然');
  await app.tap('少儿口才表达班');
  await app.sees('许安然老师于“少儿口才表达班”的授课节次明细');
  await app.back();
  await app.sees('授课节次分班统计');
});

test('one sees of oneself what the principal shows, once it has been kept', async () => {
  await openPage('teacher_perf', { setting: true } as never);
  await app.tap('权限设置');
  await app.sees('绩效权限管理');
  const isOn = async (label: string) => (await app.sees(label)).ariaChecked;
  // The first tap fails to be kept, so the switch must still be on; the second goes through and
  // turns it off.
  app.fail('POST /teacher_performance/setting/view_range.json', '网络繁忙');
  await app.tap('授课时长');
  await expect.poll(() => app.toasts).toContain('网络繁忙');
  expect(await isOn('授课时长')).toBe('true');
  await app.tap('授课时长');
  await expect.poll(() => isOn('授课时长')).toBe('false');

  logIn(2);
  await openPage('teacher_perf_self');
  await app.sees('授课节次');
  // Counted only after 授课节次 is seen, as a page not yet drawn would also show none of the others.
  expect(app.count('授课时长') + app.count('课耗金额')).toBe(0);
  expect(app.requests(SELF)).toHaveLength(1);
});
