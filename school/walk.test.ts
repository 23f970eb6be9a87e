import { afterEach, expect, test, vi } from 'vitest';
import { askSchool } from '../test/askSchool';
import { emptyBooks } from '../test/emptyBooks';
import { emptyTimetable } from '../test/emptyTimetable';
import { expectAgreement } from '../test/expectAgreement';
import { expectBalance } from '../test/expectBalance';
import { expectTimetable } from '../test/expectTimetable';
import { actOf } from './books/act';
import { leftOf, purchasesOf, tuitionOf } from './books/card';
import { isClosed } from './books/cards';
import { openCard } from './books/fill';
import { give } from './books/handling';
import { inDays } from './common/clock';
import { Refusal } from './common/routes';
import type { CardRecord, RollCallEntry, School } from './School';
import { randomFrom } from './sample/random';
import { join } from './timetable/members';
import { isGuest } from './timetable/roll';
import { addRule } from './timetable/rules';
import { spanOn } from './timetable/times';

afterEach(() => {
  vi.useRealTimers();
});

const HOUR = 3_600_000;

/** Three classes with lessons around today, and students with two cards each. */
function smallSchool() {
  const school = emptyBooks(emptyTimetable());
  const types = school.cardTypes.filter(
    (one) => one.org_id === 3 && one.category === 'class_hour' && !one.limited_course_ids?.length,
  );
  school.students = school.students.filter(({ org_id }) => org_id === 3);
  const cards = school.students.map((student) =>
    types.slice(0, 2).map((type) => openCard(school, 3, student, type)),
  );
  for (const card of cards.flat()) give(school, card, { count: 6 }, actOf());
  for (const [place, of] of school.classes.entries()) {
    const members = cards.slice(place, place + (of.type === '1v1' ? 1 : 4)).map(([card]) => card);
    const entries = members.map((card) => ({ card, student: card.student }));
    const first = spanOn(inDays(-8), `${10 + place}:00`, `${11 + place}:00`);
    join(school, of, entries, first.start_time, actOf());
    addRule(school, of, { ...first, freq: 'DAILY', interval: 2, repeat_count: 9 });
  }
  return school;
}

