/*
 * Works out which card types an org can sell and shows them with their prices, limits and
 * upgrades. An org sells its own types and those shared from above, which `sold` puts together;
 * typeToSell looks there first and falls back on typeOf. Prices are kept in school.specs and tied
 * to their card type by object reference, so specsOf finds them only with the very record, not
 * with a copy. Once sampleSpecs has filled that list, the code here only reads; the lookups are
 * exported for those who change or sell card types.
 */
import type { CardType, CardTypeSpec } from '../../src/cards/CardType';
import type * as Api from '../../src/cards/CardTypeApi';
import type { CardCategory } from '../../src/common/CardCategory';
import { getSpecDesc } from '../../src/common/CommonUtils/getSpecDesc';
import { isClosed } from '../books/cards';
import { arranged, familyOf, stocks } from '../common/family';
import { find, heldBy } from '../common/find';
import { namesOf, nextId, page } from '../common/lists';
import { answer, type Caller, Refusal, type Routes, writtenBy } from '../common/routes';
import type { CardTypeRecord, Org, School } from '../School';

/**
 * This extends the type alone. The array itself has to exist on the school before sampleSpecs
 * pushes into it.
 */
declare module '../School' {
  interface School {
    specs: SpecRecord[];
  }
}
/** What a card type sells for. */
interface SpecRecord extends CardTypeSpec {
  /**
   * The record itself, not its id: specsOf compares it with ===, and specRow takes it out of what
   * is sent.
   */
  card_type: CardType;
}

/**
 * Sample prices by category, without the id and description that sampleSpecs adds. For stored
 * value, yuan is what the card is worth and price what is paid: 3300 for 3000 has a gift of 300.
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

export function sampleSpecs(school: School) {
  // The card types have to be there already, as each gets the prices of its category. A second run
  // would add them all again.
  for (const card_type of school.cardTypes) {
    const { category } = card_type;
    for (const price of PRICES[category]) {
      const desc = getSpecDesc(price, category);
      // Spread into a new object for each card type, so that hiding a price of one type later
      // doesn't hide it for the others of that category.
      school.specs.push({ ...price, id: nextId(school, 'specs'), desc, card_type });
    }
  }
}

const ownTypes = (school: School, org: Org) =>
  school.cardTypes.filter(heldBy(school, org)).filter(({ deleted }) => !deleted);

/** Whether an org above has a campus sell the card type, too: without names, all do. */
function isShared(school: School, org: Org, { org_id, limited_org_ids = [] }: CardTypeRecord) {
  // The owner can be missing from the orgs; the type counts as not shared then.
  const owner = school.orgs.find(({ id }) => id === org_id);
  const isNamed = !limited_org_ids.length || limited_org_ids.includes(org.id);
  // An org's own types aren't shared with it, because `sold` adds them separately and would list
  // them twice.
  if (!owner || owner.id === org.id || !isNamed) return false;
  // Being named isn't enough: the org also has to be one of the owner's campuses. A type limited
  // to campus 3 is shared with 3 if that belongs to the owner, and not with 4.
  return campusesOf(school, owner).some(({ id }) => id === org.id);
}

/** What an org sells: its own card types, and those that are shared with it. */
export const sold = (school: School, org: Org) => [
  ...ownTypes(school, org),
  ...school.cardTypes.filter((one) => !one.deleted && isShared(school, org, one)),
];

/** One that can still be looked at. */
export function typeOf(school: School, holder: Org | Caller, id: number) {
  const card_type = find(school, holder, 'cardTypes', id);
  // Deleted types stay in the records for the cards still in use, so `find` can return one. It is
  // refused here as if it were gone.
  if (card_type.deleted) throw new Refusal('课卡类型不存在或已删除', 404);
  return card_type;
}

/** One that the org sells, or that the caller may look at: only its own org changes it. */
export const typeToSell = (school: School, org: Org, id: number, holder: Org | Caller = org) =>
  sold(school, org).find((one) => one.id === id) ?? typeOf(school, holder, id);

/**
 * The prices come in the order of school.specs, which an edit keeps by putting the new price in
 * the old one's place.
 */
export const specsOf = ({ specs }: School, card_type: CardType) =>
  specs.filter((one) => one.card_type === card_type);
/**
 * Drops the reference to the card type, so that a row holds just the values of the price.
 */
const specRow = ({ card_type: _, ...spec }: SpecRecord) => spec;

/** What a card type is limited to. One that has lost all of it isn't open to everything. */
export const named = (rows: { id: number; name: string }[], ids: number[] = []) =>
  namesOf(rows.filter(({ id }) => ids.includes(id))) || (ids.length ? '已删除' : '');

/** A card type as lists show it. */
export function cardTypeRow(school: School, card_type: CardTypeRecord): CardType {
  // `shared` depends on the owner alone, not on who looks: a type of the headquarters is shown as
  // shared there, too. A name text is empty without a limit. If one of two limited courses is
  // gone, the other is still named.
  const { id, name, category, ignore_renew_notify, note } = card_type;
  return {
    id,
    name,
    category,
    ignore_renew_notify,
    note,
    shared: school.orgs.some(({ id, type }) => id === card_type.org_id && type !== 'campus'),
    avl_orgs_name: named(school.orgs, card_type.limited_org_ids),
    avl_courses_name: named(school.courses, card_type.limited_course_ids),
    avl_learning_stations_name: named(school.stations, card_type.limited_learning_station_ids),
    specs_name: specsOf(school, card_type)
      .map((spec) => spec.name || spec.desc)
      .join('、'),
  };
}

