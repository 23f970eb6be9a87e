import { thisMonth } from './PerfFilter';
import type { PerfKey } from './PerfMetric';
import type { PerfQuery } from './TeacherPerformanceApi';

/** What the pages about one teacher are opened with. Without days, this month counts. */
export interface OfTeacher extends Partial<PerfQuery> {
  perf_type?: PerfKey;
  perf_title?: string;
  teacher_id: number;
  teacher_name?: string;
}

export function queryOf({ teacher_id, ...given }: OfTeacher) {
  const month = thisMonth();
  const {
    start_date = month.start_date,
    end_date = month.end_date,
    filter_teacher_type = month.filter_teacher_type,
  } = given;
  return { teacher_id, start_date, end_date, filter_teacher_type };
}
