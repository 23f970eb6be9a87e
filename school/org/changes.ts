import { groupBy, mapValues, uniq } from 'es-toolkit';
import { unitOf } from '../../src/common/CardCategory';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { isForTime } from '../books/card';
import { spanText, timeText } from '../common/clock';
import { idsOf, namesOf } from '../common/lists';
import type { Routes } from '../common/routes';
import { type LeadRecord, nextFollow } from '../crm/leads';
import type {
  ClassRecord,
  LessonRecord,
  RollCallEntry,
  School,
  StudentRecord,
  Teaching,
} from '../School';
import { isGuest } from '../timetable/roll';
import { usedCount } from '../timetable/signsBooks';
import { isEndless } from '../timetable/times';

/** Something of a class, a lesson or a lead that has become something else. */
export interface Change extends Act {
  class?: ClassRecord;
  lead?: LeadRecord;
  lesson?: LessonRecord;
  /** Whose sign it was. */
  student?: StudentRecord;
  what: string;
  before: string;
  after: string;
}
declare module '../School' {
  interface School {
    /** What people changed in classes, lessons and leads, newest last. */
    changes: Change[];
  }
}

const teaching = ({ classroom, teachers, assistants, support_card_categories }: Teaching) => ({
  教室: classroom?.name,
  老师: namesOf(teachers),
  助教: namesOf(assistants),
  扣课: Object.entries(support_card_categories ?? {})
    .flatMap(([category, { count }]) => (count ? count + unitOf(category as 'fee') : []))
    .join('、'),
});

/** How a student's sign stands, in words; nothing before anybody has seen to it. */
export function signText(lesson: LessonRecord, entry: RollCallEntry) {
  const state = entry.signed ? '已签到' : entry.tag;
  const count = usedCount(lesson, entry);
  const isCounted = !!entry.signed && !!entry.card && !isForTime(entry.card);
  const isFree = !count && (entry.set_count === 0 || isCounted);
  if (!count && !isFree) return state ?? '';
  const cost = isFree ? '不扣课' : `扣${count}${unitOf(entry.card?.card_type.category)}`;
  return `${state || '未签到'}，${cost}`;
}

const lessonFacts = (lesson: LessonRecord) => ({
  上课时间: spanText(lesson),
  ...teaching(lesson),
  课节主题: lesson.topic,
  停课原因: lesson.suspended
    ? lesson.suspended_reason || '停课'
    : lesson.resumed_reason && `已恢复上课，${lesson.resumed_reason}`,
  线上会议: lesson.meeting_link,
  临时学员: namesOf(lesson.students.filter(isGuest).map(({ student }) => student)),
});

const classFacts = ({ lessons, rules }: School, of: ClassRecord) => ({
  班级名称: of.name,
  课程: of.course?.name,
  ...teaching(of),
  人数上限: of.max_student_count ? `${of.max_student_count}人` : '',
  约课: of.appointment_enable ? '开启' : '',
  备注: of.note,
  状态: of.closed ? '已完结' : '开班中',
  排课: rules.some((rule) => rule.class === of && isEndless(rule))
    ? '长期'
    : `${lessons.filter((one) => one.class === of).length}节`,
});

type Subject = Pick<Change, 'class' | 'lesson' | 'student' | 'lead'>;
/** What a person sees of something, by its name. */
type Facts = Record<string, string | undefined>;

function leadFacts(school: School, lead: LeadRecord): Facts {
  const { salesman, intention, ended } = lead;
  const next = nextFollow(school, lead);
  return {
    跟进人: salesman?.name,
    意向等级: intention,
    下次跟进时间: next ? timeText(next) : '',
    状态: ended ? { finished: '已完成', abandoned: '已放弃' }[ended.as] : '跟进中',
  };
}

/** Leads and classes as they stand, with the lessons of these and the signs in them. */
function look(school: School, { classes, leads }: Named) {
  const seen = new Map<string, { of: Subject; facts: Facts }>();
  const add = (of: Subject, facts: Facts) =>
    seen.set([of.lead?.id, of.class?.id, of.lesson?.id, of.student?.id].join(), { of, facts });
  for (const lead of leads) add({ lead }, leadFacts(school, lead));
  for (const one of classes) add({ class: one }, classFacts(school, one));
  for (const lesson of school.lessons) {
    const of = { class: lesson.class, lesson };
    if (!classes.includes(lesson.class)) continue;
    add(of, lessonFacts(lesson));
    for (const entry of lesson.students) {
      add({ ...of, student: entry.student }, { 签到: signText(lesson, entry) });
    }
  }
  return seen;
}