/** Those that a card for something else can become: stored value stays what it is. */
const upgradesOf = (school: School, card_type: CardTypeRecord) =>
  school.cardTypes.filter(
    (one) =>
      one.org_id === card_type.org_id &&
      one !== card_type &&
      !one.deleted &&
      one.category !== 'fee' &&
      card_type.category !== 'fee',
  );

export const support_card_categories: CardCategory[] = ['class_hour', 'duration', 'fee'];

/**
 * Looks at the org's own types that aren't deleted. A stored-value type shared from above
 * therefore doesn't keep an org from adding its own.
 */
export const mayAdd = (school: School, org: Org): Api.NewCardTypes => ({
  support_card_categories,
  can_add_fee_card: !ownTypes(school, org).some(({ category }) => category === 'fee'),
});

export const campusesOf = (school: School, org: Org) =>
  familyOf(school, org).filter(({ type }) => type === 'campus');

export const cardTypeRoutes: Routes = {
  ...writtenBy(stocks, {
    'GET /card_types/all': answer<typeof Api.requestOrgCardTypes>((school, params, { org }) => {
      const { kw = '' } = params;
      // Without a keyword this keeps everything, as each name includes the empty string.
      const own = sold(school, org).filter(({ name }) => name.includes(kw));
      // The page size defaults to the number of types found, so a request without paging gets all
      // of them on page 0.
      const { pn = 0, cpp = own.length } = params;
      return {
        card_types: page(own, { pn, cpp }).map((one) => cardTypeRow(school, one)),
        ...mayAdd(school, org),
      };
    }),
  }),
  'GET /card_types/child_orgs/all/v2': answer<typeof Api.requestChildOrgsCardTypes>(
    (school, paging, { org }) => {
      // Takes what each campus owns rather than what it sells; otherwise a type shared from above
      // would be repeated for each campus.
      const all = campusesOf(school, org).flatMap((campus) => ownTypes(school, campus));
      // Paging comes before grouping and counts card types, not campuses. A campus whose types lie
      // across two pages appears on both, each time with a part of them.
      const groups = Map.groupBy(page(all, paging), ({ org_id }) => org_id);
      return {
        list: [...groups].map(([org_id, card_types]) => ({
          org_id,
          org_name: school.orgs.find(({ id }) => id === org_id)?.name,
          card_types: card_types.map((one) => cardTypeRow(school, one)),
        })),
        ...mayAdd(school, org),
      };
    },
  ),
  'GET /card_types/child_orgs/all/info_for_list': answer<
    typeof Api.requestChildOrgsCardTypesInfoForList
  >((school, { card_type_id }, caller) => {
    const card_type = typeOf(school, caller, card_type_id);
    return { org_id: card_type.org_id, card_type: cardTypeRow(school, card_type) };
  }),
  'GET /card_types/detail': answer<typeof Api.requestCardTypeDetail>(
    (school, { card_type_id }, caller) => {
      // The caller is passed along for the fallback, so a type that the org doesn't sell can still
      // be shown if the caller may look at it.
      const card_type = typeToSell(school, caller.org, card_type_id, caller);
      const specs = specsOf(school, card_type).map(specRow);
      // upgrade_ids can still hold types that were deleted since. Counting among the possible
      // upgrades leaves those out.
      const upgrades = upgradesOf(school, card_type);
      // Two conditions have to hold for the menu: the type belongs to the org that the caller is
      // in, and `stocks` accepts the caller. A campus that sells a shared type sees it without a
      // menu.
      const mayChange = card_type.org_id === caller.org.id && stocks(school, caller);
      return {
        card_type: { ...cardTypeRow(school, card_type), specs },
        menu: mayChange ? ['edit', 'delete'] : [],
        visible_specs_count: specs.filter(({ visible }) => visible).length,
        visible_upgrade_card_type_count: upgrades.filter(({ id }) =>
          card_type.upgrade_ids?.includes(id),
        ).length,
        show_card_upgrade: upgrades.length > 0,
      };
    },
  ),

  'GET /card_types/specs/v2': answer<typeof Api.requestCardTypeSpecs>(
    (school, { card_type_id }, caller) => ({
      list: specsOf(school, typeToSell(school, caller.org, card_type_id, caller)).map(specRow),
    }),
  ),
  'GET /card_types/visible_upgrade_list': answer<typeof Api.getCardTypeVisibleUpgradeList>(
    (school, { card_type_id }, { org }) => {
      const card_type = typeOf(school, org, card_type_id);
      // Lists all possible upgrades, not just the chosen ones, so that a form can tick them.
      // `selected` is undefined as long as no choice was ever saved.
      return {
        list: upgradesOf(school, card_type).map((one) => ({
          ...cardTypeRow(school, one),
          selected: card_type.upgrade_ids?.includes(one.id),
        })),
      };
    },
  ),
  // An order begins with them.
  ...arranged({
    'GET /card_types/specs': answer<typeof Api.requestCardTypesSpecs>(
      (school, { card_type_id, student_card_id }, { org }) => {
        const card_type = typeToSell(school, org, card_type_id);
        // Without a student_card_id this stays falsy, so a first purchase gets no upgrade entry.
        const card = student_card_id && find(school, org, 'cards', student_card_id);
        // An upgrade needs a card that is still open and a type other than stored value. The entry
        // then comes first in the list, before the real prices; the one for a custom price is
        // added last in either case.
        const canUpgrade = card && !isClosed(card) && card_type.category !== 'fee';
        return {
          can_change_discount: card_type.category !== 'fee',
          can_custom: true,
          show_add_free: true,
          specs: [
            ...(canUpgrade ? [{ is_upgrade: true, name: '升级课卡', desc: '换成另一种课卡' }] : []),
            ...specsOf(school, card_type).map(specRow),
            { is_custom: true, name: '自定义' },
          ],
        };
      },
    ),
  }),
};
