/*
 * Sends a seeded run of requests to a small school and checks after the answers that records and
 * pages still agree. `smallSchool` builds the records, and the topic files turn the walk over them
 * into actions, each a path with a function that makes its parameters. Requests and checks share
 * the same records, so every step goes on from what the earlier ones left.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { askSchool } from '../test/askSchool';
import { emptyBooks } from '../test/emptyBooks';
import { emptyTimetable } from '../test/emptyTimetable';
import { expectAgreement } from '../test/expectAgreement';
import { expectBalance } from '../test/expectBalance';
import { expectFigures } from '../test/expectFigures';
import { expectTimetable } from '../test/expectTimetable';
import { type Actions, type Walk, walkIn } from '../test/walk/walk';
import { actOf } from './books/act';
import { openCard } from './books/fill';
import { give } from './books/handling';
import { inDays } from './common/clock';
import { Refusal } from './common/routes';
import type { School } from './School';
import { join } from './timetable/members';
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
    // Classes overlap in students: the one at place 0 takes students 0 to 3, the next 1 to 4, and
    // a `1v1` class just one. Only the first card of each joins; the second stays spare.
    const members = cards.slice(place, place + (of.type === '1v1' ? 1 : 4)).map(([card]) => card);
    const entries = members.map((card) => ({ card, student: card.student }));
    // Each class has an hour of its own, 10:00 for place 0 and 11:00 for place 1, so shared
    // students have no clash at the start.
    const first = spanOn(inDays(-8), `${10 + place}:00`, `${11 + place}:00`);
    join(school, of, entries, first.start_time, actOf());
    addRule(school, of, { ...first, freq: 'DAILY', interval: 2, repeat_count: 9 });
  }
  return school;
}

/** Whatever people do at a school: each topic has a file of its own. */
const topics = import.meta.glob<(walk: Walk) => Actions>(['../test/walk/*.ts', '!**/walk.ts'], {
  eager: true,
  import: 'actions',
});

/** All records as one text, each with the numbers of those that it refers to. */
function stateOf(school: School) {
  const numbers = new Map<unknown, number>([[school, 0]]);
  const told = (value: unknown) => {
    if (typeof value !== 'object' || !value) return value;
    if (!numbers.has(value)) numbers.set(value, numbers.size);
    return `#${numbers.get(value)}`;
  };
  const lines: string[] = [];
  // A `Map` also visits entries added during the loop, so `told` queues each newly found object
  // here. Cycles end because an object gets its number only once.
  for (const [record] of numbers) {
    lines.push(
      JSON.stringify(Object.entries(record as object).map(([key, one]) => [key, told(one)])),
    );
  }
  return lines.join('\n');
}

/** `VITE_STEPS=5000 npx vitest run school/walk.test.ts` walks further. */
const STEPS = Number(import.meta.env.VITE_STEPS ?? 500);

test.each([1, 2, 3])(
  'whatever people do, all pages tell the same (%i)',
  async (seed) => {
    // Only `Date` is faked: real timers keep running, so awaited requests can finish.
    vi.useFakeTimers({ toFake: ['Date'] });
    vi.setSystemTime('2027-04-01T08:00');
    const ask = askSchool(smallSchool());
    ask.logIn(1, 3);
    const { records: school } = ask;
    const walk = walkIn(school, seed);
    const actions = Object.values(topics).flatMap((of) => Object.entries(of(walk)));
    const sent: string[] = [];
    const done = new Set<string>();
    for (let step = 0; step < STEPS; step++) {
      const [path, paramsOf] = walk.pick(actions);
      try {
        const params = paramsOf();
        // Taken after `paramsOf`, so that only what the request itself changes counts as half
        // done.
        const before = stateOf(school);
        const { msg, ...reply } = await ask.post(path, params);
        const status = typeof reply.status === 'number' ? reply.status : 200; // or a record's own
        sent.push(`${path} ${JSON.stringify(params)}: ${msg ?? 'done'}`);
        if (status === 200) done.add(path);
        expect(status, msg).toBeLessThan(500);
        if (status !== 200) expect(stateOf(school), 'refused, but half done').toBe(before);
        expectBalance(school);
        expectTimetable(school);
        // Steps 9, 19 and so on move the clock on; 500 steps make at most 50 moves, or 350 hours.
        if (step % 10 === 9) vi.setSystemTime(Date.now() + 7 * HOUR);
        const own = school.students.filter(({ org_id }) => org_id === 3); // the others have moved away
        await expectAgreement(ask, own[step % own.length]);
        if (step % 20 === 19) await expectFigures(ask);
      } catch (cause) {
        // A `Refusal` thrown while making parameters ends the step before anything is sent.
        if (cause instanceof Refusal) continue;
        throw new Error(`After\n${sent.slice(-20).join('\n')}`, { cause });
      }
    }
    // Keeps a walk from passing when nearly everything was refused.
    expect(done.size).toBeGreaterThan(20);
  },
  240 * STEPS,
);
