import type { SundryCategory } from '../../src/sundries/Sundry';
import type { Org, School } from '../School';

declare module '../School' {
  interface School {
    /** In the order in which each org shows them. */
    sundryCategories: CategoryRecord[];
  }
}

export interface CategoryRecord extends SundryCategory {
  org_id: number;
}

export const categoriesOf = ({ sundryCategories }: School, { id }: Org) =>
  sundryCategories.filter(({ org_id }) => org_id === id);

export const categoryRow = ({ id, name }: CategoryRecord): SundryCategory => ({ id, name });
