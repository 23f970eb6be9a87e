import type { LocalOrg } from '../src/app/Org';
import type { CardType } from '../src/cards/CardType';
import type { CardTypeLimits } from '../src/cards/CardTypeApi';
import type { StudentCard } from '../src/cards/StudentCard';
import type { SchoolClass } from '../src/classes/SchoolClass';
import type { CardDeductions } from '../src/common/CardCategory';
import type { HomeworkScoreRule } from '../src/homework/HomeworkScoreRule';
import type { LeaveRequest } from '../src/lessons/LeaveRequest';
import type { Lesson } from '../src/lessons/Lesson';
import type { LessonStudent } from '../src/lessons/LessonStudent';
import type { StaffMember } from '../src/org/StaffMember';
import type { Classroom } from '../src/resources/Classroom';
import type { Course } from '../src/resources/Course';
import type { LearningStation } from '../src/resources/LearningStation';
import type { AppointmentRules } from '../src/scheduling/booking/AppointmentRules';
import type { Student } from '../src/students/Student';
import type { Act, Books, CardEntry } from './books/Books';
import type { ClassMember, LostPlace, RuleRecord, Timetable } from './timetable/Timetable';

/**
 * Everything the sample school knows, as plain records that anybody may change. They hold one
 * another as objects: a class that gets a new name has it in all its lessons. Here stands what many
 * topics share; each topic's own stands in its file.
 */
export interface School extends Books, Timetable {
  people: Person[];
  orgs: Org[];
  staff: Staff[];
  courses: Owned<Course>[];
  stations: Owned<LearningStation>[];
  classrooms: Room[];
  cardTypes: CardTypeRecord[];
  students: StudentRecord[];
  cards: CardRecord[];
  classes: ClassRecord[];
  /** In the order they begin. */
  lessons: LessonRecord[];
  makeups: MakeupRecord[];
  shifts: ShiftRecord[];
  leaveRequests: LeaveRecord[];

  /** How far each kind of record has counted. */
  last_ids: { [kind in keyof School]?: number };
  /** Login tokens, with the id of the person that each belongs to. */
  logins: Map<string, number>;
}

type Owned<Row> = Row & { org_id: number };

/** Somebody with a login. */
export interface Person {
  id: number;
  mobile: string;
  name: string;
  avatar_uri: string;
  /** The WeChat account that can log in as them. */
  wechat?: string;
}

export interface Org
  extends Pick<
    LocalOrg,
    'id' | 'name' | 'type' | 'logo' | 'logo_uri' | 'func' | 'share_staff' | 'sales_statistics_type'
  > {
  /** How payers can pay besides into the school's own accounts: by code, from afar, at its terminal. */
  pay_ways?: ('merchant' | 'wechat' | 'pos')[];
  /** What staff enter by hand counts on days that they choose. */
  advanced_finance?: boolean;
  /** The headquarters or region above it. */
  parent_id?: number;
  /** Campuses that were under it once: what they earned still counts here. */
  dissolved?: Org[];
  tel?: string;
  address?: string;
  /** Parents may buy goods of which none are left. */
  sells_without_stock?: boolean;
  /** Students join classes without a card. */
  no_card_before_class?: boolean;
}

/** A person's place in an org. */
export interface Staff extends StaffMember {
  org_id: number;
  roles: string[];
}

export interface CardTypeRecord extends Owned<CardType>, CardTypeLimits {
  /** What parents may change to when they renew. */
  upgrade_ids?: number[];
}

export interface Room extends Owned<Classroom> {
  /** A venue, not a classroom. */
  court?: boolean;
}

/** Whether a student pauses, `pauseOf` tells. */
export interface StudentRecord extends Omit<Student, 'pause' | 'server'> {
  org_id: number;
  /** Who looks after the student. */
  server?: Staff;
  /** As the roll call sorts it: "chen si yuan". */
  pinyin_name: string;
  /** How the student heard of the school. */
  channel_name?: string;
  /** What else the org records, by `refer_key`; of choices, the ids of the options. */
  more?: Record<string, unknown>;
  /** The photo to recognise them by. */
  face_photo?: string;
  /** When that was taken, in Unix seconds. */
  face_time?: number;
  /** When they became a student of today, if that is known. */
  since?: number;
  /** When and by whom a former student was let go. */
  gone?: Act;
  /** Their data was deleted, though it can be brought back. */
  erased?: boolean;
  /** What they were before they became a student of today. */
  before?: Pick<StudentRecord, 'new_status' | 'since' | 'gone'>;
}

export interface CardRecord extends Pick<StudentCard, 'id' | 'status'> {
  org_id: number;
  student: StudentRecord;
  card_type: CardTypeRecord;
  /** Whatever has come on it or gone. */
  entries: CardEntry[];
  /** Nobody wants to be told that it runs out. */
  unreminded?: boolean;
  /** The places in classes that ended with it. */
  places?: LostPlace[];
}

