/*
 * Tells what a sign or a deduction earned, from the entries that it left on the student's cards.
 * chargeOf finds the student and the causes of the charge, the route gathers the entries for them
 * card by card, and recognition sums up those of one purchase. Callers whom arrangesAt turns down
 * for a card still learn that it paid, but not how much.
 */
import type * as Api from '../../src/attendance/SignApi';
import type { CardEntry, Purchase } from '../books/Books';
import { entriesBy, entriesOf } from '../books/card';
import { amountOf, countOf } from '../books/sums';
import { studentCard } from '../cards/studentCards';
import { arrangesAt, checkSeen } from '../common/find';
import { isTheirs } from '../common/parts';
import { answer, type Caller, type Routes } from '../common/routes';
import { deductionToSee, lessonToSee } from '../common/see';
import type { School } from '../School';
import { entryOf, makeupOf } from '../timetable/lessons';

type Asked = Parameters<typeof Api.getSignIncomeRecognitionDetail>[0];

/** Who was charged, and what for. A missed lesson may have cost something, and its make-up too. */
function chargeOf(school: School, caller: Caller, { data_type, data_id, student_id }: Asked) {
  // data_id is the id of a lesson for a sign, and of a deduction otherwise.
  if (data_type === 'sign') {
    const lesson = lessonToSee(school, caller, data_id, student_id);
    const { student } = entryOf(lesson, student_id);
    if (!isTheirs(caller.org, lesson)) checkSeen(caller.org, student);
    // The second cause is undefined where there is no make-up, and the route skips it.
    return { student, causes: [lesson, makeupOf(school, lesson, student)?.lesson] };
  }
  const deduction = deductionToSee(school, caller, data_id);
  return { student: deduction.card.student, causes: [deduction] };
}

function recognition(purchase: Purchase, used: CardEntry[]): Api.IncomeRecognition {
  const bought = entriesOf(purchase, 'buy', 'free', 'adjust');
  const { category } = purchase.card.card_type;
  // Use is booked as a negative count, so an entry of -1 is told as 1. Subtracting from 0 also
  // keeps an empty sum from becoming -0.
  return {
    order_rights: {
      create_time: purchase.time,
      source_type: purchase.source_type,
      category,
      [category === 'fee' ? 'yuan' : 'lesson_count']: countOf(bought),
    },
    order_rights_amount: amountOf(bought),
    count: 0 - countOf(used),
    amount: 0 - amountOf(used),
    recg_time: used.at(-1)?.time,
  };
}

export const signCreditRoutes: Routes = {
  'GET /sign/v2/income_recognition_detail': answer<typeof Api.getSignIncomeRecognitionDetail>(
    (school, asked, caller) => {
      const { student, causes } = chargeOf(school, caller, asked);
      const charges = school.cards
        .filter((card) => card.student === student)
        .map((card) => ({ card, used: causes.flatMap((one) => (one ? entriesBy(card, one) : [])) }))
        .filter(({ used }) => countOf(used));
      // Cards whose entries add up to 0 are gone by now, so a withdrawn sign gets an empty reply.
      if (!charges.length) return {};
      const priced = charges.filter(({ card }) => arrangesAt(school, caller, card));
      // Entries without a purchase gather under undefined. They are left out of the parts below,
      // yet still count in the amount of their card.
      const parts = Map.groupBy(
        priced.flatMap(({ used }) => used),
        ({ purchase }) => purchase,
      );
      return {
        list: charges.map((charge) => ({
          amount: priced.includes(charge) ? 0 - amountOf(charge.used) : undefined,
          student_card: studentCard(school, charge.card),
        })),
        income_recognitions: priced.length
          ? [...parts].flatMap(([purchase, used]) =>
              purchase && countOf(used) ? [recognition(purchase, used)] : [],
            )
          : undefined,
      };
    },
  ),
};
