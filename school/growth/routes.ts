import type { Routes } from '../common/routes';
import { activityRoutes } from './activities';
import { aiReviewRoutes } from './aiReviews';
import { commentRoutes } from './comments';
import { momentRoutes } from './moments';
import { transcriptRoutes } from './transcripts';

export const routes: Routes = {
  ...momentRoutes,
  ...activityRoutes,
  ...commentRoutes,
  ...transcriptRoutes,
  ...aiReviewRoutes,
};
