import type { AgentResponse } from '../../src/growth/assistant/AgentResponse';
import { signRoutes } from '../attendance/signs';
import { Refusal } from '../common/routes';
import { lessonAddingRoutes } from '../lessons/lessonsAdding';
import { lessonChangingRoutes } from '../lessons/lessonsChanging';
import { logged } from '../org/changes';
import type { LessonRecord } from '../School';

/** What the assistant does for the user, as they could do it on the lesson's page: with their rights. */
const routes = logged({ ...signRoutes, ...lessonAddingRoutes, ...lessonChangingRoutes });

const DEEDS = {
  sign: { route: 'POST /sign/batch_create', agreed: { confirm_sign: 1 }, done: '签到成功' },
  join: {
    route: 'POST /lesson/add_temp_student/by_card.json',
    agreed: { confirm_add: true },
    done: '已加入这节课',
  },
  meet: { route: 'POST /lesson/meeting/update.json', agreed: {}, done: '会议链接已保存' },
} as const;

/** One that the user is asked about goes to the app, and comes back with a yes. */
export interface Deed {
  name: keyof typeof DEEDS;
  params: { lesson_id: number; [more: string]: unknown };
}

/** Asks a route, as whoever is talking to the assistant. */
type Ask = (reply: (typeof routes)[keyof typeof routes]['reply'], params: object) => unknown;

/** The user says yes again when the first reply got lost. */
const hasJoined = ({ students }: LessonRecord, { name, params: { student_card_ids: ids } }: Deed) =>
  name === 'join' &&
  Array.isArray(ids) &&
  ids.every((id) => students.some(({ card }) => card && card.id === id));

export async function carryOut(deed: Deed, lesson: LessonRecord, ask: Ask): Promise<AgentResponse> {
  const { name, params } = deed;
  const { route, agreed, done } = DEEDS[name];
  try {
    const reply = hasJoined(lesson, deed) ? {} : await ask(routes[route].reply, params);
    const { need_more_info: more } = (reply ?? {}) as {
      need_more_info?: string[] | { title: string; content: string };
    };
    if (!more) {
      const { lesson_id } = params;
      const actions = [
        { type: 'refresh_page' },
        { type: 'navigate', target: 'lesson_detail', params: { lesson_id } },
        { type: 'close' },
      ] as const;
      return {
        type: 'action_result',
        content: { success: true, title: done, actions: [...actions] },
      };
    }
    const [title, message] = Array.isArray(more)
      ? ['仍要签到？', more.join('\n')]
      : [more.title, more.content];
    const action_data: Deed = { name, params: { ...params, ...agreed } };
    return { type: 'confirm', content: { type: 'warning', title, message, action_data } };
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    const content = { success: false, title: '没有成功', message: error.message };
    return { type: 'action_result', content };
  }
}
