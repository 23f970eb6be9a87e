import { get, LOADING, type Loading, type Paging, post, type ReadOnly } from '../../app/api';
import type { CardType } from '../../cards/CardType';
import type { StudentCard } from '../../cards/StudentCard';
import type { JoinedIds } from '../../common/JoinedIds';
import type { JoinInfo } from '../../lessons/joining/SelectStudentJoinLessonInfoModal';
import type { Student } from '../Student';
import type { BoundCard } from '../StudentDetailInfo';

/** For a lesson, those that can't pay it say why. */
export const requestStudentCards = (params: { student_id: number; lesson_id?: number }) =>
  get<{ student_cards?: (StudentCard & { error_msg?: string })[]; student?: Student }>(
    '/student_cards/by_student',
    params,
    LOADING,
  );

/** What more can be bought for: the student's cards, and page by page what the school sells. */
export const requestStudentCardsNew = (
  params: { student_id: number; next_cursor?: string },
  loading?: Loading,
) =>
  get<{
    student_cards?: StudentCard[];
    card_types?: CardType[];
    /** "end" or nothing after the last page. */
    next_cursor?: string;
  }>('/student_cards/v2/by_student_new', params, loading);
export const requestCardTypesSearch = (params: { student_id: number; kw: string }) =>
  get<{ kw?: string; card_types?: CardType[] }>('/card_types/search', params);

/** What a card can become, with all that is on it. */
export const requestChangeStudentCards = (params: { student_card_id: number }, loading?: Loading) =>
  get<{ card_types?: CardType[] }>('/card_types/change_for_card', params, loading);
export const requestChangeCardType = (params: { student_card_id: number; card_type_id: number }) =>
  post('/student_cards/change_card_type.json', params, LOADING);

/** The cards that something can be taken off without a lesson. */
export const requestStudentCardsForSimpleConsume = (student_id: number) =>
  get<{ list?: StudentCard[] }>('/student_cards/for_simple_consume', { student_id }, LOADING);

/** The cards that are closed, and the classes that ended without one. */
export const getStudentClosedCards = (params: { student_id: number }, loading?: Loading) =>
  get<{ student_cards?: BoundCard[] }>('/students/closed_cards', params, loading);

interface Joining {
  lesson_id: number;
  student_id: number;
}
/** The student's classes whose card can pay a lesson elsewhere. */
export const getStudentsClassesForTempBind = (params: Joining) =>
  get<{ classes?: JoinInfo[] }>('/students/classes_for_temp_bind', params, LOADING);

export const getLessonCanUseCardsWithStudent = (params: Joining) =>
  get<{ student_cards?: StudentCard[] }>('/lessons/can_use_cards', params, LOADING);

/** A card that runs out. */
export interface DueCard extends StudentCard, ReadOnly {
  /** How often its student's parents were reminded. */
  renew_notify_count?: number;
}
/** The teachers are named by their staff ids. */
export const requestStudentCardsRemainThreshold = (
  params: Paging & { class_ids?: JoinedIds; teacher_ids?: JoinedIds },
  loading?: Loading,
) =>
  get<
    {
      student_cards?: DueCard[];
      show_teacher_filter?: boolean;
      /** Which cards these are, in words. */
      comment?: string;
    } & ReadOnly
  >('/student_cards/v3/to_renew', params, loading);
