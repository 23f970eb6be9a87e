import type { Routes } from '../common/routes';
import { ratingRoutes } from './ratings';
import { trialWishRoutes } from './trialWishes';

export const routes: Routes = { ...ratingRoutes, ...trialWishRoutes };
