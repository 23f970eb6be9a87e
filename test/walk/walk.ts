import { Refusal } from '../../school/common/routes';
import type { CardRecord, RollCallEntry, School } from '../../school/School';
import { randomFrom } from '../../school/sample/random';

/** What somebody who wanders through a school at random meets there. */
export function walkIn(school: School, seed: number) {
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
  return {
    school,
    between,
    chance,
    pick,
    place,
    lesson,
    member,
    cardOf,
    used_count,
    sometimes,
  };
}
export type Walk = ReturnType<typeof walkIn>;
/** What people may do, by its endpoint, and what the app then sends. */
export type Actions = Record<string, () => object>;
