import { LOADING, post } from '../app/api';
import type { CustomFieldDef } from '../common/CustomFieldDef';
import type { SentAchievement, SentCommission } from '../orders/attribution/Attribution';
import type { SentNote } from '../orders/note/Note';

/** `fields`: as the server takes them. */
export const requestReceiptOrderChangeFileds = (params: {
  receipt_order_id: number;
  fields: CustomFieldDef[];
}) => post('/receipt_order/change_fields.json', params, LOADING);

export const requestReceiptOrderChangeNote = (params: SentNote & { receipt_order_id: number }) =>
  post('/receipt_order/change_note.json', params, LOADING);

export const requestReceiptOrderChangeAchievementsOrCommissions = (
  params: { receipt_order_id: number } & (
    | { achievement: SentAchievement }
    | { commissions: SentCommission[] }
  ),
) => post('/receipt_order/change_achievements_or_commissions.json', params, LOADING);
