import { get, LOADING, type Loading, lookUp, post } from '../app/api';
import type { StudentCard } from '../cards/StudentCard';
import type { RoomyClass } from '../classes/MembershipApi';
import type { Cursor } from '../common/list/usePagedList';
import type { AddReply } from '../lessons/LessonApi/adding';
import type { LessonConflict } from '../lessons/LessonConflict';
import type { NamedStudent } from './Student';

interface Joining {
  student_card_id: number;
  /** Unix seconds: the student joins later. */
  will_add_time?: number;
}
export interface AllocationClass extends RoomyClass {
  in_class_student_count?: number;
}
export const getStudentCardAllocationClass = (
  params: Joining & { include_appointment_class: true; cursor?: string },
  loading?: Loading,
) =>
  get<{
    list?: AllocationClass[];
    student_card?: StudentCard;
    /** "end" after the last page. */
    next_cursor?: string;
  }>('/student_cards/class_for_allocation/v3', params, loading);

/** The same in the words of all other cursor lists. */
export function getClassesToJoin(
  { next_cursor: cursor, ...params }: Joining & { next_cursor?: string },
  loading?: Loading,
) {
  const more = { include_appointment_class: true, ...(cursor && { cursor }) } as const;
  return getStudentCardAllocationClass({ ...params, ...more }, loading);
}

/** Something that is being bought for a student: for a card of theirs, or for a new one. */
export interface Buying {
  student_id: number;
  student_card_id?: number;
  card_type_id?: number;
}
export interface ClassToBuyFor extends RoomyClass {
  /** The student is there already. */
  in_progress?: boolean;
}
/** The classes that it could pay. Without a `next_cursor` there are no more. */
export const requestAllClass = (
  params: Buying & { cursor: number; cpp: number },
  loading?: Loading,
) =>
  get<{
    classes?: ClassToBuyFor[];
    next_cursor?: number;
    /** Nobody may be put into a class that is full. */
    order_class_max_student_count?: boolean;
  }>('/classes/type_group_for_allocate', params, loading);

export const requestSearchForAllocation = (
  params: Buying & Pick<Joining, 'will_add_time'> & { kw: string },
) => get<{ kw?: string; classes?: ClassToBuyFor[] }>('/classes/search_for_allocation', params);

export const requestAllocateClassesCheckLessonConflict = (
  params: { student_id: number; class_ids: number[] },
  loading?: Loading,
) =>
  lookUp<{ conflicts?: LessonConflict[] }>(
    '/classes/allocate_classes_for_student/check_lesson_conflict.json',
    params,
    loading,
  );

export const requestStudentCardAllocateClasses = (params: {
  class_id: number;
  student_card_id: number;
  need_more_info: true;
  join_timestamp?: number;
  confirm_add?: boolean;
}) => post<AddReply>('/student_cards/allocate_class.json', params, LOADING);

/** A card that pays for no class yet. */
export interface WaitingCard {
  student: NamedStudent;
  student_card: StudentCard;
}
export const getNeedToAllocationStudentCards = (
  params: Cursor & { card_type_id?: number },
  loading?: Loading,
) =>
  get<{
    list?: WaitingCard[];
    next_cursor?: string;
    total_count?: number;
    view_configs?: { show_student_add_stream?: boolean };
  }>('/student_cards/need_to_allocation', params, loading);
