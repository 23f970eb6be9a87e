import { arranged } from '../common/family';
import type { Routes } from '../common/routes';
import { collectionRoutes } from './collections';
import { paidOrderRoutes } from './paidOrder';
import { studentOrderRoutes } from './studentOrders';

export const routes: Routes = arranged({
  ...studentOrderRoutes,
  ...collectionRoutes,
  ...paidOrderRoutes,
});
