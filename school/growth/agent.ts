/*
 * Answers a chat about one lesson by looking for known words, without any language model. A
 * message is matched to a topic, a form, a choice or a yes, and the reply tells the app what to
 * show next. The server keeps only who owns a session: every step travels in the messages, and a
 * Deed goes out with a question and comes back with the answer. Changes are made by carryOut
 * alone, which runs the school's usual routes for the caller.
 */
import { unitOf } from '../../src/common/CardCategory';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import type * as Api from '../../src/growth/assistant/AgentApi';
import type {
  AgentContents,
  AgentMessage,
  AgentResponse,
} from '../../src/growth/assistant/AgentResponse';
import { findBy, traitsOf } from '../../src/students/findBy';
import { isForTime, lastDay, left } from '../books/card';
import { openCards } from '../books/cards';
import { spanText, today } from '../common/clock';
import { find } from '../common/find';
import { namesOf, nextId } from '../common/lists';
import { answer, Refusal, type Routes } from '../common/routes';
import { pays } from '../lessons/lessonGuests';
import type { CardRecord, LessonRecord, Org, School } from '../School';
import { inProgress } from '../students/students';
import { lessonOf, rollOf } from '../timetable/lessons';
import { obstacle } from '../timetable/signsBooks';
import { carryOut, type Deed } from './agentDeeds';

declare module '../School' {
  interface School {
    /** Who talks to the assistant. */
    agentSessions: { id: number; user_id: number }[];
  }
}

/**
 * TypeScript can't tell that a generic type and its content belong to the same member of the
 * union, hence the cast. The parameters still check that they match.
 */
const say = <Type extends keyof AgentContents>(type: Type, content: AgentContents[Type]) =>
  ({ type, content }) as AgentResponse;

const confirm = (title: string, message: string, action_data: Deed) =>
  say('confirm', { title, message, action_data });

/** What the assistant can help with, by the word that asks for it. */
const TOPICS: Record<string, (school: School, lesson: LessonRecord) => AgentResponse> = {
  // A class_id of 0 makes the student search look through the whole org rather than one class.
  // Those already in the lesson are excluded.
  加: (_school, { students }) =>
    say('student_picker', {
      title: '把谁加到这节课？',
      filter: { class_id: 0, exclude_ids: students.map(({ student }) => student.id) },
    }),
  签到: (school, lesson) => {
    const waiting = rollOf(lesson).filter(({ signed }) => !signed);
    if (!waiting.length) return say('text', { message: '这节课的学员都已签到。' });
    return say('options', {
      title: '给谁签到？',
      allow_multiple: true,
      required: true,
      options: waiting.map((entry) => {
        // Students who can't be signed in stay on the list, greyed out with the reason, so that
        // nobody seems to be missing.
        const reason = obstacle(school, lesson, entry);
        const { id, name } = entry.student;
        return { id, label: name, description: reason, disabled: !!reason };
      }),
    });
  },
  会议: (_school, { meeting_link }) =>
    say('form', {
      title: '线上会议',
      fields: [
        {
          name: 'meeting_link',
          label: '会议链接',
          type: 'textarea', // as meeting apps write an invitation
          required: true,
          default_value: meeting_link,
          validation: { pattern: 'https?://', message: '请粘贴会议的链接' },
        },
      ],
    }),
  信息: (_school, lesson) => {
    const { class: of, topic, teachers, students } = lesson;
    const signed = students.filter((one) => one.signed).length;
    // A lesson without a topic simply has one line less, as empty lines are filtered out below.
    const lines = [
      of.name,
      topic,
      spanText(lesson),
      `老师：${namesOf(teachers)}`,
      `学员${students.length}人，已签到${signed}人`,
    ];
    // The action returns as a link_action and is searched for the words in TOPICS, so it has to
    // contain one of them.
    const links = [{ text: '给学员签到', action: '签到' }];
    return say('text', { message: lines.filter(Boolean).join('\n'), links });
  },
};

/**
 * These keys have to match those of TOPICS, or tapping a link would only bring this same message
 * again. It is built once and shared by all chats.
 */
const UNKNOWN = say('text', {
  message: '这个我还不会。我可以帮你：',
  links: Object.entries({
    加: '加学员',
    签到: '给学员签到',
    会议: '设置线上会议',
    信息: '查询课节信息',
  }).map(([action, text]) => ({ text, action })),
});

type Do = (deed: Deed) => Promise<AgentResponse>;

function reply(school: School, lesson: LessonRecord, message: AgentMessage, org: Org, act: Do) {
  const lesson_id = lesson.id;
  switch (message.type) {
    case 'text':
    case 'link_action': {
      const wish = message.type === 'text' ? message.content : message.action;
      // The first match in the order of TOPICS wins: a wish with both 加 and 签到 opens the student
      // picker.
      const word = Object.keys(TOPICS).find((one) => wish.includes(one));
      return word ? TOPICS[word](school, lesson) : UNKNOWN;
    }
    case 'form_submit': {
      const { meeting_link } = message.form_data;
      // Sending the form is consent enough, so no confirmation comes in between. The lesson is the
      // one the chat is about.
      return act({ name: 'meet', params: { lesson_id, meeting_link } });
    }
    case 'confirm':
      // Nothing has been changed before the yes, so a no needs nothing undone.
      if (!message.confirm_result) return say('text', { message: '好的，已取消。' });
      // This may lead to another confirm, if the route wants to know more. Its deed then carries
      // the flags for a yes and passes through here once more.
      return act(message.action_data as Deed);
    case 'selection':
      return chosen(school, lesson, message, org);
  }
}

