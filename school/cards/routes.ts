import type { Routes } from '../common/routes';
import { boundCardRoutes } from './boundCards';
import { cardChangeRoutes } from './cardChanges';
import { cardConsumeRoutes } from './cardConsumes';
import { cardTypeChangeRoutes } from './cardTypeChanges';
import { cardTypeRoutes } from './cardTypes';
import { studentCardRoutes } from './studentCards';

export const routes: Routes = {
  ...cardTypeRoutes,
  ...cardTypeChangeRoutes,
  ...boundCardRoutes,
  ...cardChangeRoutes,
  ...cardConsumeRoutes,
  ...studentCardRoutes,
};
