import type { Routes } from '../common/routes';
import { activityRoutes } from './activities';
import { aiReviewRoutes } from './aiReviews';
import { commentRoutes } from './comments';
import { momentRoutes } from './moments';
import { scoreCategoryRoutes } from './scoreCategories';
import { transcriptRoutes } from './transcripts';

export const routes: Routes = {
  ...momentRoutes,
  ...activityRoutes,
  ...commentRoutes,
  ...transcriptRoutes,
  ...scoreCategoryRoutes,
  ...aiReviewRoutes,
};
