/*
 * Shows either new pauses or returns from a pause, chosen by one flag that defaults to pauses. The
 * flag picks the texts and columns and also goes into the request, so what is asked for and what
 * is shown can't drift apart.
 */
import { GroupAnalysis } from '../../analysis/GroupAnalysis';
import type { Period } from '../../analysis/GroupCount';
import { type PauseCount, requestAddPauseOrCancelPauseStudentAnalysis } from '../PauseApi';

const WAYS = [
  { id: 'class_teacher', name: '按班级老师' },
  { id: 'subset_students', name: '按学管师' },
] as const;

/**
 * PAUSES and RESUMES need the same keys, since one or the other is spread whole into
 * GroupAnalysis.
 */
const PAUSES = {
  title: '新增休学',
  heading: '新增休学分组统计',
  columns: { 新增休学人次: ({ pause_count }: PauseCount) => pause_count },
};
const RESUMES = {
  title: '复课分析',
  heading: '新增复课分组统计',
  columns: { 新增复课人次: ({ cancel_pause_count }: PauseCount) => cancel_pause_count },
};

interface Props extends Partial<Period> {
  /** Who came back, instead of who began to pause. */
  is_cancel_pause_record?: boolean;
}

/** How many students began to pause in a time, or came back. */
export default function StudentPauseOrCancelPauseAnalysisDetail({
  is_cancel_pause_record: resumes = false,
  ...period
}: Props) {
  // GroupAnalysis hands over the grouping and the period separately; the request wants them merged
  // into one object.
  return (
    <GroupAnalysis
      {...period}
      {...(resumes ? RESUMES : PAUSES)}
      ways={WAYS}
      load={(group_by, span) =>
        requestAddPauseOrCancelPauseStudentAnalysis(resumes, { ...span, group_by })
      }
    />
  );
}
