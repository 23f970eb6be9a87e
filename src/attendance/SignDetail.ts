import { pickBy } from 'es-toolkit/object';
import { isEmptyObject } from 'es-toolkit/predicate';
import type { ReadOnly } from '../app/api';
import type { CardCategory } from '../common/CardCategory';
import type { ActivityEntry } from '../growth/LeadsActivity';
import type { Lesson } from '../lessons/Lesson';
import type { SignTag } from '../lessons/LessonStudent';
import type { OrgMember } from '../org/OrgMember';
import type { NamedStudent } from '../students/Student';

/** A student's sign in a lesson, a free deduction or a venue booking. Times are Unix seconds. */
export interface SignDetail extends ReadOnly {
  sign?: Sign;
  /** One sign deducts `sign_use_count`. */
  lesson?: SignLesson & Pick<Lesson, 'sign_use_count' | 'support_card_categories'>;
  the_class?: { name: string };
  student?: NamedStudent;
  org_name?: string;
  /** The last change, in words. */
  latest_log?: string;

  /** How the student came into this lesson, or left it. */
  makeup_student?: {
    /** The lesson in which this one is made up. */
    makeup?: SignLesson & { signed?: boolean };
    /** The lessons that are made up in this one. */
    origins?: SignLesson[];
    should_makeup_used_count?: number;
  };
  temp_student?: Arranged & Paid & { temp_class?: { name: string } };
  temp_shift_student?: Arranged & {
    /** Where the student came from. */
    origin?: SignLesson;
    /** Where the student has gone. */
    to_temp_shift?: SignLesson;
    menu?: 'deleted'[];
  };
  trial_student?: Arranged & {
    followed_leads?: { id?: number; last_followed_salesman?: { name: string } };
  };
  appointment_student?: Arranged & Paid;

  simple_consume?: Consume & { reason?: string; consume_time?: number };
  booking_consume?: Consume & { note?: string };
  booking_infos?: { venue_name?: string; item_descs?: string[] };
  court_entry_records?: CourtEntryRecord[];
  face_scan_record?: { id?: number; photo_image?: string };

  /** The texts of the buttons that are there. */
  menu?: Partial<Record<SignButton, string>>;
  view_config?: { show_custom_sign?: boolean; can_change_sign_use_count_when_not_sign?: boolean };
  view_student_mobiles?: boolean;
  view_student_detail?: boolean;
  view_lesson_detail?: boolean;
  interactive_menu?: ('add_teacher_review' | 'add_student_works')[];
  student_activities?: ActivityEntry[];
  can_add_student_activity?: boolean;
  show_student_order_create?: boolean;
}

const isThere = (part: unknown) => !isEmptyObject(part);

/** What there isn't may come as an empty record: a page sees only what there is. */
export function settled(detail: SignDetail): SignDetail {
  const { makeup_student, temp_shift_student, ...parts } = pickBy(detail, isThere) as SignDetail;
  return {
    ...parts,
    makeup_student: makeup_student && pickBy(makeup_student, isThere),
    temp_shift_student: temp_shift_student && pickBy(temp_shift_student, isThere),
  };
}

interface Sign {
  /** 0 before there is a record. */
  id?: number;
  signed?: boolean;
  tag?: SignTag;
  /** There when the student came for this lesson only. */
  temp_class?: object;
  card_terminated?: boolean;
  use_type?: CardCategory;
  used_count?: number;
  makeup_used_count?: number;
  /** It took something off a card. */
  have_card?: boolean;
  /** What it took, in words. */
  new_used_count_desc?: string;
  note?: string;
  photo_image_uri?: string;
  handwrite_image_uri?: string;
  opsign_user?: OrgMember;
  temp_shift?: { to_temp_shift?: { id: number } };
}

export interface SignLesson
  extends Pick<
    Lesson,
    'id' | 'start_time' | 'end_time' | 'teacher_name' | 'classroom' | 'org_name'
  > {
  class?: { name: string };
}

type Arranged = { arrange_time?: number };
type Paid = { student_card?: { card_type?: { name: string } } };

interface Consume {
  id: number;
  student_id: number;
  title?: string;
  use_type?: CardCategory;
  used_count?: number;
  used_count_desc?: string;
}

export interface CourtEntryRecord {
  way?: 'qrcode' | 'manual' | 'access';
  record_type?: 'in' | 'out';
  op_staff_name?: string;
  create_time?: number;
}

type SignButton =
  | 'change_sign'
  | 'other_sign'
  | 'makeup'
  | 'temp_shift'
  | 'remove_student'
  | 'cancel_makeup_arrange'
  | 'cancel_makeup_student'
  | 'cancel_temp_student'
  | 'deleted_temp_shift_student'
  | 'cancel_trial_student'
  | 'cancel_appointment_student';
