/*
 * Lists the makers of order samples; whoSold follows fullOrder and sampleSales, because it credits
 * only orders that already exist.
 */
import { sampleCatalogue } from '../sundries/sampleGoods';
import { endedOrders } from './endedOrders';
import { sampleReceiptOrders } from './sampleReceiptOrders';
import { fullOrder, sampleSales, whoSold } from './sampleSales';
import { unpaidOrders } from './unpaidOrders';

export const samples = [
  sampleCatalogue,
  unpaidOrders,
  endedOrders,
  fullOrder,
  sampleSales,
  whoSold,
  sampleReceiptOrders,
];
