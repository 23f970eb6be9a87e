import { arranged } from '../common/family';
import type { Routes } from '../common/routes';
import { catalogueRoutes } from './catalogue';

export const routes: Routes = arranged({ ...catalogueRoutes });
