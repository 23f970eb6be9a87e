import type { Routes } from '../common/routes';
import { leadRoutes } from './leads';

export const routes: Routes = {
  ...leadRoutes,
};
