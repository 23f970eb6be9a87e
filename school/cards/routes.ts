/*
 * Merges the route tables of the card modules into one. The spreads run in order, so of two equal
 * keys the later table's handler would stay.
 */
import type { Routes } from '../common/routes';
import { boundCardRoutes } from './boundCards';
import { buyableRoutes } from './buyableCards';
import { cardChangeRoutes } from './cardChanges';
import { cardConsumeRoutes } from './cardConsumes';
import { cardTypeChangeRoutes } from './cardTypeChanges';
import { cardTypeRoutes } from './cardTypes';
import { studentCardRoutes } from './studentCards';

export const routes: Routes = {
  ...cardTypeRoutes,
  ...buyableRoutes,
  ...cardTypeChangeRoutes,
  ...boundCardRoutes,
  ...cardChangeRoutes,
  ...cardConsumeRoutes,
  ...studentCardRoutes,
};
