/*
 * Works out from the sign status which actions are offered, and in what order. The names are also
 * the keys of the handler table in useStatusActions, so a name added here needs a handler there.
 */
import { type Mark, marks } from '../../lessons/marks';
import type { SignDetail } from '../SignDetail';
import type { SignStatus } from '../signStatus';

export type StatusAction =
  | '签到'
  | '撤销签到'
  | '完成补课'
  | '取消完成补课'
  | '自定义扣课数签到...'
  | `${'标记' | '取消'}${Mark}`;

/** How a student's state in a lesson can be changed. */
export function statusActions(status: SignStatus, detail: SignDetail): StatusAction[] {
  const { sign = {}, view_config } = detail;
  const custom: StatusAction[] = view_config?.show_custom_sign ? ['自定义扣课数签到...'] : [];
  switch (status) {
    case 'HasSigned':
      return ['撤销签到'];
    case 'MakeUpHasComplete':
      return ['取消完成补课'];
    case 'MakeUpNotComplete':
      return ['完成补课', ...custom];
    case 'NotSigned':
      // A student with a `temp_class` gets no marks, even when tagged.
      if (sign.temp_class) return ['签到', ...custom];
      // A mark that is set can be taken back and the other one set: the tag 请假 gives 取消请假 and
      // 标记旷课.
      return [
        '签到',
        ...custom,
        ...marks.map((mark) =>
          sign.tag === mark ? (`取消${mark}` as const) : (`标记${mark}` as const),
        ),
      ];
    default:
      return [];
  }
}
