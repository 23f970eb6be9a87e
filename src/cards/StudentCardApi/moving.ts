import { get, LOADING, type Loading, post } from '../../app/api';

/** Why nothing can move yet: an order of the card that isn't paid in full. */
export const getOrderRightsPreMoveOut = (params: { student_card_id: number }) =>
  get<{ in_arrear_order_id?: number }>('/order_rights/pre_move_out', params, LOADING);

/** What can move out of a purchase. Money is fen. */
export interface MovableRights {
  id: number;
  origin_card_type_name?: string;
  can_move_out_count: number;
  can_move_out_amount: number;
  /** With its fractions: only what comes of it is cut to whole fen. */
  unit_price: number;
  free_count: number;
}
export const getOrderRightsMoveOutList = (params: { student_card_id: number }, loading?: Loading) =>
  get<{ order_rights?: MovableRights[] }>('/order_rights/move_out_list', params, loading);

/** What leaves a card. Money is fen. */
export interface MoveOutInfo {
  student_card_id: number;
  move_out_items: {
    order_rights_id: number;
    move_out_count: number;
    move_out_amount: number;
    service_charge: number;
  }[];
  /** Whether the card is closed; only where nothing stays on it. */
  terminated_card?: boolean;
}

/** Moves it to a card of the student, or to a new one of a card type. */
export const requestStudentCardMoveOutInfo = (params: {
  student_id: number;
  move_out_info: MoveOutInfo;
  student_card_id?: number;
  card_type_id?: number;
  move_in_count: number;
  /** The last day, in Unix seconds. */
  expire_date?: number;
  note: string;
}) => post('/order_rights/v2/move_out.json', params, LOADING);

export const requestStudentCardFee = (params: {
  student_id: number;
  student_card_id: number;
  /** Class hours, days or yuan. */
  free_count: number;
  swOn: 0 | 1;
  /** The last day, in Unix seconds. */
  expire_date?: number;
  /** Tells the student or the parents. */
  notify: boolean;
  note: string;
}) => post('/order_rights/free.json', params, LOADING);
