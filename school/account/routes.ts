/*
 * Joins the login and account routes into one table.
 */
import type { Routes } from '../common/routes';
import { accountRoutes } from './account';
import { loginRoutes } from './login';

export const routes: Routes = {
  ...loginRoutes,
  ...accountRoutes,
};
