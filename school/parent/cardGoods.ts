/*
 * Holds what an org sells to parents in the mini program: staff fill in a form, the goods are
 * stored in school.cardGoods, and rows for the app are worked out from them. Adding and editing
 * both run the form through written, which returns the form's fields or throws a Refusal before
 * any record is touched. The type of card is settled when the goods are made, and it decides which
 * specs and classes the form may name. The routes look records up with the caller's org and leave
 * the checks to these helpers.
 */
import { pull } from 'es-toolkit';
import type { AttachmentItem } from '../../src/common/attachments/AttachmentItem';
import type { CustomFieldDef } from '../../src/common/CustomFieldDef';
import type { CardTypeGoods, GoodsSpec } from '../../src/parent/goods/CardTypeGoods';
import type * as Api from '../../src/parent/goods/CardTypeGoodsApi';
import { checkCount } from '../books/sums';
import { checkedSpec } from '../cards/cardTypeChanges';
import { cardTypeRow, typeToSell } from '../cards/cardTypes';
import { classRow } from '../classes/classes';
import { keptAttachments, sizedAttachments } from '../common/attachments';
import { stocked, stocks } from '../common/family';
import { find, heldBy } from '../common/find';
import { nextId, page } from '../common/lists';
import { answer, type Caller, Refusal } from '../common/routes';
import { inWords } from '../resources/fields';
import type { CardTypeRecord, ClassRecord, Org, School } from '../School';
import { objectionTo } from '../timetable/members';

/** A card as parents find it in the mini program. */
export interface CardGoodsRecord {
  id: number;
  org_id: number;
  /**
   * Settled when the goods are made: an edit goes on with this one and ignores the card_type_id
   * that is sent.
   */
  card_type: CardTypeRecord;
  name: string;
  head_attachment: AttachmentItem[];
  specs: GoodsSpec[];
  note?: string;
  attachments: AttachmentItem[];
  /** What buyers are asked for besides their name. */
  fields: CustomFieldDef[];
  /**
   * True from the start. Only the route for launching and discontinuing changes it here; saving
   * the form leaves it alone.
   */
  saleable: boolean;
  /** How many have to buy together, and within how many days. */
  group?: { needs: number; days: number };
  /** What somebody gets who brings a buyer, in percent. */
  ratio?: number;
  /** What buyers may join themselves; 0 is no limit. */
  choice?: { classes: ClassRecord[]; limit: number };
}
declare module '../School' {
  interface School {
    cardGoods: CardGoodsRecord[];
  }
}

/**
 * Both ends are included: with 1 and 30, 30 passes, while 31, 1.5 and the string '5' fail, as
 * Number.isInteger takes no strings.
 */
const isWhole = (value: unknown, least: number, most: number) =>
  Number.isInteger(value) && Number(value) >= least && Number(value) <= most;

/** The merchant that takes the org's payments can share them out. */
const canShare = ({ pay_ways = [] }: Org) => pay_ways.includes('merchant');

/** The classes that a card type can pay. */
const classesFor = (school: School, org: Org, card_type: CardTypeRecord) =>
  school.classes
    .filter(heldBy(school, org))
    .filter((of) => !of.closed && of.type === 'group' && !objectionTo({ card_type }, of));

/**
 * Optional parts of the record become a flag and its values: a group of { needs: 3, days: 2 }
 * gives group_buy true, a count of 3 and a duration of { d: 2 }; without a group the flag is false
 * and the other two are undefined. Classes that have closed are left out of the row but stay in
 * the record. The menu depends on the caller and on whether the goods are on sale.
 */
