import { arranged } from '../common/family';
import type { Routes } from '../common/routes';
import { catalogueRoutes } from './catalogue';
import { categoryRoutes } from './categories';

export const routes: Routes = arranged({ ...catalogueRoutes, ...categoryRoutes });
