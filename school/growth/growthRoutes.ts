/*
 * Joins four route tables into one; where two share a key, the later spread wins.
 */
import type { Routes } from '../routes';
import { aiReviewRoutes } from './aiReviews';
import { commentRoutes } from './comments';
import { momentRoutes } from './moments';
import { transcriptRoutes } from './transcripts';

export const growthRoutes: Routes = {
  ...momentRoutes,
  ...commentRoutes,
  ...transcriptRoutes,
  ...aiReviewRoutes,
};
