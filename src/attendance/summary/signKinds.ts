import type { SignedStudent, SignKind } from '../SignRecordApi';

/** What students are listed for, with the word after their count. */
export const SIGN_KINDS: { id: SignKind; name: string; word: string }[] = [
  { id: 'not_sign', name: '未签到', word: '未签到' },
  { id: 'ask_for_leave', name: '请假', word: '请假' },
  { id: 'absent', name: '旷课', word: '旷课' },
  { id: 'not_tag', name: '未标记', word: '' },
  { id: 'full_attendance', name: '全勤', word: '' },
];

/** "3次旷课" over "应到8次"; for those who were always there only how often. */
export function linesOf(kind: SignKind, { info = {} }: SignedStudent) {
  const { top_count = 0, bottom_count = 0 } = info;
  if (kind === 'full_attendance') return { whole: `${bottom_count}次签到` };
  const word = SIGN_KINDS.find(({ id }) => id === kind)?.word;
  return { missed: `${top_count}次${word}`, due: `应到${bottom_count}次` };
}
