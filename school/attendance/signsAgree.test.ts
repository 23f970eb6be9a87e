/*
 * Checks that pages which tell of the same lessons agree with each other and with the card. The
 * first test plays a chain of requests and reads all the pages again after each step. The second
 * calls a past lesson off and expects each page to count one less, and the third holds a day's
 * roll call against the statistics of that day. Expected figures are not written out but taken
 * from the card's balance or from another page, so a change in the sample's prices need not break
 * the tests.
 */
import { expect, test } from 'vitest';
import type { SignMonth } from '../../src/attendance/SignRecordApi';
import type { CardClassConsume, StudentCardDetailInfo } from '../../src/cards/StudentCardApi/card';
import type { StreamDetail } from '../../src/classes/ClassRecordApi';
import { askSchool } from '../../test/askSchool';
import { expectBalance } from '../../test/expectBalance';
import { expectTimetable } from '../../test/expectTimetable';
import { left } from '../books/card';
import { momentsOf } from '../books/periods';
import { beginToday, dayOf } from '../sample/dates';
import { lessonOn, studentNamed } from '../sample/stories';

/**
 * The name goes into the comparisons, so that a failure shows the step at which it arose.
 */
type Step = [name: string, path: string, params?: object];

/**
 * confirm_sign here and consume below answer the questions in advance, so no step stops halfway.
 */
const sign: Step = ['签到', '/sign/create', { confirm_sign: 1 }];
const undo: Step = ['撤销签到', '/sign/cancel'];
const leave: Step = ['请假', '/signs/v2/tag.json', { tag: '请假', consume: 0 }];
const absent: Step = ['旷课扣课', '/signs/v2/tag.json', { tag: '旷课', consume: 1 }];
const unmark: Step = ['取消标记', '/signs/v2/tag.json'];
const cost = (used_count: string): Step => [`扣${used_count}`, '/sign/use_lesson', { used_count }];

// Every chain has to end with the card as full as it began, so its last step takes back whatever
// is still charged.
test.for([
  ['a sign, its count, and back', [sign, cost('2.50'), cost('0.00'), undo]],
  ['a count before the sign', [cost('3.00'), sign, undo, sign, undo, cost('0.00')]],
  ['absent, on leave, there after all', [absent, leave, absent, sign, undo, unmark]],
  ['absent, and cheaper', [absent, cost('0.50'), unmark]],
])('the card, the sign, both records and the sums say the same: %s', async ([, steps]) => {
  beginToday();
  const school = askSchool();
  school.logIn(1, 3);
  const { records } = school;
  const student = studentNamed(records, '秦浩然');
  const lesson = lessonOn(records, 0, '少儿口才表达班');
  const member = lesson.class.members.find((one) => one.student === student)!;
  const card = member.card!;
  const place = { lesson_id: lesson.id, student_id: student.id };
  // The balance before the first step. What is missing from it later is what the lesson costs at
  // that point.
  const whole = left(card);

  // An id identifies a class membership only together with the type class, so both are compared.
  const ownOf = (consumes: CardClassConsume[] = []) =>
    consumes.find((one) => one.consume_type === 'class' && one.id === member.id);

  /** What each page tells of the lesson, and of all lessons. */
  async function read() {
    const student_id = student.id;
    const { sign } = await school.get('/sign/v2', place);
    const record: StreamDetail = await school.get('/streams/detail', { stream_id: member.id });
    const { periods }: { periods: SignMonth[] } = await school.get('/students/signs/v2', {
      student_id,
      pn: 0,
      cpp: 100,
    });
    const { normal_class_consume }: StudentCardDetailInfo = await school.get(
      '/student_cards/v3/detail',
      { student_card_id: card.id },
    );
    const month = { student_id, start_ts: lesson.start_time };
    const { signed_count } = await school.get('/students/signs/analysis', month);
    // The lesson is today's, so its month is the first seven characters of today's date. The month
    // may be missing from the list, which then counts as no signs.
    const [thisMonth] = periods.filter(({ month }) => month === dayOf(0).slice(0, 7));
    // used and signed each hold the same figure from two pages, to be compared with one another
    // after every step.
    return {
      sign,
      own: thisMonth?.list.find((one) => one.sign.lesson_id === lesson.id)?.sign,
      row: record.segs?.at(-1)?.signs?.find((one) => one.lesson.id === lesson.id),
      used: [record, ownOf(normal_class_consume)].map((one) => one?.total_used_count),
      signed: [signed_count, thisMonth?.total_signed_count ?? 0],
    };
  }

  for (const [name, path, params] of steps as Step[]) {
    const { status, msg } = await school.post(path, { ...place, ...params });
    expect([name, status, msg]).toEqual([name, 200, undefined]);
    const { sign, own, row, ...sums } = await read();
    // After the first sign, for example, the balance is down by 1, so the sign and both records
    // must each say 1.
    const count = whole - left(card);
    expect([name, sign.used_count]).toEqual([name, count]);
    // A page that does not list the lesson counts as having nothing used, which is right only
    // while the card has paid nothing.
    expect([name, own?.used_count ?? 0, row?.used_count ?? 0]).toEqual([name, count, count]);
    expect([name, !!own?.signed, !!row?.signed]).toEqual([name, !!sign.signed, !!sign.signed]);
    expect([name, sums.used[0], sums.signed[0]]).toEqual([name, sums.used[1], sums.signed[1]]);
    expectBalance(records);
    expectTimetable(records);
  }
  expect(left(card)).toBe(whole);
});

