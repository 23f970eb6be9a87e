/*
 * Keeps the rules on charging for missed lessons and on what parents are told, for an org and for
 * those of its classes that differ. All of them lie in school.orgRules: one record without a class
 * per org, and one per class, each made when first asked for. Reading goes through rulesFor, which
 * takes the class's rules of a kind if it has any and the org's otherwise. The routes change the
 * same records, so a change counts from the next lesson that is looked at. Times for reminders are
 * kept for the org alone.
 */
import type { SignTag } from '../../src/lessons/LessonStudent';
import { MARKS } from '../../src/lessons/marks';
import type * as Api from '../../src/org/OrgApi/rules';
import type { ConsumeRules } from '../../src/org/rules/ConsumeRules';
import type { Notice, NotifyRules } from '../../src/org/rules/NotifyRules';
import { support_card_categories } from '../cards/cardTypes';
import { setsUp, settings } from '../common/family';
import { answer, type Caller, type Routes, writtenBy } from '../common/routes';
import { tellParents } from '../phone';
import type { ClassRecord, LessonRecord, School, StudentRecord } from '../School';
import { classOf } from '../timetable/find';

interface Rules {
  consume: ConsumeRules;
  notify: NotifyRules;
}
/** What holds in an org, or in one of its classes, which may have either of its own. */
interface RulesRecord extends Partial<Rules> {
  org_id: number;
  /**
   * Missing in the record that holds for the org itself.
   */
  class?: ClassRecord;
  /** When students are reminded of their lessons: minutes before, and an hour of the day before. */
  befores?: string[];
  fixed_hour?: string;
}
/**
 * Adds the list to the School type only; the array itself has to exist before any rules are looked
 * up, since added pushes to it.
 */
declare module '../School' {
  interface School {
    orgRules: RulesRecord[];
  }
}

/**
 * A function rather than a constant, so that each org gets objects of its own and no two share
 * them.
 */
const usual = (): Rules & Partial<RulesRecord> => ({
  consume: { absent_consume: 'always_inquiry', ask_for_leave_consume: 'always_inquiry' },
  notify: {
    sign: 'default',
    cancel_sign: 'default',
    absent: 'default',
    ask_for_leave: 'default',
  },
  befores: ['120'],
});

/**
 * Returns the record that it stores, so a lookup can create what it does not find and hand it on
 * in one step.
 */
function added(school: School, rules: RulesRecord) {
  school.orgRules.push(rules);
  return rules;
}
const rulesOfOrg = (school: School, org_id: number) =>
  (school.orgRules.find((one) => one.org_id === org_id && !one.class) ??
    added(school, { org_id, ...usual() })) as RulesRecord & Rules;
/**
 * A new record for a class has neither kind of rules, and so changes nothing: rulesFor still falls
 * back to the org's.
 */
const rulesOfClass = (school: School, of: ClassRecord) =>
  school.orgRules.find((one) => one.class === of) ??
  added(school, { org_id: of.org_id, class: of });

/** Gives a class rules of its own, which begin as those of the org. */
export function setApart(school: School, of: ClassRecord, kind: keyof Rules) {
  // Cloned, so the class and the org share no object and a later change to one can not show up in
  // the other.
  const { consume, notify } = structuredClone(rulesOfOrg(school, of.org_id));
  // Writes the one kind that was asked for. With 'notify', the class gets its own notices, while
  // its consume rules stay as they were. Doing it again starts over from what the org has now.
  Object.assign(rulesOfClass(school, of), { [kind]: { consume, notify }[kind] });
}

/** A copy of a class goes by the same rules. */
export const copyRules = (school: School, of: ClassRecord, copy: ClassRecord) =>
  added(school, { ...rulesOfClass(school, of), class: copy });

/**
 * A kind is taken whole from the class or whole from the org, never mixed. A class with its own
 * consume rules and no notify rules is charged by its own and notified by the org's.
 */
const rulesFor = <Kind extends keyof Rules>(school: School, of: ClassRecord, kind: Kind) =>
  (rulesOfClass(school, of)[kind] ?? rulesOfOrg(school, of.org_id)[kind]) as Rules[Kind];

/** Whether a student who misses a lesson is charged for it. */
export const consumeRuleOf = (school: School, lesson: LessonRecord, tag: SignTag) =>
  tag ? rulesFor(school, lesson.class, 'consume')[`${MARKS[tag].key}_consume`] : undefined;

/**
 * Each one ends a sentence that begins with the class and the student: sign for 安安 in 启蒙班 gives
 * 「启蒙班」安安已签到。
 */
const TEXTS: Record<Notice, string> = {
  sign: '已签到',
  cancel_sign: '的签到已撤销',
  absent: '未到课',
  ask_for_leave: '已请假',
};
/** Tells a student's parents what became of a lesson, if the org wants them to hear it. */
export function notify(
  school: School,
  { class: of }: LessonRecord,
  student: StudentRecord,
  notice: Notice,
) {
  // What counts is whether the key is there, not its value. The edit route therefore has to drop a
  // notice that is turned off instead of storing it empty.
  if (!(notice in rulesFor(school, of, 'notify'))) return;
  tellParents(school, student, `「${of.name}」${student.name}${TEXTS[notice]}。`);
}

/**
 * The keys are minutes. Object.entries gives them as strings, which is why befores holds strings
 * too, and in rising order, whatever the order in befores.
 */
const BEFORES = { 30: '课前30分钟', 60: '课前1小时', 120: '课前2小时', 1440: '课前1天' };
/**
 * Joins the chosen times for display: befores ['120'] with fixed_hour '20' gives 课前2小时、前一天20:00,
 * and no times at all give 无.
 */
