/*
 * Creates, edits and deletes card types and their prices. A card type is found with typeOf and a
 * price with specOf, which calls typeOf as well, so a deleted type or one that isn't found for the
 * org is refused before a change. Creating and editing share `fill`, which checks the limits
 * before it writes, and both ways to save a price share checkedSpec. A deleted card type stays in
 * the records with a mark, while a deleted price is taken out of school.specs.
 */
import { difference, pull } from 'es-toolkit';
import type { CardType } from '../../src/cards/CardType';
import type * as Api from '../../src/cards/CardTypeApi';
import type { CardTypeLimits } from '../../src/cards/CardTypeApi';
import type { CardCategory } from '../../src/common/CardCategory';
import { getSpecDesc } from '../../src/common/CommonUtils/getSpecDesc';
import { checkCount } from '../books/sums';
import { letGroupsTakePeriods } from '../classes/classCreating';
import { stocked } from '../common/family';
import { heldBy } from '../common/find';
import { nextId } from '../common/lists';
import { answer, Refusal } from '../common/routes';
import { coursesOf } from '../resources/resources';
import type { CardTypeRecord, Org, School } from '../School';
import { campusesOf, mayAdd, named, specsOf, typeOf } from './cardTypes';

/**
 * Shown as the label of a field and in the refusal of checkLimits, so each key that `offers`
 * returns needs a name here.
 */
const LIMITS = {
  limited_course_ids: '可学课程',
  limited_learning_station_ids: '可用教学点',
  limited_org_ids: '适用校区',
};

/** What an org can limit its card types to. */
const offers = (
  school: School,
  org: Org,
): Record<keyof CardTypeLimits, { id: number; name: string }[]> => ({
  limited_course_ids: coursesOf(school, org),
  limited_learning_station_ids: school.stations.filter(heldBy(school, org)),
  limited_org_ids: campusesOf(school, org),
});

/** What a card type can be limited to: courses, and a campus's teaching sites or, above it, campuses. */
function fieldsOf(school: School, org: Org, limits: CardTypeLimits = {}): Api.CardTypeField[] {
  const offered = offers(school, org);
  const place = org.type === 'campus' ? 'limited_learning_station_ids' : 'limited_org_ids';
  return (['limited_course_ids', place] as const).map((field_key) => {
    const { [field_key]: field_params = [] } = limits;
    // Without ids the text is empty. With ids of which none is offered any longer, it says that
    // they were deleted, so a lost limit doesn't look like no limit.
    const field_value = named(offered[field_key], field_params);
    return { field_key, field_name: LIMITS[field_key], field_value, field_params };
  });
}

/** Refuses what the org can't offer. What is gone since stays, or nothing would be left of the limit. */
function checkLimits(school: School, org: Org, old: CardTypeLimits, wanted: CardTypeLimits) {
  // Goes through all three limits, also the one that fieldsOf doesn't show to this kind of org.
  for (const [key, rows] of Object.entries(offers(school, org))) {
    const { [key as keyof CardTypeLimits]: ids = [] } = wanted;
    // Old ids count as known. If 7 was the limit and is deleted now, and 8 and 9 are offered, then
    // 7 and 8 pass together, but 10 is refused.
    const known = [...(old[key as keyof CardTypeLimits] ?? []), ...rows.map(({ id }) => id)];
    if (difference(ids, known).length) {
      throw new Refusal(`${LIMITS[key as keyof CardTypeLimits]}不存在或已删除`, 404);
    }
  }
}

/** A form's values. A limit that isn't asked for stays as it is. */
function fill(
  school: School,
  org: Org,
  card_type: CardTypeRecord,
  { note, ...form }: Api.NewCardType,
) {
  const { name, ignore_renew_notify } = form;
  if (!name) throw new Refusal('请输入课卡名字');
  // Has to come before Object.assign, so that a refused form leaves the card type unchanged.
  checkLimits(school, org, card_type, form);
  // The form's keys win over the stored ones. A key that the form lacks keeps the old limit, while
  // an empty list lifts it.
  const { limited_course_ids, limited_learning_station_ids, limited_org_ids } = {
    ...card_type,
    ...form,
  };
  // Only these keys are stored, so id, org and category can't be changed by a form. Name, reminder
  // setting and note are replaced each time: a form without a note clears the old one.
  Object.assign(card_type, {
    name,
    ignore_renew_notify,
    note,
    limited_course_ids,
    limited_learning_station_ids,
    limited_org_ids,
  });
}

/**
 * The category comes from the route, not from the form, and `fill` doesn't touch it later.
 */
const create = (category: CardCategory) =>
  answer<(params: Api.NewCardType) => ReturnType<typeof Api.requestCardTypeCreate>>(
    (school, form, { org }) => {
      // An org can have one type for stored value. mayAdd passes over deleted ones, so another can
      // be created once the first is deleted.
      if (category === 'fee' && !mayAdd(school, org).can_add_fee_card) {
        throw new Refusal('已存在储值卡');
      }
      const card_type = { id: nextId(school, 'cardTypes'), org_id: org.id, category, name: '' };
      fill(school, org, card_type, form);
      // Pushed only after `fill` has accepted the form, so a refusal leaves no unnamed card type
      // in the list.
      school.cardTypes.push(card_type);
      // Groups that list the categories they can be paid with get 'duration' added, also those of
      // the campuses below the org.
      if (category === 'duration') letGroupsTakePeriods(school, org);
      return { card_type_id: card_type.id };
    },
  );

