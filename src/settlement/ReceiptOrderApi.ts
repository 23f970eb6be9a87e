import { LOADING, post } from '../app/api';
import type { CustomFieldDef } from '../common/CustomFieldDef';

/** `fields`: as the server takes them. */
export const requestReceiptOrderChangeFileds = (params: {
  receipt_order_id: number;
  fields: CustomFieldDef[];
}) => post('/receipt_order/change_fields.json', params, LOADING);
