import { pick } from 'es-toolkit/object';
import { isEqual } from 'es-toolkit/predicate';
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { mayBeDone } from '../../app/sender';
import { countsOf } from '../../attendance/CategoryConsumes';
import { type CardDeductions, countedIn } from '../../common/CardCategory';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { keepTheirs } from '../../common/form/keepTheirs';
import { spanOf } from '../../common/form/TimeRow';
import { nextTime } from '../../common/time/chooseTime';
import { type Day, todayIs } from '../../common/time/Day';
import {
  getLessonRecurrences,
  type LessonDefaults,
  type LessonRecurrence,
  type WantedTime,
} from '../../lessons/LessonApi/scheduling';
import {
  type ChosenTeaching,
  idsOf,
  keepTheirStaff,
  teachingOf,
} from '../../lessons/pickers/TeachingRows';
import { type LessonTimes, withEnd } from './LessonTimes';
import { nextDayOf, type RepeatRule, repeatOf } from './RepeatRule';

export interface LessonFormProps {
  class_id: number;
  defaults: LessonDefaults;
  support_card_categories?: CardDeductions;
  lesson_recurrence?: LessonRecurrence;
}

interface Form {
  /** On days that are picked one by one, in place of a rule. */
  isFree: boolean;
  dates: Day[];
  /** Of the first lesson. */
  day: Day;
  times: LessonTimes;
  rule: RepeatRule;
  teaching: ChosenTeaching;
  /** Deductions that were changed here. */
  changed: CardDeductions;
}

/** Whoever changes one of these has seen the others. */
const WHEN = ['day', 'times', 'rule'] as const;
const RULE = ['interval', 'freq', 'byweekday', 'repeat_count', 'until', 'avoid_holidays'] as const;

function begin({ defaults, lesson_recurrence: edited }: LessonFormProps): Form {
  const { teachers, classroom, show_teacher_assistant } = defaults;
  const teaching = teachingOf(teachers, classroom);
  const form = { isFree: false, dates: [], changed: {} };
  if (!edited) {
    return {
      ...form,
      day: todayIs(),
      times: { start: nextTime(), end: '', minutes: 0 },
      rule: {},
      teaching: { ...teaching, assistants: show_teacher_assistant ? teaching.assistants : [] },
    };
  }
  const [start, end] = [edited.dtstart, edited.lesson_et].map((time) => formatTime(time, 'HH:mm'));
  return {
    ...form,
    day: formatTime(edited.dtstart, 'YYYY-MM-DD'),
    times: withEnd({ start, end, minutes: 0 }, end),
    rule: pick(edited, RULE),
    teaching: teachingOf(edited.teachers, edited.classroom),
  };
}

/** What lessons take off cards unless it is changed: as they do now, or as their class has it. */
function presetsOf({ defaults, support_card_categories = {}, ...props }: LessonFormProps) {
  const { class_hour_sign_use_count: hours = 1, fee_sign_use_count: fee } = defaults;
  const own = props.lesson_recurrence?.support_card_categories;
  const presets: CardDeductions = own ?? { class_hour: { count: hours }, fee: { count: fee } };
  const kinds = countedIn(support_card_categories);
  return Object.fromEntries(kinds.map((kind) => [kind, presets[kind] ?? {}])) as CardDeductions;
}

/** The form of new lessons, and how it is sent. */
export function useLessonForm(props: LessonFormProps) {
  const { class_id, defaults } = props;
  /** The rule as the form shows it, but for what was changed here. */
  const [edited, setEdited] = useState(props.lesson_recurrence);
  const [form, setForm] = useState(() => begin(props));
  const presets = presetsOf(props);
  const { isFree, dates, day, times, rule, teaching, changed } = form;
  const { start, end } = times;
  const lesson_recurrence_id = edited?.id;

  const onDates = () => ({
    start_time_str: start,
    end_time_str: end,
    arrange_date: dates.map((date) => dayjs(date).unix()),
  });

  /** When teachers and rooms are wanted, as far as that is known. */
  function wantedTime(): WantedTime {
    if (!start || !end || (isFree && !dates.length)) return {};
    if (isFree) return onDates();
    const next = nextDayOf(rule, day); // who was free on a day long over says nothing
    return { start_time: `${next} ${start}`, end_time: `${next} ${end}`, lesson_recurrence_id };
  }

  /**
   * Of a rule, what was not changed here is as a colleague has it by now. If both have changed when its lessons
   * are, theirs is shown first.
   */
  async function current(): Promise<Form | undefined> {
    if (!edited) return form;
    const { lesson_recurrence: rules = [] } = await getLessonRecurrences({ class_id });
    const now = rules.find(({ id }) => id === edited.id) ?? edited;
    const [given, theirs] = [edited, now].map((one) => begin({ ...props, lesson_recurrence: one }));
    const [own, before, after] = [form, given, theirs].map((one) => pick(one, WHEN));
    const isNew = !isEqual(before, after) && !mayBeDone();
    if (isNew && !isEqual(own, before) && !isEqual(own, after)) {
      setEdited(now);
      setForm({ ...form, ...after });
      toast('上课时间已被修改，请核对后重新提交');
      return;
    }
    const whole = keepTheirs(form, given, theirs, WHEN);
    const { classroom } = keepTheirs(teaching, given.teaching, theirs.teaching);
    const staff = keepTheirStaff(teaching, given.teaching, theirs.teaching);
    return { ...whole, teaching: { ...staff, classroom } };
  }

  /** What is asked before the lessons are saved, and what saves them. Says what is missing. */
  async function build() {
    const whole = await current();
    if (!whole) return;
    const { isFree, dates, day, times, rule, teaching, changed } = whole;
    const { start, end } = times;
    const span = spanOf({ day, start, end });
    if (!span) return;
    if (isFree && !dates.length) return toast('请选择日期');

    const { teachers, assistants, classroom } = teaching;
    const common = {
      class_id,
      lesson_recurrence_id,
      support_card_categories: countsOf(edited ? changed : { ...presets, ...changed }),
      classroom_id: classroom?.id,
      ...(isFree ? onDates() : repeatOf(rule)),
    };
    const [start_time, end_time] = [start, end].map((time) => `${day} ${time}:00`);
    return {
      check: { ...common, ...(!isFree && span), teacher_ids: idsOf([...teachers, ...assistants]) },
      save: {
        ...common,
        ...(!isFree && { start_time, end_time }),
        teacher_ids: idsOf(teachers),
        assistant_ids: defaults.show_teacher_assistant ? idsOf(assistants) : undefined,
      },
    };
  }

  return {
    ...form,
    edited,
    deductions: { ...presets, ...changed },
    change: (fresh: Partial<Form>) => setForm((old) => ({ ...old, ...fresh })),
    changeTimes: (fresh: (times: LessonTimes) => LessonTimes) =>
      setForm((old) => ({ ...old, times: fresh(old.times) })),
    wantedTime,
    build,
  };
}
