import type { Routes } from '../common/routes';
import { miniProgramRoutes } from './miniProgram';
import { noticeRoutes } from './noticeRoutes';
import { ratingRoutes } from './ratings';
import { trialWishRoutes } from './trialWishes';

export const routes: Routes = {
  ...miniProgramRoutes,
  ...noticeRoutes,
  ...ratingRoutes,
  ...trialWishRoutes,
};
