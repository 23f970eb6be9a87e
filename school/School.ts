import type { LocalOrg } from '../src/app/Org';
import type { CardType } from '../src/cards/CardType';
import type { StudentCard } from '../src/cards/StudentCard';
import type { SchoolClass } from '../src/classes/SchoolClass';
import type { LeaveRequest } from '../src/lessons/LeaveRequest';
import type { Lesson } from '../src/lessons/Lesson';
import type { LessonStudent } from '../src/lessons/LessonStudent';
import type { StaffMember } from '../src/org/StaffMember';
import type { Classroom } from '../src/resources/Classroom';
import type { Course } from '../src/resources/Course';
import type { LearningStation } from '../src/resources/LearningStation';
import type { Student } from '../src/students/Student';
import type { StoredFile } from './objectStore';

/**
 * Everything the sample school knows, as plain records that anybody may change. They hold one
 * another as objects: a class that gets a new name has it in all its lessons.
 */
export interface School {
  people: Person[];
  orgs: Org[];
  staff: Staff[];
  courses: Owned<Course>[];
  stations: Owned<LearningStation>[];
  classrooms: Owned<Classroom>[];
  cardTypes: Owned<CardType>[];
  students: StudentRecord[];
  cards: CardRecord[];
  classes: ClassRecord[];
  /** In the order they begin. */
  lessons: LessonRecord[];
  leaveRequests: LeaveRecord[];

  /** Support staff who ask to see an org's data. */
  supportRequests: Owned<{ id: number }>[];

  /** The object store, by key. */
  files: Map<string, StoredFile>;

  /** Login tokens, with the id of the person that each belongs to. */
  logins: Map<string, number>;
  /** The SMS that went out, newest last. */
  messages: { mobile: string; time: number; text: string }[];
  /** The login code that each mobile got last. */
  codes: Map<string, { code: string; expires: number; tries: number }>;
  usedCaptchas: Set<string>;
  /** Logins that wait for a confirmation in WeChat, then with the person who gave it. */
  loginTickets: Map<string, number | undefined>;
  /** WeChat accounts that wait for a mobile, by the token that binds them. */
  unboundWechats: Map<string, string>;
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

export interface Org extends Pick<LocalOrg, 'id' | 'name' | 'type' | 'logo_uri'> {
  /** The headquarters or region above it. */
  parent_id?: number;
  tel?: string;
  address?: string;
}

/** A person's place in an org. */
export interface Staff extends StaffMember {
  org_id: number;
  roles: string[];
}

export interface StudentRecord extends Student {
  org_id: number;
  /** As the roll call sorts it: "chen siyuan". */
  pinyin_name: string;
}

export interface CardRecord extends Pick<StudentCard, 'id' | 'status'> {
  org_id: number;
  student: StudentRecord;
  card_type: CardType;
  /** Class hours, days or yuan. */
  remain_count: number;
  /** "YYYY-MM-DD" */
  expire_date?: string;
}

type Teaching = {
  classroom?: Classroom;
  teachers: Staff[];
  assistants: Staff[];
};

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
      | 'support_card_categories'
      | 'note'
    > {
  org_id: number;
  course?: Course;
  members: ClassMember[];
}

/** A student's place in a class. */
export interface ClassMember {
  /** The membership's own id. */
  id: number;
  student: StudentRecord;
  card?: CardRecord;
  /** Unix seconds. */
  join_time: number;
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
      | 'appointment_status'
      | 'support_card_categories'
      | 'meeting_link'
    > {
  org_id: number;
  class: ClassRecord;
  students: RollCallEntry[];
}

/** A parent's wish that a student may miss a lesson. */
export interface LeaveRecord extends Omit<LeaveRequest, 'student' | 'lesson' | 'op_user'> {
  org_id: number;
  student: StudentRecord;
  lesson: LessonRecord;
  op_user?: Staff;
}

/** A student on a lesson's roll call. */
export interface RollCallEntry
  extends Pick<
    LessonStudent,
    | 'signed'
    | 'tag'
    | 'makeup'
    | 'have_makeup_origins'
    | 'have_temp_class'
    | 'have_temp_shift'
    | 'have_trial_lesson'
    | 'appointment_student'
    | 'sign_note'
    | 'sign_note_emphasize'
    | 'photo_image_uri'
    | 'handwrite_image_uri'
    | 'reviewed'
  > {
  student: StudentRecord;
  card?: CardRecord;
  /** What the sign took off the card. */
  used_count?: number;
  /** Whom the sign counts for. */
  opsign_user?: Staff;
}
