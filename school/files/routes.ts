/*
 * Joins the lookup routes with those that upload and read.
 */
import type { Routes } from '../common/routes';
import { fileRoutes } from './objectStore';
import { ossRoutes } from './oss';

export const routes: Routes = {
  ...ossRoutes,
  ...fileRoutes,
};
