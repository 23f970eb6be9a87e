/*
 * Finds the cards whose renewal should be raised with the parents, and lists them with the
 * reminders given so far. isDue judges one card, dueCards applies it to an org, and the route
 * narrows the result by class and teacher before it pages and builds rows. Renewal plans take
 * their cards from dueCards too, so a change to isDue alters both the list and what new plans
 * contain.
 */
import type * as Api from '../../src/students/StudentApi/cards';
import type { Act } from '../books/Books';
import { purchasesOf } from '../books/card';
import { awaitsRenewal, renewRulesOf } from '../books/renewal';
import { studentCard } from '../cards/studentCards';
import { classesOn, classesPaidBy } from '../classes/classCards';
import { arranges } from '../common/family';
import { heldBy } from '../common/find';
import { idsOf, page } from '../common/lists';
import { isTheirs } from '../common/parts';
import { answer, type Routes } from '../common/routes';
import type { CardRecord, Org, School } from '../School';
import { isInUse } from '../timetable/movements';
import { mayPlan } from './plans';

/** Parents were reminded that a card runs out: by somebody, or else by itself. */
interface RenewNotice extends Act {
  /**
   * Compared by identity in noticesOf, so it has to be the very object held in school.cards, not a
   * copy.
   */
  card: CardRecord;
}
declare module '../School' {
  interface School {
    renewNotices: RenewNotice[];
  }
}

/** Those since something was bought for the card. */
export function noticesOf({ renewNotices }: School, card: CardRecord) {
  // Takes the last purchase whose order was not cancelled; one without an order counts too. With
  // purchases at 100 and 200, the second cancelled, a notice at 150 still counts. A new purchase
  // therefore starts the count at zero, and a card without any purchase keeps all its notices.
  const since = purchasesOf(card).findLast(({ order }) => !order?.cancelled)?.time ?? 0;
  return renewNotices.filter((one) => one.card === card && one.time >= since);
}

/** A card that somebody should talk about with its student's parents. */
const isDue = (school: School, card: CardRecord) =>
  isInUse(card) && !card.card_type.ignore_renew_notify && awaitsRenewal(school, card);

export function dueCards(school: School, org: Org) {
  // Leaves out cards whose student is no longer on the school's list, even though the card itself
  // is still there.
  const students = new Set(school.students);
  return school.cards
    .filter(heldBy(school, org))
    .filter((card) => students.has(card.student) && isDue(school, card));
}

const dueRow = (school: School, org: Org, card: CardRecord): Api.DueCard => ({
  ...studentCard(school, card),
  in_progress_class: classesPaidBy(school, card),
  renew_notify_count: noticesOf(school, card).length,
  read_only: !isTheirs(org, card),
});

export const dueCardRoutes: Routes = {
  'GET /student_cards/v3/to_renew': answer<typeof Api.requestStudentCardsRemainThreshold>(
    (school, { class_ids, teacher_ids, ...paging }, caller) => {
      const { org, staff } = caller;
      const [classes, teachers] = [idsOf(class_ids), idsOf(teacher_ids)];
      // One and the same class has to meet both filters: a card on class A with teacher 1 and
      // class B with teacher 2 is not found by class A plus teacher 2. With no filter, cards on no
      // class are shown as well; with one, they drop out.
      const isMeant = (card: CardRecord) =>
        (!classes.length && !teachers.length) ||
        classesOn(school, card).some(
          (of) =>
            (!classes.length || classes.includes(of.id)) &&
            (!teachers.length || of.teachers.some(({ id }) => teachers.includes(id))),
        );
      // Fills the comment and nothing else here; which cards are due was settled by awaitsRenewal.
      const rules = renewRulesOf(school, org.id);
      return {
        student_cards: page(dueCards(school, org).filter(isMeant), paging).map((card) =>
          dueRow(school, org, card),
        ),
        show_teacher_filter: arranges(staff),
        read_only: !mayPlan(school, caller), // when and how often parents are reminded
        comment: `剩余少于${rules.remain_threshold}课时、储值少于${rules.remain_yuan_threshold}元或${rules.expire_threshold}天内到期`,
      };
    },
  ),
};
