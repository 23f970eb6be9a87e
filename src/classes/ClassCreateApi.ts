import { get, LOADING, type Loading, post } from '../app/api';
import type { CardCategory, CardDeductions } from '../common/CardCategory';
import type { AreaType } from '../resources/Classroom';

/** What forms for new classes offer in an org. */
interface CreateConfig {
  support_card_categories?: CardCategory[];
  default_card_category?: CardCategory;
  area_type?: AreaType;
  /** Its lessons can be booked. */
  appointment_system?: boolean;
}
export interface GroupClassConfig extends CreateConfig {
  show_teacher_assistant?: boolean;
}
export interface OneToOneConfig extends CreateConfig {
  /** Bookings take one of several rooms. */
  show_distributable_court?: boolean;
}
export const getGroupClassCreateConfig = (loading: Loading = LOADING) =>
  get<GroupClassConfig>('/classes/group/create_config', {}, loading);
export const get1v1ClassCreateConfig = (loading: Loading = LOADING) =>
  get<OneToOneConfig>('/classes/1v1/create_config', {}, loading);

interface NewClass {
  teacher_ids?: number[];
  classroom_id?: number;
  note?: string;
  appointment_strategy: 'org_default' | 'disable';
  support_card_categories: CardDeductions;
}
interface Created {
  class: { id: number };
}
export const requestCreateGroupClass = (
  params: NewClass & {
    name: string;
    course_id?: number;
    assistant_ids?: number[];
    max_student_count?: number;
  },
) => post<Created>('/classes/group/add.json', params, LOADING);
export const requestCreate1v1Class = (
  params: NewClass & {
    student_id: number;
    course_id: number;
    student_card_id?: number;
    distributable_court_ids?: number[];
  },
) => post<Created>('/classes/1v1/add.json', params, LOADING);

/** A text in the reply wants to be confirmed first: the old class has lessons to come. */
export const requestCopyClass = (params: {
  /** The one that is copied. */
  class_id: number;
  name: string;
  teacher_ids?: number[];
  assistant_ids?: number[];
  classroom_id?: number;
  note?: string;
  /** Who is in the new class, too, and from when on. */
  student_ids: number[];
  student_join_time: number;
  closed_after_copy: boolean;
  confirm_closed?: true;
}) => post<{ class_id?: number; need_more_info?: string }>('/classes/copy.json', params, LOADING);
