import type { OrderCardItem } from '../OrderSpecUtils/OrderCardItem';

/** What the editor begins with: a purchase, or the price that one is to be made for. */
export type PurchaseToEdit = Pick<OrderCardItem, 'card_type' | 'spec'> & Partial<OrderCardItem>;
