import { afterEach, expect, test, vi } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { emptyTimetable } from '../../test/emptyTimetable';
import { actOf } from '../books/act';
import { join } from '../timetable/members';
import { planLessons } from '../timetable/plan';
import { spanOn } from '../timetable/times';
import { ownRules } from './bookingRules';
import { bookingStateOf } from './bookingState';

afterEach(() => void vi.useRealTimers());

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
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-04-01T08:00') });
  const school = emptyTimetable();
  const [of] = school.classes;
  of.appointment_enable = true;
  Object.assign(ownRules(school, of).rules, rules);
  const [lesson] = planLessons(school, of, [spanOn('2027-04-28', '18:00', '19:30')]);
  const entries = school.students.slice(0, count).map((student) => ({ student }));
  join(school, of, entries, actOf().time, actOf());
  const times = ['21T19:59', '21T20:00', '27T09:00', '28T16:00', '28T18:00'];
  const seen = times.map((time) => {
    vi.setSystemTime(`2027-04-${time}`);
    return bookingStateOf(school, lesson);
  });
  expect(seen).toEqual(states);
});

test('a class that is back to the rules of its org takes rooms by those', async () => {
  const school = askSchool();
  school.logIn(1, 3);
  const of = school.records.classes.find(({ org_id, type }) => org_id === 3 && type === '1v1')!;
  of.appointment_enable = true;
  const takesAny = async (appointment_strategy: string) => {
    const change = { class_id: of.id, appointment_strategy, classroom_allocate_strategy: 'auto' };
    await school.post('/classes/v2/change_appointment_setting.json', change);
    const { view_config } = await school.get('/classes/setting', { class_id: of.id });
    return view_config.show_distributable_court;
  };
  expect(await takesAny('custom')).toBe(true);
  expect(await takesAny('org_default')).toBe(false);
});
