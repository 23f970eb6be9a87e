/*
 * Finds current students who had no lesson, or attended none, within a span, and lists them by
 * page or as a CSV file. Both routes go through pendingLoss for the choice and order of students
 * and through lossRow for the wording, so the page and the export can't disagree.
 */
import { sortBy } from 'es-toolkit';
import { DAY } from '../../src/common/time/Day';
import type * as Api from '../../src/lifecycle/loss/PendingLossApi';
import { openCards } from '../books/cards';
import { checkDays } from '../books/periods';
import { dayAt, now } from '../common/clock';
import { csv } from '../common/csv';
import { heldBy } from '../common/find';
import { namesOf, page } from '../common/lists';
import { answer, Refusal, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { Org, RollCallEntry, School, StudentRecord } from '../School';
import { isOngoing, membershipsOf, pauseOf } from '../timetable/roll';

/**
 * For each kind, which entries of a roll count, and how the note begins or what it says if there
 * was none.
 */
const KINDS: Record<
  Api.LossKind,
  { counts: (entry: RollCallEntry) => boolean | undefined; last: string; never: string }
> = {
  no_lesson: { counts: () => true, last: '最近排课', never: '从未排课' },
  no_attendance: { counts: ({ signed }) => signed, last: '最近出勤', never: '从未出勤' },
};

/** From which moment up to which one. */
function spanOf({ filter_time, start_date, end_date }: Omit<Api.LossFilter, 'filter_type'>) {
  // Two given dates win over filter_time. The end is exclusive, as the comparisons in pendingLoss
  // show.
  if (start_date !== undefined && end_date !== undefined) {
    checkDays((end_date - start_date) / DAY);
    return [start_date, end_date];
  }
  // An empty text would become 0 and pass as a whole number, so it is refused separately.
  const days = Number(filter_time);
  if (!filter_time || !Number.isInteger(days)) throw new Refusal('请选择查询范围');
  checkDays(Math.abs(days));
  // A negative number looks back and a positive one ahead: -30 gives 30 days ago up to now, 30
  // gives now up to 30 days on. Sorting puts the earlier moment first.
  return [now(), now() + days * DAY].sort((one, other) => one - other);
}

/** Students of today who had nothing of a kind for a time. Those for whom it is longest come first. */
export function pendingLoss(school: School, org: Org, { filter_type, ...range }: Api.LossFilter) {
  const { counts, last, never } = KINDS[filter_type] ?? KINDS.no_lesson;
  const [from, to] = spanOf(range);
  const seen = new Set<StudentRecord>();
  const latest = new Map<StudentRecord, number>();
  for (const { start_time, suspended, students } of school.lessons) {
    if (suspended) continue;
    for (const entry of students) {
      if (!counts(entry)) continue;
      if (start_time >= from && start_time < to) seen.add(entry.student);
      // There is no lower bound here, so the note can name a lesson from before the span. Each
      // later lesson overwrites the one before, which is right only while school.lessons is in
      // order of time.
      if (start_time < to) latest.set(entry.student, start_time); // they stand in their order
    }
  }
  const lost = school.students
    .filter(heldBy(school, org))
    .filter((one) => one.new_status === 'in_progress' && !seen.has(one))
    .filter(({ since = 0 }) => since <= from); // who came later hasn't been missed yet
  // Whoever never had any counts as 0 and so comes before everybody with a date.
  return sortBy(lost, [(one) => latest.get(one) ?? 0, 'pinyin_name', 'id']).map((student) => {
    const time = latest.get(student);
    return { student, note: time ? `${last}${dayAt(time)}` : never };
  });
}

type Lost = ReturnType<typeof pendingLoss>[number];

function lossRow(school: School, { student, note }: Lost): Api.PendingLoss {
  const classes = membershipsOf(school, student).filter((one) => isOngoing(one));
  return {
    student: { ...namedOf(student), pause: !!pauseOf(school, student) },
    extra_note: note,
    student_cards_name: namesOf(openCards(school, student).map(({ card_type }) => card_type)),
    current_class_name: namesOf(classes.map((one) => one.class)),
  };
}

export const pendingLossRoutes: Routes = {
  'GET /students/pending_loss_list': answer<typeof Api.requestPendingLossList>(
    (school, { pn, cpp, ...filter }, { org }) => ({
      list: page(pendingLoss(school, org, filter), { pn, cpp }).map((one) => lossRow(school, one)),
    }),
  ),
  'GET /students/pending_loss_list/export': answer<typeof Api.requestPendingLossListExport>(
    (school, filter, { org }) => {
      // Takes all rows, without paging.
      const rows = pendingLoss(school, org, filter).map((one) => lossRow(school, one));
      return csv('待流失学员', [
        ['姓名', '说明', '休学中', '持有课卡', '所在班'],
        ...rows.map(({ student, ...row }) => [
          student.name,
          row.extra_note,
          student.pause ? '是' : '',
          row.student_cards_name,
          row.current_class_name,
        ]),
      ]);
    },
  ),
};
