/*
 * Draws random requests to write, rewrite, resend or delete a notice to parents. Creating and
 * updating share one body, to which updating adds the id of an existing notice.
 */
import type { Actions, Walk } from './walk';

/** Parents are written to, now or later, and again. */
export const actions = ({ school, pick, chance, between }: Walk): Actions => {
  const wechat_mass_id = () => pick(school.notices).id;
  // send_time is in seconds: -1 puts it an hour into the past, 2 puts it 7200 seconds ahead.
  const written = () => ({
    content: chance(0.9) ? '明天停课' : ' ',
    range: pick(['all_in_progress', 'class', 'choice_students']),
    feedback: chance(0.5),
    class_ids: [pick(school.classes).id],
    student_ids: [pick(school.students).id, pick(school.students).id],
    send_time: Math.floor(Date.now() / 1000) + 3600 * between(-1, 9),
  });
  return {
    '/org/wechat_mass/create.json': written,
    '/org/wechat_mass/update.json': () => ({ ...written(), wechat_mass_id: wechat_mass_id() }),
    '/org/wechat_mass/resend.json': () => ({ wechat_mass_id: wechat_mass_id() }),
    '/org/wechat_mass/deleted.json': () => ({ wechat_mass_id: wechat_mass_id() }),
  };
};
