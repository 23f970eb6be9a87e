import { get, LOADING, post } from '../app/api';
import type { ChosenTeachers } from '../lessons/LessonApi/changing';
import type {
  AppointmentRules,
  RuleChange,
  RuleStrategy,
} from '../scheduling/booking/AppointmentRules';

/** A default of a class has changed, or the server asks whether its later lessons change, too. */
interface Changed {
  need_more_info?: unknown;
}

/** Teachers who aren't named leave the class. */
export const requestUpdateClassTeachers = (
  params: ChosenTeachers & { class_id: number; change_lesson?: boolean },
) => post<Changed>('/classes/teachers/update.json', params, LOADING);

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
