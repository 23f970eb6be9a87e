/*
 * Checks the booking state that lessons reach as the clock moves, and which rules apply to a class
 * when its org and the class itself both have some. The two table tests fake the date, plan
 * lessons weeks ahead and read bookingStateOf at chosen moments. The later two go through the
 * routes of askSchool, so a change is posted first and its effect is then read back, as the app
 * would see it.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { emptyTimetable } from '../../test/emptyTimetable';
import { actOf } from '../books/act';
import { join } from '../timetable/members';
import { planLessons } from '../timetable/plan';
import { spanOn } from '../timetable/times';
import { bookingRulesOf, ownRules } from './bookingRules';
import { bookingStateOf } from './bookingState';

afterEach(() => void vi.useRealTimers());

// Five states stand for the five moments listed in the test. With 2 students instead of 3 the
// lesson falls below the min_count in force and is cancelled once it locks, unless auto_cancel is
// off. In the fourth row the lock at 09:00 the day before comes earlier than the opening 45
// minutes ahead, and 'not_started' wins until 17:15 because the opening is checked first.
test.each([
  [{}, 3, ['not_started', 'in_progress', 'in_progress', 'locking', 'finished']],
  [{}, 2, ['not_started', 'in_progress', 'in_progress', 'cancelled', 'cancelled']],
  [{ auto_cancel: false }, 2, ['not_started', 'in_progress', 'in_progress', 'locking', 'finished']],
  [
    { start_before: '45m', lock_before: '1d@9点' },
    3,
    ['not_started', 'not_started', 'not_started', 'not_started', 'finished'],
  ],
  [{ lock_before: '1d@9点' }, 3, ['not_started', 'in_progress', 'locking', 'locking', 'finished']],
])('by the rules %o, a lesson with %i students is booked in time', (rules, count, states) => {
  // Faking Date alone leaves timeouts and promises running as usual.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-04-01T08:00') });
  const school = emptyTimetable();
  const [of] = school.classes;
  of.appointment_enable = true;
  // Writes into the rules object that the class goes by, so an empty object leaves the defaults in
  // force.
  Object.assign(ownRules(school, of).rules, rules);
  const [lesson] = planLessons(school, of, [spanOn('2027-04-28', '18:00', '19:30')]);
  const entries = school.students.slice(0, count).map((student) => ({ student }));
  join(school, of, entries, actOf().time, actOf());
  // The first two moments lie a minute apart around the default opening, which counts as reached
  // at 20:00 sharp. The last is the start of the lesson itself.
  const times = ['21T19:59', '21T20:00', '27T09:00', '28T16:00', '28T18:00'];
  const seen = times.map((time) => {
    vi.setSystemTime(`2027-04-${time}`);
    return bookingStateOf(school, lesson);
  });
  expect(seen).toEqual(states);
});

test.each([
  ['the org', '/orgs/appointment_setting/group/update.json', {}],
  ['the class', '/classes/v2/change_appointment_setting.json', { appointment_strategy: 'custom' }],
])('whether a lesson takes place is settled once it locks: rules of %s', async (_, path, more) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-04-01T08:00') });
  const school = askSchool(emptyTimetable());
  school.logIn(1, 3);
  const { records } = school;
  const [of] = records.classes;
  of.appointment_enable = true;
  const days = ['2027-04-28', '2027-04-29'];
  const lessons = planLessons(
    records,
    of,
    days.map((day) => spanOn(day, '18:00', '19:30')),
  );
  // The class takes rules of its own by the 'custom' strategy in the same post, while the org's
  // path needs no such addition.
  const change = (auto_cancel: boolean) =>
    school.post(path, { class_id: of.id, ...more, auto_cancel });
  const states = () => lessons.map((one) => bookingStateOf(records, one));

  // By now the lesson of the 28th has locked with nobody in it, while that of the 29th can still
  // be booked. Turning auto_cancel off must therefore spare the second and leave the first
  // cancelled.
  vi.setSystemTime('2027-04-28T17:00');
  expect(states()).toEqual(['cancelled', 'in_progress']);
  await change(false);
  expect(states()).toEqual(['cancelled', 'in_progress']);
  vi.setSystemTime('2027-04-30T08:00');
  expect(states()).toEqual(['cancelled', 'finished']);
  // The second lesson locked while auto_cancel was off, so turning it on again must not cancel it
  // afterwards.
  await change(true);
  expect(states()).toEqual(['cancelled', 'finished']);
});

test('a copy of a class goes by the rules that this has of its own', async () => {
  const school = askSchool();
  school.logIn(1, 3);
  const { records } = school;
  const { id: class_id } = records.classes.find(({ name }) => name === '夜间拉伸课')!;
  await school.post('/org/lesson_consume_settings/classes/add', { class_id });
  const sent = { student_ids: [], student_join_time: actOf().time, closed_after_copy: false };
  const copy = await school.post('/classes/copy.json', { class_id, name: '晨间拉伸课', ...sent });
  const rules = async (id: number) => {
    const { classes } = await school.get('/org/lesson_consume_settings/classes');
    const { class: of } = await school.get('/classes/setting', { class_id: id });
    // If the copy had no consume settings of its own, nothing would be found here and the next
    // line would throw, which fails the test too.
    const own = classes.find((one: { id: number }) => one.id === id);
    return [of.appointment_strategy, of.appointment_setting, own.lesson_consume_setting];
  };
  expect(await rules(copy.class_id)).toEqual(await rules(class_id));
});

test('a class that is back to the rules of its org takes rooms by those', async () => {
  const school = askSchool();
  school.logIn(1, 3);
  const of = school.records.classes.find(({ org_id, type }) => org_id === 3 && type === '1v1')!;
  of.appointment_enable = true;
  const path = '/classes/v2/change_appointment_setting.json';
  // The strategy is valid and the duration is not: the refusal must leave the strategy unchanged
  // as well.
  const wrong = { class_id: of.id, appointment_strategy: 'custom', lesson_duration: 1000 };
  expect(await school.post(path, wrong)).toMatchObject({ status: 422 });
  expect(bookingRulesOf(school.records, of).appointment_strategy).toBe('org_default');
  const takesAny = async (appointment_strategy: string, more = {}) => {
    await school.post(path, { class_id: of.id, appointment_strategy, ...more });
    const { view_config } = await school.get('/classes/setting', { class_id: of.id });
    return view_config.show_distributable_court;
  };
  const ofOrg = (classroom_allocate_strategy: string) =>
    school.post('/orgs/appointment_setting/1v1/update.json', { classroom_allocate_strategy });
  expect(await takesAny('custom')).toBe(false);
  await ofOrg('auto'); // classes with other rules of their own aren't asked for this one
  expect(await takesAny('custom')).toBe(true);
  await ofOrg('default');
  // Here the org says 'default' and the class 'auto', so the class wins. Back on 'org_default',
  // its 'auto' must no longer count.
  expect(await takesAny('custom', { classroom_allocate_strategy: 'auto' })).toBe(true);
  expect(await takesAny('org_default')).toBe(false);
});
