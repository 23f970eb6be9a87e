import { unpaidOrders } from './unpaidOrders';

export const samples = [unpaidOrders];
