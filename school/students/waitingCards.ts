/*
 * Lists the cards that still wait for a class, page by page, each with its student. The cards come
 * from the same waitingCards that the home page counts, so without a card type both totals agree.
 */
import type { getNeedToAllocationStudentCards } from '../../src/students/AllocationApi';
import { studentCard } from '../cards/studentCards';
import { page, pageAt } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { waitingCards } from '../timetable/movements';

export const waitingCardRoutes: Routes = {
  'GET /student_cards/need_to_allocation': answer<typeof getNeedToAllocationStudentCards>(
    (school, { card_type_id, ...cursor }, { org }) => {
      // filter makes a new array, so reversing it leaves the list from waitingCards untouched.
      const cards = waitingCards(school, org)
        .filter(({ card_type }) => !card_type_id || card_type.id === card_type_id)
        .reverse();
      // The cursor is read against the filtered cards, so the type has to stay the same from page
      // to page.
      const { paging, next_cursor } = pageAt(cursor, cards);
      return {
        list: page(cards, paging).map((card) => ({
          student: namedOf(card.student),
          student_card: studentCard(school, card),
        })),
        next_cursor,
        total_count: cards.length,
        view_configs: { show_student_add_stream: true },
      };
    },
  ),
};
