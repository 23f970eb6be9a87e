/*
 * Checks which actions are offered and in what order, by joining them with spaces.
 */
import { expect, test } from 'vitest';
import type { SignDetail } from '../SignDetail';
import { statusActions } from './statusActions';

/**
 * Also set in rows that expect no custom sign, so they check that the status decides first:
 * 'HasSigned' still gives only 撤销签到.
 */
const custom = { view_config: { show_custom_sign: true } };

test.each<[string, Parameters<typeof statusActions>[0], SignDetail]>([
  ['签到 标记请假 标记旷课', 'NotSigned', {}],
  ['签到 自定义扣课数签到... 取消请假 标记旷课', 'NotSigned', { sign: { tag: '请假' }, ...custom }],
  ['签到 标记请假 取消旷课', 'NotSigned', { sign: { tag: '旷课' } }],
  ['签到 自定义扣课数签到...', 'NotSigned', { sign: { temp_class: {}, tag: '请假' }, ...custom }],
  ['撤销签到', 'HasSigned', custom],
  ['完成补课 自定义扣课数签到...', 'MakeUpNotComplete', custom],
  ['取消完成补课', 'MakeUpHasComplete', custom],
  ['', 'NotMakeUp', custom],
])('%s', (actions, status, detail) => {
  expect(statusActions(status, detail).join(' ')).toBe(actions);
});
