import { sumBy } from 'es-toolkit';
import { type SundrySelection, sundryPricesOf } from '../../sundries/SundrySelection';
import type { OrderCardItem } from '../OrderSpecUtils/OrderCardItem';
import { pricesOf } from '../OrderSpecUtils/prices';

/** What a form comes to, in fen: each purchase and the goods are rounded, then added, as the school does. */
export const getResultPrice = (items: OrderCardItem[], sundries?: SundrySelection) =>
  sumBy(
    [...items.map(pricesOf), ...(sundries ? [sundryPricesOf(sundries)] : [])],
    ({ amount }) => amount,
  );
