/*
 * Keeps the categories of goods: listing, adding, renaming, deleting, filling and ordering them.
 * Categories of all orgs share one array, whose order is the order shown. Goods refer to the
 * category object itself, not to its id, so a new name shows on them at once, while deleting a
 * category also means taking it off its goods.
 */
import { pull } from 'es-toolkit';
import type { SundryCategory } from '../../src/sundries/Sundry';
import type * as Api from '../../src/sundries/SundryApi';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { answer, Refusal, type Routes } from '../common/routes';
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

/**
 * Leaves out org_id, which is for the records and not for replies.
 */
export const categoryRow = ({ id, name }: CategoryRecord): SundryCategory => ({ id, name });

export const categoryRoutes: Routes = {
  'GET /sundry/category': answer<typeof Api.getSundryCategoryList>((school, _params, { org }) => ({
    list: categoriesOf(school, org).map(categoryRow),
  })),
  'POST /sundry/category/update.json': answer<typeof Api.requestEditSundryCategory>(
    (school, { name, sundry_category_id }, { org }) => {
      // Checked before the two cases part, so it holds for new names and changed ones alike.
      if (!name || name.length > 10) throw new Refusal('请输入1至10个字的分类名');
      if (sundry_category_id) {
        find(school, org, 'sundryCategories', sundry_category_id).name = name;
      } else {
        // A new category goes to the end of the array and so is shown last.
        const id = nextId(school, 'sundryCategories');
        school.sundryCategories.push({ id, org_id: org.id, name });
      }
    },
  ),
  'POST /sundry/category/deleted.json': answer<typeof Api.requestDelegateSundryCategory>(
    (school, { sundry_category_id }, { org }) => {
      const category = find(school, org, 'sundryCategories', sundry_category_id);
      pull(school.sundryCategories, [category]);
      for (const one of school.goods) if (one.category === category) one.category = undefined;
    },
  ),
  'POST /sundry/category/batch_setting.json': answer<typeof Api.requestBatchSetSundryCategory>(
    (school, { sundry_category_id, sundry_ids }, { org }) => {
      const category = find(school, org, 'sundryCategories', sundry_category_id);
      // Looked up before anything is changed: if one id makes find throw, no goods have lost their
      // category yet.
      const chosen = sundry_ids.map((id) => find(school, org, 'goods', id));
      // The ids sent are the complete content of the category, so goods that are not among them
      // drop out. Those chosen are moved here from whatever category they had.
      for (const one of school.goods) if (one.category === category) one.category = undefined;
      for (const one of chosen) one.category = category;
    },
  ),
  'POST /sundry/category/change_order.json': answer<typeof Api.requestChangeSundryCategorySort>(
    (school, { sundry_category_ids: ids }, { org }) => {
      const own = categoriesOf(school, org);
      const moved = ids.map((id) => find(school, org, 'sundryCategories', id));
      // The ids must be exactly the org's categories, each once. The set catches repeats: of three
      // categories, 1, 1, 2 has the right length but two different members. The length catches ids
      // sent in excess.
      if (new Set(moved).size !== own.length || ids.length !== own.length) {
        throw new Refusal('分类有变动，请刷新后重试');
      }
      // The org's categories are taken out and put back at the end in the new order. Those of
      // other orgs move up but keep their order among themselves, which is all that categoriesOf
      // shows.
      pull(school.sundryCategories, own);
      school.sundryCategories.push(...moved);
    },
  ),
};
