/*
 * Fills a school with sample packages for its card types, and answers which types an org has and
 * what one of them sells for. sampleSpecs writes a row to school.specs for each package of each
 * type, and the second route picks the rows out again by the type record that they point to. A
 * type without rows still gets the custom entry.
 */
import type { CardType, CardTypeSpec } from '../src/cards/CardType';
import type * as Api from '../src/cards/CardTypeApi';
import type { CardCategory } from '../src/common/CardCategory';
import { getSpecDesc } from '../src/common/CommonUtils/getSpecDesc';
import { isClosed } from './cards';
import { find } from './find';
import { nextId, page } from './lists';
import { answer, type Routes } from './routes';
import type { School } from './School';

declare module './School' {
  interface School {
    specs: SpecRecord[];
  }
}
/** What a card type sells for. */
export interface SpecRecord extends CardTypeSpec {
  card_type: CardType;
}

/**
 * Keyed by category, so a new category doesn't compile until it has a list here. The rows carry
 * neither id nor desc; sampleSpecs adds both.
 */
const PRICES: Record<CardCategory, Omit<CardTypeSpec, 'id' | 'desc'>[]> = {
  class_hour: [
    { class_hour: 10, price: 1600 },
    { class_hour: 24, price: 3600, expire_days: 180, free_ask_for_leave_count: 2 },
    {
      name: '年度套餐',
      class_hour: 48,
      free_count: 2,
      price: 6960,
      expire_days: 365,
      free_ask_for_leave_count: 4,
      visible: true,
    },
  ],
  duration: [
    { name: '月卡', days: 30, price: 480 },
    { name: '季卡', days: 90, free_count: 5, price: 1280, visible: true },
  ],
  fee: [
    { price: 1000, yuan: 1000 },
    { price: 3000, yuan: 3300, visible: true },
  ],
};

export function sampleSpecs({ cardTypes, specs }: School) {
  for (const card_type of cardTypes) {
    const { category } = card_type;
    for (const price of PRICES[category]) {
      // Pushed one at a time, since each id is worked out from the list as it stands.
      specs.push({ ...price, id: nextId(specs), desc: getSpecDesc(price, category), card_type });
    }
  }
}

export const cardTypeRoutes: Routes = {
  'GET /card_types/all': answer<typeof Api.requestOrgCardTypes>(
    ({ cardTypes }, { pn = 0, cpp = cardTypes.length }, { org }) => {
      // cpp falls back to the number of types in the whole school, which is never less than what
      // one org has, so without paging nothing is cut off.
      const own = cardTypes.filter(({ org_id, deleted }) => org_id === org.id && !deleted);
      return { card_types: page(own, { pn, cpp }).map(({ org_id, ...type }) => type) };
    },
  ),
  'GET /card_types/specs': answer<typeof Api.requestCardTypesSpecs>(
    (school, { card_type_id, student_card_id }, { org }) => {
      const card_type = find(school, org, 'cardTypes', card_type_id);
      const card = student_card_id && find(school, org, 'cards', student_card_id);
      // Without a student_card_id this is falsy, and the upgrade entry is left out.
      const canUpgrade = card && !isClosed(card) && card_type.category !== 'fee';
      const own = school.specs.filter((one) => one.card_type === card_type);
      return {
        can_change_discount: card_type.category !== 'fee',
        can_custom: true,
        show_add_free: true,
        specs: [
          ...(canUpgrade ? [{ is_upgrade: true, name: '升级课卡', desc: '换成另一种课卡' }] : []),
          ...own.map(({ card_type: _, ...spec }) => spec),
          { is_custom: true, name: '自定义', desc: '自己填写数量、价格和有效期' },
        ],
      };
    },
  ),
};
