import { get, LOADING, type Loading, post } from '../app/api';
import type { SignOutcome, SignReply, SignTag } from '../lessons/LessonStudent';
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
    /** A photo's key in the object store. */
    photo_image?: string;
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
