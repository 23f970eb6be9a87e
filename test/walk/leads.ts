/*
 * Makes up random request bodies for enrolling: leads, their activities and trial lessons. A body
 * is drawn when its function is called, so it reflects what the school holds at that moment. If a
 * list has nothing in it, pick throws a Refusal instead of sending an id that does not exist.
 */
import type { Actions, Walk } from './walk';

/** Somebody talks with students about enrolling, and lets them try lessons. */
export const actions = ({ school, pick, place, lesson, chance, between }: Walk): Actions => {
  const student_id = () => pick(school.students).id;
  const leads_id = () => pick(school.leads).id;
  const own = () => {
    // Both times must come from one call: a second lesson() could pick another lesson, and start
    // and end would not belong together.
    const { start_time, end_time } = lesson();
    return { start_time: start_time + 86_400 * between(0, 3), end_time: end_time + 3 * 86_400 };
  };
  // The two lesson_ids of batch_add are drawn separately, so they can be the same lesson.
  return {
    '/crm/add_leads/by_choice_student.json': () => ({ student_id: student_id() }),
    '/crm/activities/create.json': () => ({
      leads_id: leads_id(),
      content: chance(0.8) ? '再考虑几天' : '',
      next_follow_time: pick(school.lessons).start_time,
    }),
    '/crm/activities/delete.json': () => ({ activity_id: pick(school.leadActivities).id }),
    '/crm/terminate_leads.json': () => ({
      leads_id: leads_id(),
      action: pick(['finished', 'abandoned']),
      abandoned_reason: '太远',
    }),
    '/crm/receive_leads.json': () => ({ leads_id: leads_id() }),
    '/trial_lessons/v2/add_follow.json': () => ({ leads_id: leads_id(), lesson_id: lesson().id }),
    '/trial_lessons/add.json': () => ({ leads_id: leads_id(), ...own() }),
    '/trial_lessons/remove_for_sign.json': () => place((one) => one.have_trial_lesson),
    '/trial_lessons/batch_add.json': () => ({
      student_id: student_id(),
      salesman_id: 1,
      intention: 'A',
      add_follow: { lesson_ids: [lesson().id, lesson().id] },
      add_1v1: [own()],
    }),
  };
};
