import { choose } from '../common/choose';
import { sendConfirmed } from '../common/load/sendConfirmed';

/**
 * Gives a class another default. Where the server asks back, the user says whether its later lessons
 * change, too; `answers` is how the endpoint wants to hear no and yes. Resolves with nothing if the
 * user gave up.
 */
export function useClassDefault() {
  return <const Answer>(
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
}
