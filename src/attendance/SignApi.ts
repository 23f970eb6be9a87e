import { get, LOADING, type Loading, post } from '../app/api';
import type { StudentCard } from '../cards/StudentCard';
import type { OrderRights } from '../cards/StudentCardApi/purchase';
import type { SignOutcome, SignReply, SignTag } from '../lessons/LessonStudent';
import type { OrgMember } from '../org/OrgMember';
import type { Student } from '../students/Student';
import type { SignDetail } from './SignDetail';

interface Place {
  lesson_id: number;
  student_id: number;
}

export const getSignDetail = (params: Place, loading?: Loading) =>
  get<SignDetail>('/sign/v2', params, loading);

export const signCreate = (
  params: Place & {
    /** Other than usual, as it was typed. */
    used_count?: string;
    /** A photo's key in the object store. The shell sends a signature in the same way. */
    photo_image?: string;
    handwrite_image?: string;
    confirm_sign?: 1;
  },
) => post<SignReply>('/sign/create', params, LOADING);
/** Withdraws a sign or a completed make-up. */
export const signCancel = (params: Place) => post('/sign/cancel', params, LOADING);

/** Asks whether a missed lesson is deducted. */
export interface TagQuestion {
  sign_use_count?: number;
  /** There when the user can choose. */
  default_use?: unknown;
  accord_explain?: string;
  sign_use_explain?: string;
}
/** Without a tag it clears the one that is there. */
export const signsV2Tag = (
  params: Place & {
    tag?: SignTag;
    /** The answer to `need_more_info`. */
    consume?: 0 | 1;
    /** 0 at first, 1 with the answer. */
    consume_free_ask_for_leave_count: 0 | 1;
  },
) =>
  post<
    SignOutcome & {
      /** Nothing is done before this is answered. */
      need_more_info?: TagQuestion;
    }
  >('/signs/v2/tag.json', params, LOADING);

export const requestSignNote = (params: Place & { note: string; emphasize: 1 }) =>
  post('/sign/note', params, LOADING);

/** What a lesson takes off the card, with two places. */
export const fixSignUseLessonCount = (params: Place & { used_count: string }) =>
  post('/sign/use_lesson', params, LOADING);
/** The same for the make-up of a missed lesson, which is the one that is named. */
export const fixSignMakeupUseLessonCount = (params: {
  lesson_id: number;
  student_id: string;
  used_count: string;
}) => post('/signs/makeup_use_count', params, LOADING);

/** What a deduction earned on a card, in fen. */
export interface CardIncome {
  amount?: number;
  student_card?: Pick<StudentCard, 'card_type' | 'card_remain'>;
}
/** The part of a purchase that a deduction used. Amounts are fen, times Unix seconds. */
export interface IncomeRecognition {
  order_rights?: Partial<
    Pick<OrderRights, 'create_time' | 'source_type' | 'category' | 'lesson_count' | 'yuan'>
  >;
  /** The price of the purchase. */
  order_rights_amount?: number;
  count?: number;
  amount?: number;
  recg_time?: number;
}
export interface IncomeRecognitionDetail {
  list?: CardIncome[];
  income_recognitions?: IncomeRecognition[];
}
export const getSignIncomeRecognitionDetail = (params: {
  data_type: 'sign' | 'simple_consume' | 'booking_consume';
  /** The lesson's for "sign", else that of the deduction or booking. */
  data_id: number;
  student_id: number;
}) => get<IncomeRecognitionDetail>('/sign/v2/income_recognition_detail', params, LOADING);

/** Who can be credited with the class hours of a lesson. */
export const getOrgsMembersChangeOpSignUser = (params: { lesson_id: number }) =>
  get<{ members?: OrgMember[] }>('/orgs/members/change_opsign_user', params, LOADING);
export const getOrgsMembersSearch = (params: { kw: string }) =>
  get<{ members?: OrgMember[] }>('/orgs/members/search', params);
export const signChangeOpSignUser = (params: { sign_id: number; opsign_user_id: number }) =>
  post('/sign/change_opsign_user.json', params, LOADING);

export const getStudentsMobilesForTeacher = (params: { student_id: number }) =>
  get<Pick<Student, 'mobiles'>>('/students/mobiles_for_teacher', params, LOADING);
