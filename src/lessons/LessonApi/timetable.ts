import { get } from '../../app/api';
import type { JoinedIds } from '../../common/JoinedIds';
import type { Lesson } from '../Lesson';

/** What a lesson is looked for: each kind has a calendar and day lists of its own. */
export type LessonKind = keyof typeof PATHS;

const PATHS = {
  lessons: { timetable: '/timetable_simple', day: '/lessons_by_day' },
  trial_lesson: {
    timetable: '/trial_lessons/timetable_simple',
    day: '/trial_lessons/lessons_for_follow/by_day',
  },
  temp_shift_lesson: {
    timetable: '/temp_shift/timetable_simple',
    day: '/temp_shift/lessons/by_day',
  },
  make_up_lesson: {
    timetable: '/makeups/timetable_simple',
    day: '/makeups/lessons_for_follow/by_day',
  },
  assignments: {
    timetable: '/assignments/timetable_simple',
    day: '/assignments/lessons_for_create/by_day',
  },
};

interface Wanted {
  /** For "lessons": only those of these teachers. */
  teacher_ids?: JoinedIds;
  /** For "temp_shift_lesson": the lesson that the student leaves. */
  lesson_id?: number;
  /** For "make_up_lesson": the lessons that were missed. */
  to_makeup_lesson_ids?: JoinedIds;
  /** Another campus; "trial_lesson" has its own name for it. */
  org_id?: number;
  dest_org_id?: number;
}

/** Days are "YYYY-MM-DD", the last one included. */
interface Period {
  start_date: string;
  end_date: string;
}

export const requestLessonTimetable = (params: Period & Wanted, kind: LessonKind) =>
  get<{ timetable?: { date?: string; have_lesson?: boolean }[] }>(PATHS[kind].timetable, params);

export interface LessonsOfDay {
  lessons?: Lesson[];
  view_configs?: {
    /** The lessons can be narrowed down to some teachers. */
    teacher_filter_enable?: boolean;
    /** Lessons of other campuses can be picked. */
    show_switch_org?: boolean;
  };

  /** For "lessons": empty when there is nothing to sum up. */
  sign_statistic_desc?: string;
  should_sign_count?: number;
  all_no_tag_count?: number;
  all_ask_for_leave_tag_count?: number;
  all_absent_tag_count?: number;
}
export const requestLessonsByDay = (
  params: Wanted & {
    date: string;
    /** For "make_up_lesson": who missed them. */
    student_ids?: JoinedIds;
  },
  kind: LessonKind,
) => get<LessonsOfDay>(PATHS[kind].day, params);

/** A lesson as a block of a timetable. */
export interface LessonBlock
  extends Pick<
    Lesson,
    'id' | 'start_time' | 'start_time_str' | 'end_time_str' | 'suspended' | 'teacher_name'
  > {
  class_name: string;
  color: string;
}
export const getLessonByPeriod = (params: Period & Pick<Wanted, 'teacher_ids'>) =>
  get<{ lessons?: LessonBlock[]; view_configs?: { teacher_filter_enable?: boolean } }>(
    'lessons_by_period',
    params,
  );
