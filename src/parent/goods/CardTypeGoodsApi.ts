/*
 * Holds the requests for card types on sale in the mini program, and the shapes they send and
 * receive. Reading goes through `get` and changing through `post`, mostly with `LOADING`; the
 * goods list leaves that to its caller, and the class search goes without it. Goods are read as
 * `CardTypeGoods` but saved as `SentCardTypeGoods`, so an editor has to convert between them.
 */
import { get, LOADING, type Loading, type Paging, post, type ReadOnly } from '../../app/api';
import type { SchoolClass } from '../../classes/SchoolClass';
import type { AttachmentParam } from '../../common/attachments/getParamsAttachments';
import type { CustomFieldDef } from '../../common/CustomFieldDef';
import type { CardTypeGoods, GroupBuySetting, ProfitSharing } from './CardTypeGoods';

export const getOrgCardTypeGoodsList = (params: Paging, loading?: Loading) =>
  get<
    {
      goods?: CardTypeGoods[];
      /** Whoever takes the org's payments can share them out. */
      support_profit_sharing?: boolean;
    } & ReadOnly
  >('/org_store/goods_list', params, loading);
export const requestCardTypeGoodsDetail = (params: { goods_id: number }) =>
  get<{ goods?: CardTypeGoods }>('/org_store/goods_detail', params, LOADING);

/** The whole of it: what is left out is off. */
export interface SentCardTypeGoods extends GroupBuySetting, ProfitSharing {
  type: 'card_type';
  /** Left out, it is new. */
  goods_id?: number;
  card_type_id: number;
  head_attachment: AttachmentParam[];
  name: string;
  note?: string;
  attachments?: AttachmentParam[];
  /**
   * Either true or left out; there is no false, since leaving it out already means off.
   */
  self_choice_class?: true;
  /**
   * Saving takes ids, whereas goods that were read hold whole classes in `self_choice_class`.
   */
  self_choice_class_ids?: number[];
  limit_class_count?: number;
  fields?: CustomFieldDef[];
}
/**
 * Serves new and existing goods alike, told apart by `goods_id`. Sending just the changed fields
 * would switch the others off.
 */
export const updateCardTypeGoodsDetail = (params: SentCardTypeGoods) =>
  post('/org_store/v2/update_goods.json', params, LOADING);
/**
 * Changes the sale flag alone, so the caller needs no more than the id and not the whole of the
 * goods.
 */
export const requestCardTypeUpdateGoodsSaleable = (params: {
  goods_id: number;
  saleable: boolean;
}) => post('/org_store/update_goods_saleable.json', params, LOADING);
export const requestCardTypeGoodsDelete = (params: { goods_id: number }) =>
  post('/org_store/delete_goods.json', params, LOADING);

/** Where parents find it in the mini program. */
export const requestCardTypeGoodsPreview = (params: { goods_id: number }) =>
  get<{ uri?: string; mini_program_user_name?: string }>(
    '/org_store/goods/preview_uri',
    params,
    LOADING,
  );

/** The classes that a card type can pay. */
export const requestCardTypeClass = (params: { card_type_id: number }) =>
  get<{ list?: SchoolClass[] }>('/card_types/avl_class', params, LOADING);
/**
 * Takes the same card type as the full list, plus the keyword.
 */
export const requestSearchForCardTypeClasses = (params: { card_type_id: number; kw: string }) =>
  get<{ list?: SchoolClass[] }>('/card_types/avl_class/search', params);
