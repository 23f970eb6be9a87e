/*
 * Reads which goods of an order are still to be handed out, and posts what was handed out. The
 * `sundry_instance_id` of a waiting row is the key that the post's `sundry_items` names goods by,
 * each with its own `count`.
 */
import { get, LOADING, type Loading, post } from '../../app/api';
import type { AttachmentParam } from '../../common/attachments/getParamsAttachments';

/** Goods of an order that the student has still to get. */
export interface WaitingSundry {
  sundry_instance_id: number;
  title: string;
  sundry_specs?: string;
  unit?: string;
  wait_received_count: number;
  sundry_instance?: { stock_count?: number };
}
/**
 * Without an argument `loading` becomes `LOADING`; a caller with its own way of showing progress
 * passes that instead.
 */
export const getWaitReceivedSundries = (
  params: { student_order_id: number },
  loading: Loading = LOADING,
) =>
  get<{ sundry_items?: WaitingSundry[] }>(
    '/student_orders/wait_received_sundries',
    params,
    loading,
  );

export const receivedStudentOrdersSundries = (params: {
  student_order_id: number;
  note?: string;
  attachments?: AttachmentParam[];
  sundry_items?: { sundry_instance_id: number; count: number }[];
}) => post('/student_orders/received_sundries.json', params, LOADING);
