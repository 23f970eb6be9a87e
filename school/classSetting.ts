/*
 * Changes the defaults of a class: its teachers and assistants, and the card types it takes. A
 * change of teachers can reach lessons to come as well.
 */
import { uniq } from 'es-toolkit';
import type * as Api from '../src/classes/ClassSettingApi';
import { actOf } from './books/act';
import { sold } from './cardTypes';
import { answer, type Routes } from './routes';
import type { ClassRecord, School, Teaching } from './School';
import { changeTeaching, changeTeachingFrom } from './timetable/change';
import { chosenIn, classOf } from './timetable/find';
import { isHeld, lessonsOf } from './timetable/settle';

/** Gives a class another default. Where lessons are still to come, the user says whether they follow. */
export function changeDefault(
  school: School,
  of: ClassRecord,
  change: Partial<Teaching>,
  withLessons?: boolean,
) {
  const { time } = actOf();
  // Lessons that are already held don't raise the question, even if their start lies ahead.
  const later = lessonsOf(school, of).some((one) => one.start_time >= time && !isHeld(one));
  // Asks before anything is written, so the same request can be sent again with the answer. An
  // explicit false counts as one: the class changes and its lessons stay.
  if (later && withLessons === undefined) return { need_more_info: true };
  changeTeaching([of], change);
  if (withLessons) changeTeachingFrom(school, of, time, change);
  return {};
}

export const classSettingRoutes: Routes = {
  'POST /classes/teachers/update.json': answer<typeof Api.requestUpdateClassTeachers>(
    (school, { class_id, change_lesson, main_teacher_ids, assistant_ids }, caller) => {
      const chosen = chosenIn(school, caller, { teacher_ids: main_teacher_ids, assistant_ids });
      const { teachers, assistants } = chosen;
      const of = classOf(school, caller.org, class_id);
      return changeDefault(school, of, { teachers, assistants }, change_lesson);
    },
  ),
  'POST /classes/change_usable_card_types.json': answer<
    typeof Api.requestChangeAppointmentCardTypes
  >((school, { class_id, card_type_ids }, { org }) => {
    const of = classOf(school, org, class_id);
    // Types that the class already has stay available after the org stops selling them. Ids found
    // in neither list are ignored.
    const known = uniq([...sold(school, org), ...(of.usable_card_types ?? [])]);
    of.usable_card_types = known.filter(({ id }) => card_type_ids.includes(id));
  }),
};
