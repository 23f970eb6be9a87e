/*
 * Answers what a student can buy at a campus and which types an existing card can turn into, and
 * carries out that change. The list of possible types and the change itself ask the same objection
 * function, so a type that is offered is also accepted as long as nothing has changed in between.
 * That function joins the rules of the books with those of the classes that the card pays.
 */
import type * as Api from '../../src/students/StudentApi/cards';
import { openCards } from '../books/cards';
import { cardOf } from '../books/find';
import { changeCardType, objectionToUpgrade } from '../books/upgrade';
import { classesPaidBy } from '../classes/classCards';
import { arranged } from '../common/family';
import { find } from '../common/find';
import { answer, Refusal, type Routes } from '../common/routes';
import type { CardRecord, CardTypeRecord, School } from '../School';
import { objectionTo } from '../timetable/members';
import { hasLeft } from '../timetable/roll';
import { cardTypeRow, sold, typeToSell } from './cardTypes';
import { membershipsPaidBy } from './cardUses';
import { studentCard } from './studentCards';

const PAGE = 20;

/** Why a card can't become one of another type, if so: it has to pay its classes as before. */
function objection(school: School, card: CardRecord, card_type: CardTypeRecord) {
  // Classes that the student has left no longer bind the card. The books' objection comes first,
  // then that of the first class that has one; undefined means that the change may go ahead.
  const classes = membershipsPaidBy(school, card).filter((one) => !hasLeft(one));
  return (
    objectionToUpgrade(school, card, card_type) ??
    classes.map((one) => objectionTo({ card_type }, one.class)).find(Boolean)
  );
}

/** What can be bought for a student, and what a card can become. */
export const buyableRoutes: Routes = arranged({
  'GET /student_cards/v2/by_student_new': answer<typeof Api.requestStudentCardsNew>(
    (school, { student_id, next_cursor = '0' }, { org }) => {
      const student = find(school, org, 'students', student_id);
      const types = sold(school, org);
      // The cursor is the index of a page's first type, as text. With 45 types, '0' leads to '20',
      // that to '40', and that to 'end'. With exactly 40 the second page already says 'end', so no
      // empty page follows.
      const next = Number(next_cursor) + PAGE;
      return {
        student_cards: openCards(school, student)
          .filter(({ org_id }) => org_id === org.id)
          .map((card) => ({
            ...studentCard(school, card),
            in_progress_class: classesPaidBy(school, card),
          })),
        card_types: types.slice(next - PAGE, next).map((one) => cardTypeRow(school, one)),
        next_cursor: next < types.length ? `${next}` : 'end',
      };
    },
  ),
  'GET /card_types/search': answer<typeof Api.requestCardTypesSearch>(
    (school, { kw }, { org }) => ({
      kw,
      card_types: sold(school, org)
        .filter(({ name }) => name.includes(kw))
        .map((one) => cardTypeRow(school, one)),
    }),
  ),
  'GET /card_types/change_for_card': answer<typeof Api.requestChangeStudentCards>(
    (school, { student_card_id }, { org }) => {
      // The card's own type has to be left out below by itself: objectionToUpgrade doesn't count
      // the card as its own rival, so it may have nothing against that type.
      const card = cardOf(school, org, student_card_id);
      return {
        card_types: sold(school, org)
          .filter((one) => one !== card.card_type && !objection(school, card, one))
          .map((one) => cardTypeRow(school, one)),
      };
    },
  ),
  'POST /student_cards/change_card_type.json': answer<typeof Api.requestChangeCardType>(
    (school, { student_card_id, card_type_id }, { org }) => {
      const card = cardOf(school, org, student_card_id);
      const card_type = typeToSell(school, org, card_type_id);
      // Asked before changeCardType, which checks category and duplicates but not whether the
      // classes accept the new type.
      const reason = objection(school, card, card_type);
      if (reason) throw new Refusal(reason);
      changeCardType(school, card, card_type);
    },
  ),
});