/** A price as it is kept: what counts has to be there, and money can't be below zero. */
export function checkedSpec({ category }: CardType, spec: Api.NewSpec) {
  const { class_hour, days, price, yuan, free_count = 0 } = spec;
  // What is bought depends on the category: hours, days, or for stored value the price itself. A
  // missing number becomes 0 and is refused on the next line.
  const count = { class_hour, days, fee: price, duration: days }[category] ?? 0;
  if (!(count > 0)) throw new Refusal('请输入购买数量');
  checkCount(category, count, free_count);
  if (!(price >= 0)) throw new Refusal('请输入价格');
  // The price is checked as money in each category. Without a yuan, the price stands in for it.
  checkCount('fee', price, yuan ?? price);
  // yuan can't be below the price, as the difference is the gift: 3300 for a price of 3000 gives
  // 300. Equal values mean no gift.
  if (free_count < 0 || (yuan ?? price) < price) throw new Refusal('赠送数量不正确');
  // The description is worked out from the values, and replaces one that came with the request.
  return { ...spec, desc: getSpecDesc(spec, category) };
}

function specOf(school: School, org: Org, id: number) {
  const spec = school.specs.find((one) => one.id === id);
  if (!spec) throw new Refusal('收费标准不存在或已删除', 404);
  // Called for its refusals alone: the search above goes through the prices of all orgs, so the
  // card type has to be checked against this one.
  typeOf(school, org, spec.card_type.id);
  return spec;
}

export const cardTypeChangeRoutes = stocked({
  'GET /card_types/fields': answer<typeof Api.requestOrgCardTypeFields>(
    (school, { card_type_id }, { org }) => ({
      fields: fieldsOf(school, org, card_type_id ? typeOf(school, org, card_type_id) : {}),
    }),
  ),
  'GET /card_types/avl_orgs': answer<typeof Api.requestOrgCardTypesAvlOrds>(
    (school, _params, { org }) => ({
      orgs: campusesOf(school, org).map(({ id, name, logo_uri }) => ({ id, name, logo_uri })),
    }),
  ),
  'POST /card_types/class_hour/create.json': create('class_hour'),
  'POST /card_types/duration/create.json': create('duration'),
  'POST /card_types/fee/create.json': create('fee'),
  'POST /card_types/edit.json': answer<typeof Api.requestCardTypeEdit>(
    (school, { card_type_id, ...form }, { org }) => {
      const card_type = typeOf(school, org, card_type_id);
      fill(school, org, card_type, form);
      if (card_type.category === 'duration') letGroupsTakePeriods(school, org);
    },
  ),
  'POST /card_types/delete.json': answer<typeof Api.requestDeleteCardType>(
    (school, { card_type_id }, { org }) => {
      const card_type = typeOf(school, org, card_type_id);
      card_type.deleted = true; // for the cards that are still in use
      // The goods stay in their list, but can't be sold any more once their card type is deleted.
      for (const goods of school.cardGoods)
        if (goods.card_type === card_type) goods.saleable = false;
    },
  ),

  'POST /card_types/add_spec.json': answer<typeof Api.requestAddCardTypeSpec>(
    (school, { card_type_id, spec }, { org }) => {
      const card_type = typeOf(school, org, card_type_id);
      // id and card_type come after the spread, so values of the same name in the request can't
      // replace them.
      school.specs.push({
        ...checkedSpec(card_type, spec),
        id: nextId(school, 'specs'),
        card_type,
      });
    },
  ),
  'POST /card_types/edit_spec.json': answer<typeof Api.requestEditCardTypeSpec>(
    (school, { card_type_spec_id, spec }, { org }) => {
      const old = specOf(school, org, card_type_spec_id);
      const { id, card_type, visible } = old;
      // A new object is built instead of changing the old one, so optional values that the form no
      // longer has, such as a gift, disappear. The id, card type and visibility are carried over.
      const fresh = { ...checkedSpec(card_type, spec), id, card_type, visible };
      // The new price takes the index of the old one, which keeps the order of the list.
      school.specs.splice(school.specs.indexOf(old), 1, fresh);
    },
  ),
  'POST /card_types/delete_spec.json': answer<typeof Api.requestDeleteCardTypeSpec>(
    (school, { card_type_spec_id }, { org }) => {
      pull(school.specs, [specOf(school, org, card_type_spec_id)]);
    },
  ),

  'POST /card_types/specs/visible.json': answer<typeof Api.requestCardTypeSpecVisible>(
    (school, { card_type_id, card_type_spec_ids }, { org }) => {
      // Each price of the card type is set, so those whose ids aren't sent become hidden. Ids of
      // other types' prices have no effect.
      for (const spec of specsOf(school, typeOf(school, org, card_type_id))) {
        spec.visible = card_type_spec_ids.includes(spec.id);
      }
    },
  ),
  'POST /card_types/visible_upgrade_list/update.json': answer<
    typeof Api.requestCardTypeVisibleUpgrade
  >((school, { card_type_id, visible_upgrade_card_type_ids }, { org }) => {
    // Replaces the whole choice. The lists compare these ids with upgradesOf, so an id that isn't
    // a possible upgrade shows up nowhere.
    typeOf(school, org, card_type_id).upgrade_ids = visible_upgrade_card_type_ids;
  }),
});
