/*
 * Joins the face routes into one table; for equal keys, the later spread wins.
 */
import type { Routes } from '../common/routes';
import { deviceRoutes } from './devices';
import { photoRoutes } from './photos';
import { scanRoutes } from './scans';

export const routes: Routes = {
  ...photoRoutes,
  ...scanRoutes,
  ...deviceRoutes,
};
