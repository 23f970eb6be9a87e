/*
 * Answers the pages, charts and exports about students who join, leave or change classes. Each
 * route takes the steps of one kind from `stepsIn`, mostly narrows them to a period, and then
 * lists them by month, groups them or writes them to a CSV sheet. The groupings by class and by
 * teacher share their code and differ only in the `KeysOf` function that is passed in. Nothing is
 * stored here: the figures are counted from the moves on each request.
 */
import type { Period } from '../../src/analysis/GroupCount';
import type * as Api from '../../src/scheduling/MovementApi';
import type { Flow } from '../../src/scheduling/MovementApi';
import type { StudentStream } from '../../src/students/StudentStream';
import { timeText } from '../common/clock';
import { csv } from '../common/csv';
import { arranges } from '../common/family';
import { pageAt, under } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { ClassRecord, Staff } from '../School';
import { stepsIn } from '../timetable/movements';
import type { Move } from '../timetable/Timetable';
import { monthFrom, months, staffOf, within } from './movementPages';

/**
 * One move as a list row. `from` is when it takes effect and `time` when it was entered. The
 * transfer fields appear only if there is another membership, whose class is the one moved to.
 */
const rowOf = ({ member, other, time, from, by, note }: Move): StudentStream => ({
  stream_id: member.id,
  student: namedOf(member.student),
  class_name: member.class.name,
  ...(other && {
    from_class_name: member.class.name,
    to_class_name: other.class.name,
    transfer_time: from,
  }),
  student_card_name: member.card?.card_type.name,
  add_time: from,
  create_time: time,
  op_staff: by && { name: by.name },
  note,
});

/**
 * With two class headings the sheet is about transfers and gets a second class column. Headings
 * and rows both test `to`, so that the columns stay in line.
 */
const sheet = (name: string, [from, to]: string[], moves: Move[]) =>
  csv(name, [
    ['学员', from, ...(to ? [to] : []), '课卡', '生效时间', '操作时间', '操作人', '备注'],
    ...moves.map(({ member, other, time, from, by, note }) => [
      member.student.name,
      member.class.name,
      ...(to ? [other?.class.name] : []),
      member.card?.card_type.name,
      timeText(from),
      timeText(time),
      by?.name,
      note,
    ]),
  ]);

type Key = ClassRecord | Staff;
/**
 * Returns a list because a move can count under several keys: a class with two teachers counts for
 * both, one without teachers for none. Sums over teachers can thus differ from the number of
 * moves.
 */
type KeysOf = (of: ClassRecord) => readonly Key[];
const byClass: KeysOf = (of) => [of];
const byTeacher: KeysOf = ({ teachers }) => teachers;

/**
 * Told apart by shape: a class record has `members`, a staff record doesn't.
 */
const groupOf = (key: Key) => ('members' in key ? { class: { name: key.name } } : staffOf(key));

/** How many went from where to where, as a chart takes it. Who is on both sides has a place on each. */
function flowOf(
  steps: { from: readonly Key[]; to: readonly { id: number | string; name: string }[] }[],
) {
  const nodes = new Map<string, string>();
  const links = new Map<string, NonNullable<Flow['links']>[number]>();
  for (const { from, to } of steps) {
    for (const one of from) {
      for (const other of to) {
        // The prefix gives a class that students both leave and join two nodes, such as "from 7"
        // and "to 7". With the bare id, its two sides would fall together.
        const [source, target] = [`from ${one.id}`, `to ${other.id}`];
        nodes.set(source, one.name).set(target, other.name);
        const key = `${source} ${target}`;
        // Repeated pairs add up in one link: three moves from class 7 to class 9 give a value of
        // 3. A move between a class with two teachers and one with a single teacher gives two
        // links of 1.
        const value = (links.get(key)?.value ?? 0) + 1;
        links.set(key, { source, target, value });
      }
    }
  }
  return { nodes: Array.from(nodes, ([id, name]) => ({ id, name })), links: [...links.values()] };
}

/**
 * `||` and not `??`, so that a note of blanks alone also counts as no reason given.
 */
const reasonOf = ({ note }: Move) => note?.trim() || '未填写原因';

/** What an analysis is asked for with; its path tells the rest. */
type Asked<Get extends (...args: never[]) => Promise<unknown>> = (
  params: Period,
) => ReturnType<Get>;
type Analysis = Asked<typeof Api.requestStudentStreamsAnalysis>;
type Groups = Asked<typeof Api.requestStudentStreamsGroupAnalysis>;
type AddGroups = Asked<typeof Api.requestStudentAddStreamsAnalysis>;
type Export = Asked<typeof Api.requestStudentStreamsExport>;

/**
 * Counts leavers by class or teacher and draws where they came from against why they left.
 */
const quitsBy = (keysOf: KeysOf) =>
  answer<Groups>((school, period, { org }) => {
    const quits = within(stepsIn(school, org, 'quit'), period);
    return {
      list: under(quits, ({ member }) => keysOf(member.class)).map(({ key, rows }) => ({
        ...groupOf(key),
        quit_count: rows.length,
      })),
      ...flowOf(
        quits.map((move) => {
          // The reason serves as id and name, so quits with the same trimmed text meet in one
          // node.
          const reason = reasonOf(move);
          return { from: keysOf(move.member.class), to: [{ id: reason, name: reason }] };
        }),
      ),
    };
  });

