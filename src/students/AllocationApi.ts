import { get, LOADING, type Loading, lookUp, post } from '../app/api';
import type { StudentCard } from '../cards/StudentCard';
import type { RoomyClass } from '../classes/MembershipApi';
import type { AddReply } from '../lessons/LessonApi/adding';
import type { LessonConflict } from '../lessons/LessonConflict';

interface Joining {
  student_card_id: number;
  /** Unix seconds: the student joins later. */
  will_add_time?: number;
}
export const getStudentCardAllocationClass = (
  params: Joining & { include_appointment_class: true; cursor?: string },
  loading?: Loading,
) =>
  get<{
    list?: (RoomyClass & { in_class_student_count?: number })[];
    student_card?: StudentCard;
    /** "end" after the last page. */
    next_cursor?: string;
  }>('/student_cards/class_for_allocation/v3', params, loading);

export const requestSearchForAllocation = (params: Joining & { kw: string; student_id: number }) =>
  get<{ kw?: string; classes?: RoomyClass[] }>('/classes/search_for_allocation', params);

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
