import { get, type Loading, type Paging } from '../../app/api';
import type { CardCategory } from '../../common/CardCategory';

/** What is left on cards: class hours, days, and yuan of stored value. Only what the org sells is told. */
export type Remain = Partial<Record<`${CardCategory}_remain`, number>>;

export interface RemainRow extends Remain {
  card_type?: { id: number; name: string; deleted?: boolean };
  student?: { id: number; name: string; avatar_uri?: string };
}

/** All rows bear all figures; the most of what `targets` names comes first. */
export const getAnalysisCardRemain = (
  params: { group_by: 'card_type' | 'student'; targets: string } & Partial<Paging>,
  loading?: Loading,
) =>
  get<Remain & { support_card_categories: CardCategory[]; list: RemainRow[] }>(
    '/analysis/card_remain',
    params,
    loading,
  );

export const getDashboardStudentCardRemain = (loading?: Loading) =>
  get<Remain>('/dashboard/student_card_remain', {}, loading);

/** The same by card type, with the tuition in it that hasn't been earned yet. */
export const getDashboardStudentCardRemainDetail = (loading?: Loading) =>
  get<Remain & { list: (RemainRow & { remain_recg_amount: number })[] }>(
    '/dashboard/student_card_remain/detail',
    {},
    loading,
  );

/** That tuition by kind of card, in fen. */
export type Pending = Partial<Record<`${CardCategory}_amount`, number>>;
export const getAnalysisRemainIncomeRecognitionAmountByCardType = (loading?: Loading) =>
  get<Pending>('/analysis/remain_income_recognition_amount/by_card_type', {}, loading);