interface Named {
  classes: ClassRecord[];
  leads: LeadRecord[];
}

/** The lessons where students are instead: they change along. */
const insteadOf = ({ makeups, shifts }: School, lessons: LessonRecord[]) =>
  [
    ...makeups.map(({ missed, lesson }) => [missed, lesson]),
    ...shifts.map(({ from, to }) => [from, to]),
  ]
    .filter((pair) => pair.some((one) => lessons.includes(one)))
    .flat();

/** The leads that a request names, and the classes, by themselves or by a lesson. */
function named(school: School, params: Record<string, unknown>, isOfClass: boolean): Named {
  const { classes, lessons, rules, moves, leaveRequests } = school;
  const ids = (...names: string[]) =>
    names.flatMap((name) => {
      const given = params[name];
      return typeof given === 'string' ? idsOf(given) : given;
    });
  const [ofClass, ofLesson, ofRule, ofMove, ofLeave] = [
    ids('class_id', 'class_ids', 'to_class_id', ...(isOfClass ? ['id'] : [])),
    ids('lesson_id', 'lesson_ids', 'origin_lesson_id'),
    ids('lesson_recurrence_id'),
    ids('stream_id', 'stream_ids', 'action_id'),
    ids('ask_for_leave_id'),
  ];
  const asked = leaveRequests.filter(({ id }) => ofLeave.includes(id)).map(({ lesson }) => lesson);
  const own = [...lessons.filter(({ id }) => ofLesson.includes(id)), ...asked];
  const found = [
    ...classes.filter(({ id }) => ofClass.includes(id)),
    ...[...own, ...insteadOf(school, own), ...rules.filter(({ id }) => ofRule.includes(id))].map(
      (one) => one.class,
    ),
    ...moves.filter(({ id }) => ofMove.includes(id)).map(({ member }) => member.class),
  ];
  const told = school.leadActivities.filter(({ id }) => id === params.activity_id);
  const leads = [
    ...school.leads.filter(({ id }) => id === params.leads_id),
    ...told.map(({ lead }) => lead),
  ];
  return { classes: uniq(found), leads };
}

type Reply = Routes[keyof Routes]['reply'];

/** Notes what a request changes, and who sent it. */
const noting =
  (reply: Reply, isOfClass: boolean): Reply =>
  async (school, params, caller, request) => {
    const watched = named(school, params, isOfClass);
    if (!watched.classes.length && !watched.leads.length)
      return reply(school, params, caller, request);
    const act = actOf(caller.staff); // refuses whoever works nowhere, before anything is done
    const before = look(school, watched);
    const answer = await reply(school, params, caller, request);
    const changes: Change[] = [];
    const now = look(school, watched);
    for (const [key, { of }] of before) {
      // Whoever was taken off a roll call may come back to it, without the sign.
      const isOff = of.student && !now.has(key) && school.lessons.includes(of.lesson!);
      if (isOff) now.set(key, { of, facts: { 签到: '' } });
    }
    for (const [key, { of, facts }] of now) {
      const old = before.get(key)?.facts ?? (of.student ? {} : facts); // a new lesson hasn't changed
      for (const [what, after = ''] of Object.entries(facts)) {
        const { [what]: was = '' } = old;
        if (was !== after) changes.push({ ...act, ...of, what, before: was, after });
      }
    }
    school.changes.push(...changes, ...inClasses(changes));
    return answer;
  };

/** The class tells, too, what became of several of its lessons at once. */
function inClasses(changes: Change[]): Change[] {
  const ofLessons = changes.filter(({ lesson, student }) => lesson && !student);
  const alike = Object.values(groupBy(ofLessons, (one) => `${one.class?.id} ${one.what}`));
  const first = (texts: string[]) => {
    const [one = '', other] = uniq(texts.filter(Boolean));
    return other ? `${one}等` : one;
  };
  return alike
    .filter(({ length }) => length > 1)
    .map((all) => ({
      ...all[0],
      lesson: undefined,
      what: `${all.length}节课的${all[0].what}`,
      before: first(all.map((one) => one.before)),
      after: first(all.map((one) => one.after)),
    }));
}

/** The same routes, with a log of what they change in classes, lessons and leads. */
export const logged = (routes: Routes): Routes =>
  mapValues(routes, (route, name) =>
    name.startsWith('POST') && !route.open
      ? { ...route, reply: noting(route.reply, name.startsWith('POST /class/')) }
      : route,
  );