/**
 * Adding a student takes several rounds: the picked student leads to the card picker, the picked
 * card to a question, and the yes to the deed. Any other component is taken as the choice of whom
 * to sign in.
 */
function chosen(
  school: School,
  { id: lesson_id, students }: LessonRecord,
  { component_type, selected_ids }: Extract<AgentMessage, { type: 'selection' }>,
  org: Org,
) {
  const [first] = selected_ids;
  if (!first) throw new Refusal('没有选择');
  if (component_type === 'student_picker') return say('card_picker', { student_id: first });
  if (component_type === 'card_picker') {
    // The card alone is enough to go on, as it knows its student; the earlier choice need not be
    // sent again.
    const { student, card_type } = find(school, org, 'cards', first);
    const question = `用「${card_type.name}」上这节课，仅此一次。`;
    return confirm(`加入${student.name}？`, question, {
      name: 'join',
      params: { lesson_id, student_card_ids: [first] },
    });
  }
  const names = students.flatMap(({ student }) =>
    selected_ids.includes(student.id) ? student : [],
  );
  // The ids go as one text, so 4 and 9 become "4,9".
  return confirm(`给${names.length}名学员签到？`, namesOf(names), {
    name: 'sign',
    params: { lesson_id, student_ids: selected_ids.join() },
  });
}

/**
 * The last day itself still counts: a card that ends today has 1 day, one that ends tomorrow 2,
 * and one that ended yesterday 0.
 */
const daysOn = (card: CardRecord) => Math.max(0, dayjs(lastDay(card)).diff(today(), 'day') + 1);

/** An assistant that knows a few things about a lesson. */
export const agentRoutes: Routes = {
  'POST /agent/session/new': answer<typeof Api.createAgentSession>((school, _, { person }) => {
    const id = nextId(school, 'agentSessions');
    school.agentSessions.push({ id, user_id: person.id });
    return { session_id: `${id}` };
  }),
  'POST /agent/chat': answer<typeof Api.sendAgentMessage>(
    async (school, { session_id, message, context }, caller, request) => {
      // Session ids are numbers here but text in the app, so they are compared as text. A session
      // of somebody else gets the same reply as one that doesn't exist.
      const isTheirs = school.agentSessions.some(
        ({ id, user_id }) => `${id}` === session_id && user_id === caller.person.id,
      );
      if (!isTheirs) throw new Refusal('会话不存在或已结束', 404);
      const lesson = lessonOf(school, caller.org, context.lesson_id ?? 0);
      // The deed runs with this caller and request, so the routes see the user and not the
      // assistant.
      const act: Do = (deed) =>
        carryOut(deed, lesson, (route, params) => route(school, params, caller, request));
      // Some replies are ready and others are promises; await takes both.
      return { response: await reply(school, lesson, message, caller.org, act) };
    },
  ),
  'GET /agent/search/students': answer<typeof Api.searchStudentsForAgent>(
    (school, { keyword, class_id, exclude_ids = [] }, { org }) => {
      const of = class_id ? find(school, org, 'classes', class_id) : undefined;
      const isFound = findBy(keyword);
      // All three conditions must hold: not excluded, a member of the class if one is given, and
      // matching the keyword.
      const found = inProgress(school, org).filter(
        (one) =>
          !exclude_ids.includes(one.id) &&
          (!of || of.members.some(({ student }) => student === one)) &&
          isFound(traitsOf(one)),
      );
      return {
        students: found.map(({ id, name, avatar_uri, default_mobile }) => ({
          id,
          name,
          avatar: avatar_uri ?? undefined,
          phone: default_mobile,
        })),
      };
    },
  ),
  'GET /agent/student/cards': answer<typeof Api.getStudentCardsForAgent>(
    (school, { student_id, lesson_id = 0 }, { org }) => {
      // The lesson is needed only to mark cards that can't pay for it. They are still listed, with
      // the reason. What remains is days for a card that runs for a time, and otherwise what is
      // left on it.
      const lesson = lessonOf(school, org, lesson_id);
      return {
        cards: openCards(school, find(school, org, 'students', student_id)).map((card) => ({
          id: card.id,
          name: card.card_type.name,
          remain_count: isForTime(card) ? daysOn(card) : left(card),
          unit: unitOf(card.card_type.category),
          expire_date: lastDay(card),
          ...(!pays(lesson, card) && { disabled: true, disabled_reason: '不能用于此课节' }),
        })),
      };
    },
  ),
};
