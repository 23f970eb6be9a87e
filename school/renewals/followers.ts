/*
 * Decides who follows up a card when a renewal plan is shared out. Each strategy turns the card,
 * the classes it paid for and the chosen teachers into a list of staff ids, the preferred first,
 * and followerOf takes the first one found on the staff. checkRule has to come before followerOf,
 * which looks the strategy up without testing it.
 */
import { sortBy } from 'es-toolkit';
import type { NewRenewPlan, RenewTeacher } from '../../src/renewals/RenewPlan';
import { membershipsPaidBy } from '../cards/cardUses';
import { teachersIn } from '../common/family';
import { Refusal } from '../common/routes';
import type { CardRecord, ClassRecord, Org, School } from '../School';

type Rule = Pick<NewRenewPlan, 'renew_teacher_strategy' | 'teachers'>;

/**
 * A card that has paid for no class yields an empty list here instead of an error.
 */
const teachersOf = (of?: ClassRecord) => of?.teachers.map(({ id }) => id) ?? [];
const idsOf = (chosen: RenewTeacher[]) => chosen.map(({ teacher_id }) => teacher_id);

/** Who could follow a card up by each strategy. The classes are those that it has paid, in their order. */
const STRATEGIES: Record<
  Rule['renew_teacher_strategy'],
  (card: CardRecord, classes: ClassRecord[], chosen: RenewTeacher[]) => (number | undefined)[]
> = {
  // First and last have a meaning only because followerOf sorts the memberships by the day of
  // joining.
  earliest_class_teacher: (_, [first]) => teachersOf(first),
  newest_class_teacher: (_, classes) => teachersOf(classes.at(-1)),
  // Candidates keep the order in which they were chosen, not that of the classes. A teacher
  // without course_ids matches nothing.
  course: (_, classes, chosen) =>
    idsOf(
      chosen.filter(({ course_ids = [] }) =>
        classes.some(({ course }) => course && course_ids.includes(course.id)),
      ),
    ),
  card_type: ({ card_type }, _, chosen) =>
    idsOf(chosen.filter(({ card_type_ids = [] }) => card_type_ids.includes(card_type.id))),
  learning_station: (_, classes, chosen) =>
    idsOf(
      chosen.filter(({ learning_station_ids = [] }) =>
        classes.some(({ classroom }) =>
          learning_station_ids.some((id) => id === classroom?.learning_station?.id),
        ),
      ),
    ),
  // Gives undefined for a student without a server, which matches no staff member.
  student_server: ({ student }) => [student.server?.id],
  fixed_teacher: (_card, _classes, chosen) => idsOf(chosen),
};

export function checkRule(school: School, org: Org, rule: Rule) {
  const { renew_teacher_strategy, teachers = [] } = rule;
  if (!Object.hasOwn(STRATEGIES, renew_teacher_strategy)) throw new Refusal('没有这种分配方式');
  const known = teachersIn(school, org.id).map(({ id }) => id);
  // A rule without teachers passes, as every holds for an empty list.
  if (!idsOf(teachers).every((id) => known.includes(id))) throw new Refusal('所选老师不在机构中');
}

/** The first of them who still works at the school. */
export function followerOf(school: School, rule: Rule, card: CardRecord) {
  // Sorted by the start of each membership, so a class joined early stays first even if the class
  // itself is newer.
  const memberships = sortBy(membershipsPaidBy(school, card), [({ joined }) => joined.from]);
  const classes = memberships.map((one) => one.class);
  const ids = STRATEGIES[rule.renew_teacher_strategy](card, classes, rule.teachers ?? []);
  // Ids 7 and 3 give 3 if 7 has left the staff. Undefined means that nobody fits, and the card
  // stays unassigned.
  return ids.map((id) => school.staff.find((one) => one.id === id)).find(Boolean);
}
