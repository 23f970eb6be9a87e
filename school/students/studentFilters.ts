/*
 * Turns the filter sheet's JSON text into one predicate over students. Every choice that is set
 * adds a test, and a student shows only if all tests pass, so without choices everybody does.
 * Class members are gathered once, when the filter is built, while cards and pauses are looked up
 * anew for each student tested.
 */
import { ageOf } from '../../src/students/ageText';
import { isClosed } from '../books/cards';
import { cardsOf } from '../books/fill';
import type { School, StudentRecord } from '../School';
import { membersOf, pauseOf } from '../timetable/roll';

/** What the filter sheet sends; a choice that was taken back may come as an empty list. */
interface Filters {
  card_type?: number[];
  class_state?: 2 | 4;
  wechat_bind?: 1 | 2;
  min_age?: string;
  max_age?: string;
  grade?: string;
  channel_names?: string[];
  servers?: number[];
  card_state?: 1 | 2 | 3;
  pause?: 1 | 2;
  tags?: string[];
}
type Test = (student: StudentRecord) => unknown;

/** A student has one of the chosen things, if any are chosen. */
const oneOf = <Item>(chosen: Item[] = [], of: (student: StudentRecord) => Item[]): Test[] =>
  chosen.length ? [(student) => of(student).some((one) => chosen.includes(one))] : [];

/** Tells which students a list shows. */
export function filterOf(school: School, text = '{}') {
  const filters: Filters = JSON.parse(text);
  const { class_state, wechat_bind, min_age, max_age, grade, card_state, pause } = filters;
  const tests = [
    ...oneOf(filters.card_type, (one) => cardsOf(school, one).map(({ card_type }) => card_type.id)),
    ...oneOf(filters.channel_names, ({ channel_name = '' }) => [channel_name]),
    ...oneOf(filters.servers, ({ server }) => (server ? [server.id] : [])),
    ...oneOf(filters.tags, ({ tags = [] }) => tags),
  ];
  if (class_state) {
    const members = school.classes.flatMap((one) => (one.closed ? [] : membersOf(one)));
    const inClass = new Set(members.map(({ student }) => student));
    // A `class_state` of 2 keeps those in an open class, 4 keeps the others.
    tests.push((one) => inClass.has(one) === (class_state === 2));
  }
  if (wechat_bind) tests.push((one) => !!one.bind_wechat === (wechat_bind === 1));
  // Both bounds are inclusive. An unknown age counts as -1 here and as Infinity below, so it fails
  // either one: even for '0', -1 >= 0 is false.
  if (min_age) tests.push((one) => (ageOf(one) ?? -1) >= Number(min_age));
  if (max_age) tests.push((one) => (ageOf(one) ?? Infinity) <= Number(max_age));
  if (grade) tests.push((one) => one.grade === grade);
  if (card_state) {
    tests.push((one) => {
      const own = cardsOf(school, one);
      // `every` holds for an empty list, so having no cards must be asked first.
      const state = !own.length ? 1 : own.every(isClosed) ? 3 : 2;
      return state === card_state;
    });
  }
  if (pause) tests.push((one) => !!pauseOf(school, one) === (pause === 1));
  return (student: StudentRecord) => tests.every((test) => test(student));
}
