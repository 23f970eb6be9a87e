/*
 * Sums up what students still have on their cards, and the tuition on them that is not earned yet.
 * Each route takes the open cards of one org, splits the sums by category into keys such as
 * fee_remain, and the routes with a list group the same cards by type or student for its rows. The
 * rows and the totals come from one list of cards, so they agree.
 */
import { orderBy, sumBy } from 'es-toolkit';
import type * as Api from '../../src/analysis/AnalysisApi/cards';
import type { Pending, Remain, RemainRow } from '../../src/analysis/AnalysisApi/cards';
import type { CardCategory } from '../../src/common/CardCategory';
import { left } from '../books/card';
import { standingCards } from '../books/cards';
import { amountOf, exact } from '../books/sums';
import { page } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { CardRecord, CardTypeRecord, Org, School } from '../School';
import { within } from './scope';

const CATEGORIES: CardCategory[] = ['class_hour', 'duration', 'fee'];

/**
 * Goes through neither standingCards nor the check for erased students, so it can return more
 * cards than openCardsIn.
 */
export const cardsIn = (school: School, org: Org) => school.cards.filter(within(school, org));

/** Nobody will use what is left at a campus that was dissolved, or by a student whose data was deleted. */
const openCardsIn = (school: School, org: Org) =>
  standingCards(school)
    .filter(within(school, org))
    .filter(({ student }) => !student.erased);

/** The kinds of card that there are. An org without any would at least sell class hours. */
export function categoriesOf(cards: CardRecord[]): CardCategory[] {
  // Filtering CATEGORIES, not the cards, fixes the order and leaves out repeats: cards of fee,
  // class_hour and fee give class_hour, fee.
  const used = CATEGORIES.filter((kind) => cards.some((one) => one.card_type.category === kind));
  return used.length ? used : ['class_hour'];
}

/**
 * The keys come from categories, not from the cards: a category without a card here still gets its
 * key, with a sum over nothing, and a card of a category that isn't passed is not counted.
 */
const sumByCategory = (
  cards: CardRecord[],
  categories: CardCategory[],
  suffix: 'remain' | 'amount',
  on: (card: CardRecord) => number,
) =>
  Object.fromEntries(
    categories.map((kind) => [
      `${kind}_${suffix}`,
      exact(
        sumBy(
          cards.filter((one) => one.card_type.category === kind),
          on,
        ),
      ),
    ]),
  );

/** What is left on cards. What some owe goes off it. */
const remainOf = (cards: CardRecord[], categories = categoriesOf(cards)): Remain =>
  sumByCategory(cards, categories, 'remain', left);

/** The tuition on a card that hasn't been earned yet. */
const pendingOn = ({ entries }: CardRecord) => amountOf(entries);

const pendingOf = (cards: CardRecord[]): Pending =>
  sumByCategory(cards, categoriesOf(cards), 'amount', pendingOn);

const cardTypeRow = ({ id, name, deleted }: CardTypeRecord) => ({ id, name, deleted });

/** The cards of each type or student, where there is something left. */
const cardsBy = <Of>(cards: CardRecord[], keyOf: (card: CardRecord) => Of) =>
  Array.from(Map.groupBy(cards, keyOf), ([of, own]) => ({ of, own })).filter(({ own }) =>
    own.some((card) => left(card) || pendingOn(card)),
  );
/**
 * The key is the record itself, so two types with the same name stay two rows. A row is kept if
 * one of its cards has something, even when the sum is nothing: 2 left on one card and -2 on
 * another still make a row.
 */
const byType = (cards: CardRecord[]) => cardsBy(cards, ({ card_type }) => card_type);
const byStudent = (cards: CardRecord[]) => cardsBy(cards, ({ student }) => student);

export const remainRoutes: Routes = {
  'GET /analysis/card_remain': answer<typeof Api.getAnalysisCardRemain>(
    (school, { group_by, targets, pn = 0, cpp = Infinity }, { org }) => {
      const cards = openCardsIn(school, org);
      // Taken from all cards and handed to each row, so that a student with only fee cards has the
      // same keys as the others.
      const categories = categoriesOf(cards);
      const rows: RemainRow[] =
        group_by === 'student'
          ? byStudent(cards).map(({ of, own }) => ({
              student: namedOf(of),
              ...remainOf(own, categories),
            }))
          : byType(cards).map(({ of, own }) => ({
              card_type: cardTypeRow(of),
              ...remainOf(own, categories),
            }));
      // Here targets is the name of a key such as class_hour_remain; a row without it sorts as 0.
      // Sorting has to come before paging, or each page would only be ordered in itself.
      const most = orderBy(rows, [(row) => row[targets as keyof Remain] ?? 0], ['desc']);
      return {
        ...remainOf(cards),
        support_card_categories: categories,
        list: page(most, { pn, cpp }),
      };
    },
  ),
  'GET /dashboard/student_card_remain': answer<typeof Api.getDashboardStudentCardRemain>(
    (school, _, { org }) => remainOf(openCardsIn(school, org)),
  ),
  'GET /dashboard/student_card_remain/detail': answer<
    typeof Api.getDashboardStudentCardRemainDetail
  >((school, _, { org }) => {
    const cards = openCardsIn(school, org);
    const categories = categoriesOf(cards);
    // The type's unearned tuition is one sum over all categories, and the list is sorted by it,
    // not by what is left.
    const rows = byType(cards).map(({ of, own }) => ({
      card_type: cardTypeRow(of),
      remain_recg_amount: sumBy(own, pendingOn),
      ...remainOf(own, categories),
    }));
    return { ...remainOf(cards), list: orderBy(rows, ['remain_recg_amount'], ['desc']) };
  }),
  'GET /analysis/remain_income_recognition_amount/by_card_type': answer<
    typeof Api.getAnalysisRemainIncomeRecognitionAmountByCardType
  >((school, _, { org }) => pendingOf(openCardsIn(school, org))),
};
