import { get, LOADING, type Loading, post } from '../app/api';
import type { CardCategory, CardDeductions } from '../common/CardCategory';
import type { HomeworkScoreRule } from '../homework/HomeworkScoreRule';
import type { ChosenTeachers } from '../lessons/LessonApi/changing';
import type { AreaType } from '../resources/Classroom';
import type {
  AppointmentRules,
  RuleChange,
  RuleStrategy,
} from '../scheduling/booking/AppointmentRules';
import type { ClassRooms } from './ClassPageApi';
import type { SchoolClass } from './SchoolClass';

/** A class with what its settings show. */
export interface ClassSetting extends SchoolClass, ClassRooms {
  appointment_strategy?: RuleStrategy;
  appointment_setting?: AppointmentRules;
}
export interface ClassSettings {
  class?: ClassSetting;
  view_config?: {
    area_type?: AreaType;
    /** The org's lessons can be booked. */
    appointment_system?: boolean;
    show_teacher_assistant?: boolean;
    show_distributable_court?: boolean;
  };
  /** What the org takes for classes in groups. */
  org_support_card_categories?: CardCategory[];
  homework_score_setting?: HomeworkScoreRule;
}
export const getClassesSetting = (params: { class_id: number }, loading?: Loading) =>
  get<ClassSettings>('/classes/setting', params, loading);

/** How the class scores homework, unless an assignment says otherwise. */
export const getClassHomeworkScoreSetting = (params: { class_id: number }, loading?: Loading) =>
  get<{ homework_score_setting?: HomeworkScoreRule }>(
    '/classes/homework_score_setting',
    params,
    loading,
  );

/** Without a type, its homework isn't scored. */
export const requestClassHomeworkScoreSetting = (
  params: { class_id: number } & Omit<HomeworkScoreRule, 'desc'>,
) => post('/classes/homework_score_setting/update.json', params, LOADING);

/** What is left out is none from now on. */
interface BaseInfo {
  id: number;
  course_id?: number;
  note?: string;
}
export const requestUpdateGroupClassSetting = (
  params: BaseInfo & { name: string; max_student_count?: number },
) => post('/class/update/group', params, LOADING);
export const requestUpdate1v1ClassSetting = (params: BaseInfo & { course_id: number }) =>
  post('/class/update/1v1', params, LOADING);

/** A default of a class has changed, or the server asks whether its later lessons change, too. */
interface Changed {
  need_more_info?: unknown;
}

/** Teachers who aren't named leave the class. */
export const requestUpdateClassTeachers = (
  params: ChosenTeachers & { class_id: number; change_lesson?: boolean },
) => post<Changed>('/classes/teachers/update.json', params, LOADING);
/** Without a room the class has none. */
export const requestUpdateClassClassroom = (params: {
  class_id: number;
  classroom_id?: number;
  change_lesson?: 0 | 1;
}) => post<Changed>('/class/classroom/change.json', params, LOADING);
export const requestUpdateClassDistributableClassroom = (params: {
  class_id: number;
  distributable_court_ids: number[];
}) => post('/classes/distributable_court/change.json', params, LOADING);

/** What one lesson takes off a card: class hours, or yuan. */
export const requestUpdateClassConsume = (params: {
  class_id: number;
  sign_use_count: number;
  category_type: CardCategory;
  change_lesson?: 0 | 1;
}) => post<Changed>('/class/sign_use_count', params, LOADING);
export const requestUpdateClassMultiConsume = (params: {
  class_id: number;
  support_card_categories: CardDeductions;
  change_lesson?: boolean;
}) => post<Changed>('/classes/sign_use_count/update.json', params, LOADING);

/** Closes a class or opens it again. A text in the reply wants to be confirmed first. */
export const requestUpdateClassClosed = (params: {
  id: number;
  closed: boolean;
  confirm_closed?: true;
}) => post<{ need_more_info?: string }>('/class/update_closed.json', params, LOADING);
export const requestDeleteClass = (id: number) => post('/class/delete', { id }, LOADING);

export const requestChangeClassAppointment = (params: { class_id: number; enabled: boolean }) =>
  post('/classes/change_appointment_setting/enabled.json', params, LOADING);
/** Chooses whose booking rules count for a class, or changes its own. */
export const requestChangeAppointmentSetting = (
  params: RuleChange & { class_id: number; appointment_strategy?: RuleStrategy },
) =>
  post<{ appointment_setting?: AppointmentRules; appointment_strategy?: RuleStrategy }>(
    '/classes/v2/change_appointment_setting.json',
    params,
    LOADING,
  );
/** How long one-to-one lessons can be: "45分钟". */
export const get1v1ClassLessonDuration = () =>
  get<{ durations?: string[] }>('/classes/1v1/lesson_duration', {}, LOADING);

/** Whose holders can book the lessons of a class. */
export const requestChangeAppointmentCardTypes = (params: {
  class_id: number;
  card_type_ids: number[];
}) => post('/classes/change_usable_card_types.json', params, LOADING);
