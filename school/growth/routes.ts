/*
 * Joins the route tables of growth into one. Keys are a method with a path; where two tables share
 * one, the later spread wins silently, so a new key should differ from all others.
 */
import type { Routes } from '../common/routes';
import { activityRoutes } from './activities';
import { agentRoutes } from './agent';
import { aiReviewRoutes } from './aiReviews';
import { commentRoutes } from './comments';
import { feedRoutes } from './feed';
import { momentRoutes } from './moments';
import { reviewRoutes } from './reviews';
import { scoreCategoryRoutes } from './scoreCategories';
import { scoreRoutes } from './scores';
import { transcriptRoutes } from './transcripts';

export const routes: Routes = {
  ...momentRoutes,
  ...reviewRoutes,
  ...feedRoutes,
  ...activityRoutes,
  ...commentRoutes,
  ...transcriptRoutes,
  ...scoreCategoryRoutes,
  ...scoreRoutes,
  ...aiReviewRoutes,
  ...agentRoutes,
};
