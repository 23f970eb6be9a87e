import type { SignedStudent, SignKind } from '../SignRecordApi';

/** What students are listed for, with the word after their count. */
export const SIGN_KINDS: Record<SignKind, { name: string; word: string }> = {
  not_sign: { name: '未签到', word: '未签到' },
  ask_for_leave: { name: '请假', word: '请假' },
  absent: { name: '旷课', word: '旷课' },
  not_tag: { name: '未标记', word: '' },
  full_attendance: { name: '全勤', word: '' },
};
export const signKinds = Object.keys(SIGN_KINDS) as SignKind[];

/** "3次旷课" over "应到8次"; for those who were always there only how often. */
export function linesOf(kind: SignKind, { info = {} }: SignedStudent) {
  const { top_count = 0, bottom_count = 0 } = info;
  if (kind === 'full_attendance') return { whole: `${bottom_count}次签到` };
  return { missed: `${top_count}次${SIGN_KINDS[kind].word}`, due: `应到${bottom_count}次` };
}