/** Whatever people do at a school, as the app sends it. */
function requests(school: School, seed: number) {
  const { between, chance, ...random } = randomFrom(seed);
  const pick = <Item>(list: readonly Item[]) => {
    if (!list.length) throw new Refusal('Nothing there yet');
    return random.pick(list);
  };
  /** A student on a roll call. */
  const place = (is: (entry: RollCallEntry) => unknown = () => true) => {
    const all = school.lessons.flatMap(({ id, students }) =>
      students.filter(is).map(({ student }) => ({ lesson_id: id, student_id: student.id })),
    );
    return pick(all);
  };
  const lesson = () => pick(school.lessons);
  const member = () => pick(school.classes.flatMap(({ members }) => members));
  const cardOf = (is: (card: CardRecord) => boolean) => pick(school.cards.filter(is));
  const used_count = () => (between(0, 300) / 100).toFixed(2);
  const sometimes = () => {
    if (chance(0.8)) throw new Refusal('Not now');
  };
  const confirm_add = true;

  const all: Record<string, () => object> = {
    '/sign/create': () => ({ ...place(), confirm_sign: 1 }),
    '/sign/cancel': () => place(({ signed }) => signed),
    '/signs/v2/tag.json': () => ({
      ...place(({ signed }) => !signed),
      tag: pick(['请假', '旷课', '']),
      consume: between(0, 1),
    }),
    '/sign/use_lesson': () => ({ ...place(), used_count: used_count() }),
    '/makeups/v2/add_follow.json': () => {
      const { lesson_id, student_id } = place(({ tag }) => tag);
      const students = [{ student_id, lesson_ids: [lesson_id] }];
      return { lesson_id: lesson().id, students, confirm_add };
    },
    '/makeups/remove_for_sign': () => {
      const { missed, student } = pick(school.makeups);
      return { lesson_id: missed.id, student_id: student.id };
    },
    '/temp_shift/add.json': () => {
      const { lesson_id: origin_lesson_id, student_id } = place();
      return { lesson_id: lesson().id, student_id, origin_lesson_id, confirm_add };
    },
    '/temp_shift/remove_for_sign.json': () => {
      const { from, student } = pick(school.shifts);
      return { lesson_id: from.id, student_id: student.id };
    },
    '/lesson/add_temp_student/by_card.json': () => {
      const student_card_ids = [cardOf((card) => !isClosed(card)).id];
      return { lesson_id: lesson().id, student_card_ids, confirm_add };
    },
    '/lesson/remove_student/from_lesson.json': () => ({
      ...place((entry) => !isGuest(entry)),
      note: '有事',
    }),
    '/lesson/remove_student/cancel.json': () => {
      const { id, removed } = pick(school.lessons.filter((one) => one.removed.length));
      return { lesson_id: id, student_id: removed[0].entry.student.id };
    },

    '/student_cards/allocate_class.json': () => ({
      class_id: pick(school.classes).id,
      student_card_id: cardOf((card) => !isClosed(card)).id,
      join_timestamp: lesson().start_time,
      confirm_add,
    }),
    '/student_cards/bind_stream.json': () => {
      const { id, student } = member();
      const { id: student_card_id } = cardOf((card) => card.student === student && !isClosed(card));
      return { stream_id: id, student_card_id };
    },
    '/streams/student_quit.json': () => ({
      stream_ids: [member().id],
      join_timestamp: lesson().start_time,
    }),
    '/streams/student_transfer.json': () => ({
      stream_ids: [member().id],
      to_class_id: pick(school.classes).id,
      join_timestamp: lesson().start_time,
      confirm_add,
    }),
    '/streams/change_time': () => ({ action_id: pick(school.moves).id, time: lesson().start_time }),
    '/streams/cancel_quit': () => ({
      action_id: pick(school.moves.filter((one) => one === one.member.left)).id,
    }),

    '/lesson/date/batch': () => ({
      lesson_ids: `${lesson().id}`,
      delay_days: between(1, 5),
      change_all: '0',
    }),
    '/lesson/update_suspend.json': () => ({
      lesson_id: lesson().id,
      suspended: chance(0.3),
      suspended_reason: '台风',
      cancel_suspended_reason: '天晴',
    }),
    '/lesson/delete.json': () => {
      sometimes();
      return { lesson_id: lesson().id, change_lesson: 'current' };
    },
    '/class/update_closed.json': () => {
      const { id, closed } = pick(school.classes);
      if (!closed) sometimes();
      return { id, closed: !closed, confirm_closed: 1 };
    },

    '/signs/simple.json': () => {
      const { id, student } = cardOf((card) => !isClosed(card));
      return {
        student_id: student.id,
        student_card_id: id,
        used_count: used_count(),
        reason: '器材',
      };
    },
    '/signs/simple_consume/change_use_count.json': () => ({
      simple_consume_id: pick(school.deductions).id,
      used_count: used_count(),
    }),
    '/order_rights/class_hour/change_expire_date.json': () => ({
      rights_id: pick(school.purchases).id,
      swOn: 1,
      expire_date: inDays(between(-9, 30)),
    }),
    '/order_rights/v2/move_out.json': () => {
      const { card } = pick(school.purchases.filter((one) => leftOf(one) > 0));
      const items = purchasesOf(card).filter((one) => leftOf(one) > 0);
      const to = cardOf((one) => one !== card && !isClosed(one));
      return {
        student_id: to.student.id,
        student_card_id: to.id,
        move_in_count: between(1, 6),
        move_out_info: {
          student_card_id: card.id,
          terminated_card: chance(0.5),
          move_out_items: items.map((one) => ({
            order_rights_id: one.id,
            move_out_count: leftOf(one),
            move_out_amount: tuitionOf(one),
            service_charge: 0,
          })),
        },
      };
    },
    '/student_cards/change_property.json': () => {
      const { id, status } = pick(school.cards);
      return { student_card_id: id, terminated: status === 'in_progress' };
    },
    '/students/delete.json': () => {
      sometimes();
      return { student_id: pick(school.students).id };
    },
    '/students/delete/cancel.json': () => ({
      student_id: pick(school.deletedStudents).student.id,
    }),
  };
  return () => pick(Object.entries(all));
}

/** All records as one text, each with the numbers of those that it refers to. */
function stateOf(school: School) {
  const numbers = new Map<unknown, number>([[school, 0]]);
  const told = (value: unknown) => {
    if (typeof value !== 'object' || !value) return value;
    if (!numbers.has(value)) numbers.set(value, numbers.size);
    return `#${numbers.get(value)}`;
  };
  const lines: string[] = [];
  for (const [record] of numbers) {
    lines.push(
      JSON.stringify(Object.entries(record as object).map(([key, one]) => [key, told(one)])),
    );
  }
  return lines.join('\n');
}

/** `VITE_STEPS=5000 npx vitest run school/walk.test.ts` walks further. */
const STEPS = Number(import.meta.env.VITE_STEPS ?? 500);

test.each([1, 2, 3])('whatever people do, all pages tell the same (%i)', async (seed) => {
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.setSystemTime('2027-04-01T08:00');
  const ask = askSchool(smallSchool());
  ask.logIn(1, 3);
  const { records: school } = ask;
  const next = requests(school, seed);
  const sent: string[] = [];
  const done = new Set<string>();
  for (let step = 0; step < STEPS; step++) {
    const [path, paramsOf] = next();
    try {
      const params = paramsOf();
      const before = stateOf(school);
      const { status, msg } = await ask.post(path, params);
      sent.push(`${path} ${JSON.stringify(params)}: ${msg ?? 'done'}`);
      if (status === 200) done.add(path);
      expect(status, msg).toBeLessThan(500);
      if (status !== 200) expect(stateOf(school), 'refused, but half done').toBe(before);
      expectBalance(school);
      expectTimetable(school);
      if (step % 10 === 9) vi.setSystemTime(Date.now() + 7 * HOUR);
      await expectAgreement(ask, school.students[step % school.students.length]);
    } catch (cause) {
      if (cause instanceof Refusal) continue;
      throw new Error(`After\n${sent.slice(-20).join('\n')}`, { cause });
    }
  }
  expect(done.size).toBeGreaterThan(20);
});