/**
 * Transfers by class or teacher, with both directions counted.
 */
const transfersBy = (keysOf: KeysOf) =>
  answer<Groups>((school, period, { org }) => {
    // Taken from the `move-out` steps alone, as such a step knows both classes. Its `other` must
    // be set.
    const steps = within(stepsIn(school, org, 'move-out'), period).map(({ member, other }) => ({
      from: keysOf(member.class),
      to: keysOf(other!.class),
    }));
    // Each transfer is entered twice, once for the keys it leaves and once for those it reaches.
    const sides = steps.flatMap(({ from, to }) => [
      { keys: from, isOut: true },
      { keys: to, isOut: false },
    ]);
    return {
      list: under(sides, ({ keys }) => keys).map(({ key, rows }) => {
        // What isn't out is in: 3 rows with 1 out give 1 and 2. A teacher of both classes gets one
        // of each from a single transfer.
        const move_out_count = rows.filter(({ isOut }) => isOut).length;
        return { ...groupOf(key), move_out_count, move_in_count: rows.length - move_out_count };
      }),
      ...flowOf(steps),
    };
  });

/**
 * Joins come from no other class, so they are only counted and there is no chart.
 */
const addsBy = (keysOf: KeysOf) =>
  answer<AddGroups>((school, period, { org }) => ({
    list: under(within(stepsIn(school, org, 'add'), period), ({ member }) =>
      keysOf(member.class),
    ).map(({ key, rows }) => ({ ...groupOf(key), add_count: rows.length })),
  }));

/**
 * Transfers, quits and adds have much the same set of paths. The first two are exported for the
 * period asked for; the export of adds is sent just a start and lets `monthFrom` make the period.
 */
export const streamRoutes: Routes = {
  'GET /streams/student_transfer/by_month': answer<typeof Api.requestStudentTransferStreams>(
    (school, paging, { org }) => ({
      periods: months(stepsIn(school, org, 'move-out'), paging, rowOf, ({ length }) => ({
        total_transfer_count: length,
      })),
    }),
  ),
  'GET /streams/student_transfer/analysis': answer<Analysis>((school, period, { org, staff }) => {
    const transfers = within(stepsIn(school, org, 'move-out'), period);
    // Grouped by student, and only those who changed class more than once in the period are kept.
    const often = under(transfers, ({ member }) => [member.student]).filter(
      ({ rows }) => rows.length > 1,
    );
    // The total counts all transfers, also of students who moved once. The list takes the first
    // three in the order that `under` gives.
    return {
      total_transfer_count: transfers.length,
      view_configs: { show_export: arranges(staff) },
      cursotop3_studentsr: often.slice(0, 3).map(({ key }) => ({ student: namedOf(key) })),
    };
  }),
  'GET /streams/student_transfer/analysis/by_class': transfersBy(byClass),
  'GET /streams/student_transfer/analysis/by_staff': transfersBy(byTeacher),
  'GET /streams/student_transfer/export': answer<Export>((school, period, { org }) =>
    sheet('转班明细', ['转出班级', '转入班级'], within(stepsIn(school, org, 'move-out'), period)),
  ),

  'GET /streams/student_quit/by_month': answer<typeof Api.requestStudentQuitStreams>(
    (school, paging, { org }) => ({
      periods: months(stepsIn(school, org, 'quit'), paging, rowOf, ({ length }) => ({
        total_quit_count: length,
      })),
    }),
  ),
  'GET /streams/student_quit/analysis': answer<Analysis>((school, period, { org, staff }) => {
    const quits = within(stepsIn(school, org, 'quit'), period);
    return {
      total_quit_count: quits.length,
      view_configs: { show_export: arranges(staff) },
      quit_reason_rank: under(quits, (move) => [reasonOf(move)]).map(({ key, rows }) => ({
        reason: key,
        count: rows.length,
      })),
    };
  }),
  'GET /streams/student_quit/analysis/by_class': quitsBy(byClass),
  'GET /streams/student_quit/analysis/by_staff': quitsBy(byTeacher),
  'GET /streams/student_quit/export': answer<Export>((school, period, { org }) =>
    sheet('退班明细', ['退出班级'], within(stepsIn(school, org, 'quit'), period)),
  ),

  'GET /streams/student_add/by_month': answer<typeof Api.requestStudentAddStreams>(
    (school, cursor, { org }) => {
      // Unlike the other two monthly lists, this one is paged with a cursor. `pageAt` needs the
      // full list of steps to turn it into a page and the next cursor.
      const adds = stepsIn(school, org, 'add');
      const { paging, next_cursor } = pageAt(cursor, adds);
      return {
        periods: months(adds, paging, rowOf, ({ length }) => ({ total_add_count: length })),
        next_cursor,
      };
    },
  ),
  'GET /streams/student_add/analysis/by_class': addsBy(byClass),
  'GET /streams/student_add/analysis/by_staff': addsBy(byTeacher),
  'GET /streams/student_add/export': answer<typeof Api.requestStudentAddStreamsExport>(
    (school, { start_ts }, { org }) =>
      sheet('分班明细', ['加入班级'], within(stepsIn(school, org, 'add'), monthFrom(start_ts))),
  ),
};