const titleOf = ({ befores = [], fixed_hour }: RulesRecord) =>
  [
    ...Object.entries(BEFORES).flatMap(([id, title]) => (befores.includes(id) ? title : [])),
    ...(fixed_hour ? [`前一天${fixed_hour}:00`] : []),
  ].join('、') || '无';

/**
 * The classes of the caller's org that have a record. The org's own record has no class and drops
 * out. A record may lack one kind or both, so each route still filters for the kind that it shows.
 */
const apart = (school: School, { org }: Caller) =>
  school.orgRules.flatMap(({ class: of, ...rules }) =>
    of?.org_id === org.id ? { id: of.id, name: of.name, ...rules } : [],
  );

/** The rules that a request changes: those of a class, or of the caller's org. */
const rulesToChange = (school: School, { org }: Caller, class_id = 0) =>
  class_id ? rulesOfClass(school, classOf(school, org, class_id)) : rulesOfOrg(school, org.id);

export const orgRulesRoutes: Routes = {
  ...writtenBy(setsUp, {
    'GET /org/lesson_consume_settings': answer<typeof Api.getLessConsumeSettings>(
      (school, _params, { org }) => ({
        lesson_consume_setting: { ...rulesOfOrg(school, org.id).consume, support_card_categories },
      }),
    ),
  }),
  ...settings({
    'POST /org/lesson_consume_settings/v2/edit.json': answer<
      typeof Api.requestEditLessConsumeSettings
    >((school, { class_id, ...change }, caller) => {
      const rules = rulesToChange(school, caller, class_id);
      // Fields that the request leaves out keep their values.
      rules.consume = { ...rules.consume, ...change };
      return { lesson_consume_setting: rules.consume };
    }),
    'GET /org/lesson_consume_settings/classes': answer<
      typeof Api.getOrgLessonConsumeSettingsClasses
    >((school, _params, caller) => ({
      classes: apart(school, caller)
        .filter(({ consume }) => consume)
        .map(({ id, name, consume }) => ({ id, name, lesson_consume_setting: consume })),
    })),
    'POST /org/lesson_consume_settings/classes/add': answer<
      typeof Api.requestOrgLessonConsumeAddClass
    >((school, { class_id }, { org }) =>
      setApart(school, classOf(school, org, class_id), 'consume'),
    ),
    'POST /org/lesson_consume_settings/classes/delete': answer<
      typeof Api.requestOrgLessonConsumeDeleteClass
    >((school, { class_id }, caller) => {
      // Clears this kind and keeps the record, as the class may still have notify rules of its
      // own. From here on rulesFor finds the org's consume rules again.
      rulesToChange(school, caller, class_id).consume = undefined;
    }),

    'GET /org/notify_settings': answer<typeof Api.getOrgNotifySettings>(
      (school, _params, { org }) => {
        const rules = rulesOfOrg(school, org.id);
        return { notify_setting: { ...rules.notify, lesson_time_before_title: titleOf(rules) } };
      },
    ),
    'POST /org/notify_settings/v3/edit.json': answer<typeof Api.requestEditNotifySettings>(
      (school, change, caller) => {
        // Two kinds of request share this path. One that carries reminder times changes those and
        // nothing else; any other is about notices.
        if ('lesson_time_before' in change) {
          const { lesson_time_before, lesson_time_fixed_before } = change;
          // No class is passed on, so the times are always those of the org.
          const rules = rulesToChange(school, caller);
          // Turned into strings to match the keys of BEFORES; a number would never be found there.
          rules.befores = lesson_time_before.map(String);
          // A request without an hour clears the one set before.
          rules.fixed_hour = lesson_time_fixed_before;
          return {};
        }
        const { class_id, ...notices } = change;
        const rules = rulesToChange(school, caller, class_id);
        // The change is laid over the present notices before the empty ones go. From sign and
        // absent both 'default', a change of sign to '' leaves just absent, and notify then keeps
        // quiet about sign.
        const all = Object.entries({ ...rules.notify, ...notices });
        rules.notify = Object.fromEntries(all.filter(([, value]) => value)); // one without a value is off
        return {
          notify_setting: {
            ...rules.notify,
            lesson_time_before_title: class_id ? undefined : titleOf(rules),
          },
        };
      },
    ),
    'GET /org/notify_settings/classes': answer<typeof Api.getOrgNotifySettingsClasses>(
      (school, _params, caller) => ({
        classes: apart(school, caller)
          .filter(({ notify }) => notify)
          .map(({ id, name, notify }) => ({ id, name, notify_setting: notify })),
      }),
    ),
    'POST /org/notify_settings/classes/add': answer<typeof Api.requestOrgNotifyAddClass>(
      (school, { class_id }, { org }) => setApart(school, classOf(school, org, class_id), 'notify'),
    ),
    'POST /org/notify_settings/classes/delete': answer<typeof Api.requestOrgNotifyDeleteClass>(
      (school, { class_id }, caller) => {
        // As with the consume rules, the record stays and the class goes back to the notices of
        // the org.
        rulesToChange(school, caller, class_id).notify = undefined;
      },
    ),
    'GET /org/notify_settings/lesson_time_befores': answer<
      typeof Api.getNotifySettingsLessonTimeBefores
    >((school, _params, { org }) => {
      // Lists every time on offer with a mark on the chosen ones, so a screen can show the whole
      // choice. No fixed hour is sent as an empty string.
      const { befores = [], fixed_hour } = rulesOfOrg(school, org.id);
      return {
        lesson_time_befores: Object.entries(BEFORES).map(([id, title]) => ({
          id,
          title,
          selected: befores.includes(id),
        })),
        lesson_time_fixed_before: fixed_hour ?? '',
      };
    }),
  }),
};