function rowOf(school: School, caller: Caller, goods: CardGoodsRecord): CardTypeGoods {
  const { id, name, card_type, head_attachment, specs, note, fields, saleable } = goods;
  const { group, ratio, choice } = goods;
  return {
    id,
    name,
    card_type: cardTypeRow(school, card_type),
    head_attachment,
    specs,
    note,
    attachments: sizedAttachments(school, goods.attachments),
    fields: fields.map(inWords),
    saleable,
    group_buy: !!group,
    group_buy_user_count: group?.needs,
    group_buy_duration: group && { d: group.days },
    profit_sharing: !!ratio,
    profit_sharing_ratio: ratio,
    self_choice_class: choice && {
      classes: choice.classes.filter(({ closed }) => !closed).map(classRow),
      limit_class_count: choice.limit,
    },
    menu: stocks(school, caller)
      ? ['edit', 'view', saleable ? 'discontinue' : 'launch', 'delete']
      : ['view'],
  };
}

/**
 * The group price is taken off before checkedSpec sees the rest, and the id is laid over its
 * result, so the spec keeps the id that was sent. Without group buying a group price that was sent
 * is dropped.
 */
function priceOf(card_type: CardTypeRecord, isGroup: boolean, sent: GoodsSpec): GoodsSpec {
  const { id, group_buy_price, ...spec } = sent;
  const price = { ...checkedSpec(card_type, spec), id };
  if (!isGroup) return price;
  // Written as a negation so that a missing price is caught: Number(undefined) is NaN, and NaN >=
  // 0 is false.
  if (!(Number(group_buy_price) >= 0)) throw new Refusal('请设置拼团价');
  checkCount('fee', Number(group_buy_price));
  // Equal prices pass: at a price of 100, a group price of 100 is taken and 101 is refused.
  if (Number(group_buy_price) > spec.price) throw new Refusal('拼团价不能高于原价');
  return { ...price, group_buy_price };
}

/** The whole form: what it doesn't name is off. */
function written(school: School, org: Org, sent: Api.SentCardTypeGoods, old?: CardGoodsRecord) {
  const card_type = old?.card_type ?? typeToSell(school, org, sent.card_type_id);
  const { name, note, specs, group_buy, group_buy_duration, profit_sharing } = sent;
  // What is left out counts as 0, which falls below the least value allowed once its switch is on,
  // and is ignored while the switch is off.
  const { group_buy_user_count: needs = 0, profit_sharing_ratio: ratio = 0 } = sent;
  if (!sent.head_attachment?.length) throw new Refusal('请上传商品图片');
  if (!name?.trim()) throw new Refusal('请输入商品标题');
  if (!specs?.length) throw new Refusal('请添加收费标准');
  if (!note && !sent.attachments?.length) throw new Refusal('商品描述文案，视频/图片至少填一项');
  if (group_buy && profit_sharing) throw new Refusal('拼团和分销无法同时打开');
  const days = group_buy_duration?.d ?? 0;
  if (group_buy && !(isWhole(needs, 2, 9999) && isWhole(days, 1, 9999))) {
    throw new Refusal('拼团设置不正确');
  }
  if (profit_sharing && !isWhole(ratio, 1, 30)) throw new Refusal('提成比例不正确');
  // Sharing needs the merchant only when it is switched on. Goods that have a ratio already can
  // still be saved, even with another ratio, after the org has lost that way to be paid.
  if (profit_sharing && !old?.ratio && !canShare(org)) throw new Refusal('当前商户不支持分销');

  const { self_choice_class_ids: ids = [], limit_class_count: limit = 0 } = sent;
  if (!isWhole(limit, 0, 5)) throw new Refusal('限制选班数量不正确');
  // Classes that were chosen before stay allowed, even if they have closed since or no longer take
  // the card; otherwise an edit that sends them back would be refused.
  const offered = [...classesFor(school, org, card_type), ...(old?.choice?.classes ?? [])];
  const classes = ids.map((id) => offered.find((one) => one.id === id));
  // One unknown id refuses the whole form. Past this line the filter in the result removes nothing
  // and only narrows the type.
  if (classes.includes(undefined)) throw new Refusal('课卡不能用于所选班级');
  return {
    card_type,
    name,
    note,
    head_attachment: keptAttachments(sent.head_attachment),
    attachments: keptAttachments(sent.attachments),
    specs: specs.map((spec) => priceOf(card_type, !!group_buy, spec)),
    fields: sent.fields ?? [],
    group: group_buy ? { needs, days } : undefined,
    ratio: profit_sharing ? ratio : undefined,
    choice: sent.self_choice_class && { classes: classes.filter((one) => !!one), limit },
  };
}

