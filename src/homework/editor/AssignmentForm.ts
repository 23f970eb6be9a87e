import { dayjs } from '../../common/CommonUtils/dayjs';
import type { Assignment, AssignmentType } from '../Assignment';
import type { AssignmentContent } from '../AssignmentsApi';
import type { HomeworkScoreRule } from '../HomeworkScoreRule';
import { EVERY_DAY, taskDays } from '../taskDays';

/** What stands in the editor, besides attachments and receivers. */
export interface AssignmentForm {
  title: string;
  content: string;
  submit_online: boolean;
  /** 0 is none. */
  deadline: number;
  start_date: number;
  end_date: number;
  byweekday: number[];
  /** What is practised, a group a day. Absent while a stored plan stays as it is. */
  task_group_eids?: string[];
  /** Absent while nobody has chosen one. */
  scoring?: HomeworkScoreRule;
}

const inDays = (days: number) => dayjs().startOf('day').add(days, 'day').unix();

export function formOf(edited?: Assignment): AssignmentForm {
  const { score_homework, score_type, full_score, level_range, score_desc } = edited ?? {};
  return {
    title: edited?.title ?? '',
    content: edited?.content ?? '',
    submit_online: edited?.submit_online ?? true,
    deadline: edited?.deadline ?? 0,
    start_date: edited?.start_date ?? inDays(0),
    end_date: edited?.end_date ?? inDays(6),
    byweekday: edited?.byweekday?.length ? edited.byweekday : EVERY_DAY,
    scoring: edited && {
      ...(score_homework && { score_type, full_score, level_range, desc: score_desc }),
    },
  };
}

/** Nobody misses the first day of a task that begins when its students have heard of it. */
export function startingFrom(form: AssignmentForm, heardAt: number): AssignmentForm {
  const { start_date, end_date } = form;
  const first = dayjs.unix(heardAt).startOf('day');
  const later = first.diff(dayjs.unix(start_date), 'day');
  if (later <= 0) return form;
  const end = dayjs.unix(end_date).add(later, 'day');
  return { ...form, start_date: first.unix(), end_date: end.unix() };
}

/** Why a form can't be sent, if so. Students don't hear of it before `heardAt`. */
export function missingIn(type: AssignmentType, form: AssignmentForm, isNew: boolean, heardAt = 0) {
  const { title, submit_online, deadline } = form;
  if (!title) return '请输入标题';
  const isDue = type === 'normal' && submit_online && deadline > 0;
  if (isDue && deadline <= heardAt) return '截止时间不能早于课节结束时间';
  if (isNew && type === 'daka' && !taskDays(form).length) return '打卡周期内没有需要打卡的日子';
}

function scoringOf({ score_type, level_range = [], full_score = 0 }: HomeworkScoreRule) {
  if (!score_type) return { score_homework: false };
  const most = score_type === 'level' ? { level_range } : { full_score: Number(full_score) };
  return { score_homework: true, score_type, ...most };
}

/** A check-in task keeps its days, and a practice its tasks until others are picked. */
function planOf(type: AssignmentType, form: AssignmentForm, isNew: boolean) {
  const { start_date, end_date, byweekday, task_group_eids } = form;
  if (type === 'daka') return isNew && { start_date, end_date, byweekday };
  if (type === 'normal' || !task_group_eids) return {};
  const days = task_group_eids.length > 1 ? byweekday : EVERY_DAY;
  return { start_date, byweekday: days, task_group_eids };
}

/** The form as requests carry it. */
export function contentOf(
  type: AssignmentType,
  form: AssignmentForm,
  isNew: boolean,
): AssignmentContent {
  const { title, content, submit_online, deadline, scoring = {} } = form;
  return {
    title,
    ...(content && { content }),
    ...(type === 'normal' && { submit_online }),
    ...(type === 'normal' && submit_online && deadline && { deadline }),
    ...planOf(type, form, isNew),
    ...(type !== 'practice' && scoringOf(scoring)),
  };
}
