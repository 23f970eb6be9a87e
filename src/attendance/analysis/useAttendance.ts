/*
 * Loads the three parts of a student's attendance in one month and keeps them as state for a page.
 * A load clears the old figures, sends three requests at once and merges each answer as it
 * arrives. While one load runs, further calls are dropped.
 */
import { useRef, useState } from 'react';
import type { ApiError } from '../../app/api';
import { useStable } from '../../app/useStable';
import { tellOnce } from '../../common/load/tellOnce';
import {
  type AttendanceMonths,
  type AttendanceRate,
  requestSignAnalysisAttendance,
  requestSignAnalysisBase,
  requestSignAnalysisNotAttendance,
  type StudentAbsences,
} from '../../students/StudentApi/attendance';

/**
 * A part stays undefined until its request succeeds, so a reader has to check each one.
 */
interface Figures {
  rate?: AttendanceRate;
  absences?: StudentAbsences;
  months?: AttendanceMonths;
}

/** A student's attendance in a month. Its three parts come each for itself, and one may fail. */
export function useAttendance(student_id: number, start_ts: number) {
  const [month, setMonth] = useState(start_ts);
  const [figures, setFigures] = useState<Figures>({});
  /** Nothing came, and why. */
  const [error, setError] = useState<ApiError>();
  /** The month that was asked for last: a failure leaves the one before on screen. */
  const asked = useRef(start_ts);
  // True from the start, though nothing loads by itself: the caller has to call load.
  const [isLoading, setLoading] = useState(true);
  // A ref changes at once, whereas isLoading would still be false for a second call before the
  // next render.
  const busy = useRef(false);

  const load = useStable(async (start_ts: number = asked.current) => {
    if (busy.current) return;
    busy.current = true;
    asked.current = start_ts;
    setError(undefined);
    setLoading(true);
    setFigures({});
    const params = { student_id, start_ts };
    // The answers come in any order, so each is added to the latest state and not to the one seen
    // when the load began.
    const show = (part: Figures) => {
      setMonth(start_ts);
      setFigures((others) => ({ ...others, ...part }));
    };
    // allSettled waits for all three and doesn't reject, so busy and isLoading are released after
    // failures as well.
    const parts = await Promise.allSettled(
      tellOnce([
        requestSignAnalysisBase(params).then((rate) => show({ rate })),
        requestSignAnalysisNotAttendance(params).then((absences) => show({ absences })),
        requestSignAnalysisAttendance(params).then((months) => show({ months })),
      ]),
    );
    busy.current = false;
    const failures = parts.filter(({ status }) => status === 'rejected') as PromiseRejectedResult[];
    if (failures.length === parts.length) setError(failures[0].reason);
    setLoading(false);
  });
  return { month, ...figures, error, isLoading, load };
}
