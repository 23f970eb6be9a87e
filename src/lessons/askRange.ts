import { choose } from '../common/choose';
import { sendConfirmed } from '../common/load/sendConfirmed';
import type { Lesson } from './Lesson';

const ALONE = ['trial', 'temp', 'makeup'];

/**
 * Asks whether a change is for one lesson or also for the later ones of its class. A lesson that
 * stands alone needs no question. Resolves with nothing if the user gave up.
 */
export async function askRange(type: Lesson['type'] | undefined, verb: '修改' | '删除' = '修改') {
  if (type && ALONE.includes(type)) return 'current';
  const ranges = [`只${verb}此课节`, `同时${verb}本班后续所有课节`];
  const place = await choose(ranges, { title: '选择修改范围' });
  return (['current', 'after'] as const)[place];
}

/**
 * Gives a class another default. Where the server asks back, the user says whether its later lessons
 * change, too; `answers` is how the endpoint wants to hear no and yes. Resolves with nothing if the
 * user gave up.
 */
export const changeClassDefault = <const Answer>(
  answers: readonly [Answer, Answer],
  send: (more: { change_lesson?: Answer }) => Promise<{ need_more_info?: unknown }>,
) =>
  sendConfirmed(
    send,
    async () => {
      const ranges = ['只修改班级默认设置', '同时修改之后的所有课节'];
      const place = await choose(ranges, { title: '是否同时更新本班的课节' });
      return place >= 0 && { change_lesson: answers[place] };
    },
    Boolean,
  );
