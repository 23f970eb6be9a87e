import { fullOrder, sampleSales } from './sampleSales';
import { unpaidOrders } from './unpaidOrders';

export const samples = [unpaidOrders, fullOrder, sampleSales];