test.each(['', '请假'])(
  'nobody has missed a lesson that was called off, on any page, marked as %j',
  async (tag) => {
    const school = askSchool();
    school.logIn(1, 3);
    const { records } = school;
    const student = studentNamed(records, '秦浩然');
    // Lesson times are in seconds and Date.now() is in milliseconds, hence the division.
    const lesson = records.lessons.findLast(
      (one) =>
        one.end_time < Date.now() / 1000 && one.students.some((entry) => entry.student === student),
    )!;
    const member = lesson.class.members.find((one) => one.student === student)!;
    const place = { lesson_id: lesson.id, student_id: student.id };
    // A signed student cannot be marked, so any sign has to go first. The reply is not checked,
    // because the cancel is refused where there was no sign.
    await school.post('/sign/cancel', place);
    await school.post('/signs/v2/tag.json', { ...place, tag, consume: 0 });

    /** How many lessons each page counts. */
    async function read() {
      const { segs }: StreamDetail = await school.get('/streams/detail', { stream_id: member.id });
      const class_id = lesson.class.id;
      const { rows } = await school.get('/classes/sign_statics', { class_id });
      const wanted = { student_id: student.id, class_ids: `${class_id}`, pn: 0, cpp: 1000 };
      const { periods }: { periods: SignMonth[] } = await school.get('/students/signs/v2', wanted);
      return [
        segs?.at(-1)?.signs?.length,
        rows.find((one: { student: { id: number } }) => one.student.id === student.id).lesson_count,
        periods.flatMap(({ list }) => list).length,
      ];
    }
    const [due] = await read();
    // The first page sets the measure for all three. With the lesson suspended, each must fall by
    // exactly one, whether or not it was marked as a leave.
    expect(await read()).toEqual([due, due, due]);
    lesson.suspended = true;
    expect(await read()).toEqual([due! - 1, due! - 1, due! - 1]);
  },
);

test.each([-1, 0, 1])(
  'a day’s roll call comes to what the figures behind it tell: day %i',
  async (day) => {
    const school = askSchool();
    school.logIn(1, 3);
    const date = dayOf(day);
    const { should_sign_count, all_no_tag_count } = await school.get('/lessons_by_day', { date });
    const [start_ts, end_ts] = momentsOf(date, date);
    const sums = await school.get('/signs/statistic_in_period', { start_ts, end_ts });
    // Whoever is due is either signed or not, so the two figures together must give the number on
    // the day's page.
    expect(sums.signed_count + sums.not_sign_count).toBe(should_sign_count);
    expect(sums.no_tag_count).toBe(all_no_tag_count);
  },
);
