import type { Act } from '../books/Books';
import type {
  CardRecord,
  ClassRecord,
  LessonRecord,
  PlaceAside,
  StudentRecord,
  Teaching,
} from '../School';

/**
 * How lessons come about, and who is in them when. Numbers and roll calls follow from these
 * records: after each change `settle` puts the lessons of a class in line with them.
 */
export interface Timetable {
  /** How lessons repeat that can still change; what was taught is history, and has no rule. */
  rules: RuleRecord[];
  /** All steps into classes and out of them, in the order they were recorded. */
  moves: Move[];
  pauses: PauseRecord[];
  /** "YYYY-MM-DD": the days that a rule can leave out. */
  holidays: string[];
}

/** In Unix seconds. */
export interface Span {
  start_time: number;
  end_time: number;
}

/** The span is that of the first lesson. Without a count and a last day it never ends. */
export interface Pattern extends Span {
  freq: 'DAILY' | 'WEEKLY';
  /** 2 is every other day or week. */
  interval: 1 | 2;
  /** For weeks; 0 is Monday. */
  byweekday?: number[];
  repeat_count?: number;
  /** Unix seconds: any time of the last day. */
  until?: number;
  avoid_holidays?: boolean;
}

export interface RuleRecord extends Pattern, Teaching {
  id: number;
  class: ClassRecord;
  /** "YYYY-MM-DD": so far it was planned, if it never ends. */
  planned_until: string;
  /** Days that it leaves out, as it does holidays: a lesson was moved there, or the later ones were put off. */
  left_out?: string[];
  /** Lessons on days that it had before it was changed. */
  set_aside?: LessonRecord[];
  /** Days whose lesson somebody had deleted by then: it doesn't come back with them. */
  deleted?: string[];
}

/** A student's time in a class. Whoever comes back begins another one. */
export interface ClassMember {
  /** That of the step it began with. */
  id: number;
  class: ClassRecord;
  student: StudentRecord;
  /** What the lessons to come are paid with. */
  card?: CardRecord;
  joined: Move;
  left?: Move;
}

/** A step into a class or out of it. Its `time` tells when it was recorded. */
export interface Move extends Act {
  id: number;
  member: ClassMember;
  /** Unix seconds: from here on it counts. */
  from: number;
  /** The membership on the other side, when a student changed classes. */
  other?: ClassMember;
}

/** A place that a dismissal took. */
export interface LostPlace {
  member: ClassMember;
  /** When the student was to leave anyway. */
  until?: number;
  /** How they left instead; whoever was still to join has never been there. */
  exit?: Move;
}

/** A student stays away from all classes, from `time` on, but keeps the place in them. */
export interface PauseRecord extends Act {
  id: number;
  student: StudentRecord;
  /** Where the student was when it began: that campus counts it, whoever moves later. */
  campus_id: number;
  /** Unix seconds: when the student comes back without being asked for. */
  until?: number;
  /** Somebody brought the student back before that. */
  resumed?: Act;
  /** Where the student was to come as a guest meanwhile. */
  excused?: PlaceAside[];
}