export function addCardGoods(school: School, org: Org, sent: Api.SentCardTypeGoods) {
  // Runs first, so a refused form neither draws an id nor leaves a record behind.
  const fresh = written(school, org, sent);
  const goods: CardGoodsRecord = {
    ...fresh,
    id: nextId(school, 'cardGoods'),
    org_id: org.id,
    saleable: true,
  };
  school.cardGoods.push(goods);
  return goods;
}

/**
 * Newest first. The filter has made a new array, so reversing it doesn't turn the school's own
 * list.
 */
export const cardGoodsOf = ({ cardGoods }: School, org_id: number) =>
  cardGoods.filter((one) => one.org_id === org_id).reverse();

export const cardGoodsRoutes = stocked({
  'GET /org_store/goods_list': answer<typeof Api.getOrgCardTypeGoodsList>(
    (school, paging, caller) => ({
      goods: page(cardGoodsOf(school, caller.org.id), paging).map((one) =>
        rowOf(school, caller, one),
      ),
      support_profit_sharing: canShare(caller.org),
    }),
  ),
  'GET /org_store/goods_detail': answer<typeof Api.requestCardTypeGoodsDetail>(
    (school, { goods_id }, caller) => ({
      goods: rowOf(school, caller, find(school, caller.org, 'cardGoods', goods_id)),
    }),
  ),
  'POST /org_store/v2/update_goods.json': answer<typeof Api.updateCardTypeGoodsDetail>(
    (school, { goods_id, ...sent }, { org }) => {
      if (!goods_id) {
        addCardGoods(school, org, sent);
        return;
      }
      const goods = find(school, org, 'cardGoods', goods_id);
      // The result names each field of the form, with undefined for what is off, and Object.assign
      // copies undefined as well: that is how group buying ends. The checks are through before the
      // first field changes.
      Object.assign(goods, written(school, org, sent, goods));
    },
  ),
  'POST /org_store/update_goods_saleable.json': answer<
    typeof Api.requestCardTypeUpdateGoodsSaleable
  >((school, { goods_id, saleable }, { org }) => {
    const goods = find(school, org, 'cardGoods', goods_id);
    // Called for its refusal alone: goods whose card type was deleted can't be launched again, but
    // they can be taken off sale.
    if (saleable) typeToSell(school, org, goods.card_type.id);
    goods.saleable = saleable;
  }),
  'POST /org_store/delete_goods.json': answer<typeof Api.requestCardTypeGoodsDelete>(
    (school, { goods_id }, { org }) => {
      pull(school.cardGoods, [find(school, org, 'cardGoods', goods_id)]);
    },
  ),
  'GET /org_store/goods/preview_uri': answer<typeof Api.requestCardTypeGoodsPreview>(
    (school, { goods_id }, { org }) => ({
      uri: `pages/goods/goods?id=${find(school, org, 'cardGoods', goods_id).id}`,
      mini_program_user_name: 'gh_tovrel',
    }),
  ),
  'GET /card_types/avl_class': answer<typeof Api.requestCardTypeClass>(
    (school, { card_type_id }, { org }) => ({
      list: classesFor(school, org, typeToSell(school, org, card_type_id)).map(classRow),
    }),
  ),
  'GET /card_types/avl_class/search': answer<typeof Api.requestSearchForCardTypeClasses>(
    (school, { card_type_id, kw }, { org }) => ({
      list: classesFor(school, org, typeToSell(school, org, card_type_id))
        .filter(({ name }) => name.toLowerCase().includes(kw.toLowerCase()))
        .map(classRow),
    }),
  ),
});