/** Who teaches lessons, where, and what they take off a card. */
export interface Teaching {
  classroom?: Room;
  teachers: Staff[];
  assistants: Staff[];
  support_card_categories?: CardDeductions;
}

export interface ClassRecord
  extends Teaching,
    Pick<
      SchoolClass,
      | 'id'
      | 'name'
      | 'type'
      | 'max_student_count'
      | 'appointment_enable'
      | 'closed'
      | 'close_time'
      | 'note'
    > {
  org_id: number;
  course?: Course;
  /** When and by whom, if that is known. */
  created?: Act;
  /** Also those to come and those who have left: `membersOf` tells who is in it. */
  members: ClassMember[];
  /** Days on which its lessons are numbered from 1 again. */
  lesson_reset_times?: { id: number; reset_time: number }[];
  close_op_user?: Staff;
  /** How its homework is scored, unless an assignment says otherwise. */
  scoring?: HomeworkScoreRule;
  /** Only who holds one of these can book its lessons; without any, every card will do. */
  usable_card_types?: CardType[];
  /** Bookings take one of these. */
  distributable_courts?: Room[];
  /** What was still to come when the class was closed. */
  set_aside?: LessonRecord[];
}

export interface LessonRecord
  extends Teaching,
    Pick<
      Lesson,
      | 'id'
      | 'type'
      | 'lesson_no'
      | 'topic'
      | 'start_time'
      | 'end_time'
      | 'suspended'
      | 'suspended_reason'
      | 'meeting_link'
    > {
  org_id: number;
  class: ClassRecord;
  /** Students book it. How far that is, `bookingStateOf` tells. */
  bookable?: boolean;
  /** The rules that it had locked by when they were changed. */
  locked_by?: AppointmentRules;
  /** What it repeats by, and the day that it has from there: it may have been moved since. */
  rule?: RuleRecord;
  rule_day?: string;
  /** What it has repeated by until that was changed. */
  former_rule_id?: number;
  students: RollCallEntry[];
  /** Who was taken off the roll call by hand. */
  removed: (PlaceAside & { time: number; desc: string; note?: string })[];
  /** Why it takes place after all, if it was suspended. */
  resumed_reason?: string;
  /** It isn't in the timetable, as nobody was left to come. */
  lacks_guests?: boolean;
  /** Who isn't expected at the moment, with what stood there: they may come back. */
  aside?: PlaceAside[];
}

/** A missed lesson that a student makes up in another one, for as long as they are on its roll call. */
export interface MakeupRecord extends Act {
  student: StudentRecord;
  missed: LessonRecord;
  lesson: LessonRecord;
}

/** A student who is in another lesson than their own for once. */
export interface ShiftRecord {
  student: StudentRecord;
  from: LessonRecord;
  /** Their place there, with its note. */
  place: RollCallEntry;
  to: LessonRecord;
  arrange_time: number;
}

/** A parent's wish that a student may miss a lesson. */
export interface LeaveRecord extends Omit<LeaveRequest, 'student' | 'lesson' | 'op_user'> {
  org_id: number;
  student: StudentRecord;
  lesson: LessonRecord;
  op_user?: Staff;
  /** Answered by the mark on the roll call alone. */
  by_mark?: boolean;
}

/** A student on a lesson's roll call. */
export interface RollCallEntry
  extends Pick<
    LessonStudent,
    | 'signed'
    | 'tag'
    | 'have_temp_class'
    | 'have_trial_lesson'
    | 'sign_note'
    | 'sign_note_emphasize'
    | 'photo_image_uri'
    | 'handwrite_image_uri'
  > {
  student: StudentRecord;
  /** What the lesson is paid with. */
  card?: CardRecord;
  /** Whom the sign counts for. */
  opsign_user?: Staff;
  /** When a guest was put on the roll call; members of the class have none. */
  arrange_time?: number;
  /** When the student booked the lesson: members of its class can, too. */
  appointment_student?: { arrange_time: number };
  /** They were put on the roll call for a scan, and go with it. */
  by_scan?: boolean;
  /** What somebody has set the lesson to take off the card. */
  set_count?: number;
  /** What stood there before the student was signed in. */
  before?: Marks;
}

/** What can be marked on a place, and what that has cost. */
export type Marks = Pick<
  RollCallEntry,
  | 'signed'
  | 'tag'
  | 'opsign_user'
  | 'photo_image_uri'
  | 'handwrite_image_uri'
  | 'set_count'
  | 'before'
> & { count: number };

/** A place that was taken off a roll call, with all that hung on it. */
export interface PlaceAside {
  lesson: LessonRecord;
  entry: RollCallEntry;
  marks: Marks;
  /** Nobody has to answer whether a student may miss a lesson that they aren't in. */
  requests: LeaveRecord[];
  /** Why a guest came. */
  makeups: MakeupRecord[];
  shifts: ShiftRecord[];
  /** Where the student was to come instead of to this lesson, or to make up for it. */
  elsewhere?: PlaceAside[];
}
