/*
 * Merges the route tables of the parent pages into one. Were two tables to share a key, the one
 * spread later would win.
 */
import type { Routes } from '../common/routes';
import { cardGoodsRoutes } from './cardGoods';
import { miniProgramRoutes } from './miniProgram';
import { noticeRoutes } from './noticeRoutes';
import { ratingRoutes } from './ratings';
import { trialWishRoutes } from './trialWishes';
import { websiteRoutes } from './website';

export const routes: Routes = {
  ...cardGoodsRoutes,
  ...miniProgramRoutes,
  ...noticeRoutes,
  ...ratingRoutes,
  ...trialWishRoutes,
  ...websiteRoutes,
};
