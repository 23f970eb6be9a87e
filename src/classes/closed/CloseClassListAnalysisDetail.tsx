import { GroupAnalysis } from '../../analysis/GroupAnalysis';
import type { Period } from '../../analysis/GroupCount';
import { getCloseClassAnalysisByMonth } from '../ClassApi';

const WAYS = [
  { id: 'teacher', name: '按班级老师' },
  { id: 'course', name: '按课程' },
] as const;

/** How many classes were closed in a time, by teacher or by course. */
export default function CloseClassListAnalysisDetail(period: Partial<Period>) {
  return (
    <GroupAnalysis
      {...period}
      heading="完结班级分组分析"
      ways={WAYS}
      load={getCloseClassAnalysisByMonth}
      columns={{ 完结班级数: ({ closed_count }) => closed_count }}
    />
  );
}
