/**
 * Where the editors of a note and of who sold it save what they edit: an order or a request for payment
 * that is there already. A form that is still being filled in gets it back instead.
 */
export type SavedOrder =
  | { from: 'student_order_detail'; student_order_id: number }
  | { from: 'receipt_order_detail'; receipt_order_id: number }
  | { from?: undefined };
