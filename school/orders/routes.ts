/*
 * Merges the route tables of the order modules into one object and passes it through arranged,
 * which gives the table that is exported.
 */
import { arranged } from '../common/family';
import type { Routes } from '../common/routes';
import { cancellingRoutes } from './cancelling';
import { collectionRoutes } from './collections';
import { courtOrderRoutes } from './courtOrders';
import { handOutRoutes } from './handOut';
import { orderChangeRoutes } from './orderChanges';
import { orderFormRoutes } from './orderForm';
import { orderHistoryRoutes } from './orderHistory';
import { orderListRoutes } from './orderLists';
import { orderNewsRoutes } from './orderNews';
import { orderNoteRoutes } from './orderNotes';
import { orderToChangeRoutes } from './orderToChange';
import { paidFirstRoutes } from './paidFirst';
import { paidOrderRoutes } from './paidOrder';
import { receiptOrderRoutes } from './receiptOrders';
import { receiptRoutes } from './receipts';
import { refundRoutes } from './refunds';
import { studentOrderRoutes } from './studentOrders';

/**
 * Object spread keeps one value for each key: if two tables name the same method and path, the
 * later one replaces the earlier without an error. A new table therefore needs keys that no other
 * table here uses, or its place in this list decides which handler answers.
 */
export const routes: Routes = arranged({
  ...studentOrderRoutes,
  ...collectionRoutes,
  ...paidOrderRoutes,
  ...refundRoutes,
  ...cancellingRoutes,
  ...receiptRoutes,
  ...orderChangeRoutes,
  ...orderHistoryRoutes,
  ...orderToChangeRoutes,
  ...courtOrderRoutes,
  ...paidFirstRoutes,
  ...orderFormRoutes,
  ...orderNoteRoutes,
  ...orderListRoutes,
  ...orderNewsRoutes,
  ...handOutRoutes,
  ...receiptOrderRoutes,
});
