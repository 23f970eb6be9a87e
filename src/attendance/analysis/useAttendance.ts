import { useRef, useState } from 'react';
import { useStable } from '../../app/useStable';
import {
  type Absences,
  type AttendanceMonths,
  type AttendanceRate,
  requestSignAnalysisAttendance,
  requestSignAnalysisBase,
  requestSignAnalysisNotAttendance,
} from '../../students/StudentApi/attendance';

interface Figures {
  rate?: AttendanceRate;
  absences?: Absences;
  months?: AttendanceMonths;
}

/** A student's attendance in a month. Its three parts come each for itself, and one may fail. */
export function useAttendance(student_id: number, start_ts: number) {
  const [month, setMonth] = useState(start_ts);
  const [figures, setFigures] = useState<Figures>({});
  const [isLoading, setLoading] = useState(true);
  const busy = useRef(false);

  const load = useStable(async (start_ts: number) => {
    if (busy.current) return;
    busy.current = true;
    setLoading(true);
    setFigures({});
    const params = { student_id, start_ts };
    const show = (part: Figures) => {
      setMonth(start_ts);
      setFigures((others) => ({ ...others, ...part }));
    };
    await Promise.allSettled([
      requestSignAnalysisBase(params).then((rate) => show({ rate })),
      requestSignAnalysisNotAttendance(params).then((absences) => show({ absences })),
      requestSignAnalysisAttendance(params).then((months) => show({ months })),
    ]);
    busy.current = false;
    setLoading(false);
  });
  return { month, ...figures, isLoading, load };
}
