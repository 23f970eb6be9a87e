/*
 * Joins the route tables for goods and passes them through stocked; a path in two tables would go
 * to the later one.
 */
import { stocked } from '../common/family';
import type { Routes } from '../common/routes';
import { catalogueRoutes } from './catalogue';
import { categoryRoutes } from './categories';
import { movementRoutes } from './movements';
import { stockRecordRoutes } from './stockRecords';
import { storeRoutes } from './store';

export const routes: Routes = stocked({
  ...catalogueRoutes,
  ...categoryRoutes,
  ...stockRecordRoutes,
  ...movementRoutes,
  ...storeRoutes,
});
