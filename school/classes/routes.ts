/*
 * Joins the route tables of the class pages into one, which maps a method and path to its handler.
 */
import type { Routes } from '../common/routes';
import { classCardRoutes } from './classCards';
import { classCreatingRoutes } from './classCreating';
import { classRoutes } from './classes';
import { classGroupRoutes } from './classGroups';
import { classLessonRoutes } from './classLessons';
import { classPageRoutes } from './classPage';
import { classPhotoRoutes } from './classPhotos';
import { classRecordRoutes } from './classRecord';
import { classSettingRoutes } from './classSetting';
import { membershipRoutes } from './memberships';

/**
 * The tables need distinct paths: where two share a key, the later spread silently replaces the
 * earlier handler.
 */
export const routes: Routes = {
  ...classRoutes,
  ...classGroupRoutes,
  ...classPageRoutes,
  ...classCardRoutes,
  ...classLessonRoutes,
  ...classSettingRoutes,
  ...classPhotoRoutes,
  ...classCreatingRoutes,
  ...membershipRoutes,
  ...classRecordRoutes,
};
