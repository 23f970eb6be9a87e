import type { CardCategory } from '../common/CardCategory';
import type { Mark } from './marks';

/** The mark of a missed lesson, as it goes to the server and back. */
export type SignTag = Mark | '';

/** A student on the roll call of a lesson. */
export interface LessonStudent {
  id: number;
  name: string;
  /** The roll call sorts by it. */
  pinyin_name: string;
  avatar_uri?: string;
  signed?: boolean;
  /** Somebody else looks after them here. */
  read_only?: boolean;
  /** Signed in, or the missed lesson has been made up. */
  signed_or_makeuped?: boolean;
  tag?: SignTag;
  /** There when a make-up of this lesson is arranged; `signed` once it has taken place. */
  makeup?: { signed?: boolean };

  /** Here to make up an earlier lesson. */
  have_makeup_origins?: boolean;
  /** Here for this lesson only. */
  have_temp_class?: boolean;
  /** Here instead of in a lesson of the own class. */
  have_temp_shift?: boolean;
  have_trial_lesson?: boolean;
  /** There when the student has booked the lesson. */
  appointment_student?: object;

  /** What the student pays this lesson with. */
  use_type?: CardCategory;
  card_terminated?: boolean;
  /** What is left on the card. Missing until it is fetched, empty when there is nothing to tell. */
  remain_desc?: string;
  /** The card is about to run out. */
  need_renew?: boolean;
  /** The card is used up: the student is about to leave the roll call. */
  should_hide?: boolean;

  /** Whom the sign counts for. */
  opsign_user?: { name?: string };
  sign_note?: string;
  sign_note_emphasize?: boolean;
  photo_image_uri?: string;
  handwrite_image_uri?: string;
  /** Away from all lessons for now. */
  pause?: boolean;
  reviewed?: boolean;
  /** How many follow-up records there are. */
  activity_count?: number;
  /** The student's campus, when it is another one. */
  org_name?: string;
  /** A photo to recognise the face by is there. */
  upload_face?: boolean;
}

/** The student missed this lesson, and makes up for it in another one. */
export const hasMakeup = ({ makeup }: Pick<LessonStudent, 'makeup'>) =>
  !!makeup && Object.keys(makeup).length > 0;

/** What a sign or a tag changes in the student's row. */
export type SignOutcome = Pick<LessonStudent, 'opsign_user' | 'remain_desc' | 'need_renew'>;

export interface SignReply extends SignOutcome {
  /** The card is used up: nothing is done before `confirm_sign`. */
  need_more_info?: string;
}
