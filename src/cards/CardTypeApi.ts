import { get, LOADING, type Loading, type Paging, post, type ReadOnly } from '../app/api';
import type { CardCategory } from '../common/CardCategory';
import type { OrgEntry } from '../org/OrgEntry';
import type { CardType, CardTypeSpec } from './CardType';

declare module '../app/events' {
  interface AppEvents {
    /** A card type has changed or is gone. Without an id there is a new one. */
    card_type_marnager_refresh_info_for_list: { card_type_id?: number; deleted?: boolean };
  }
}

/** What the org may sell beside its card types. */
export interface NewCardTypes {
  support_card_categories?: CardCategory[];
  /** False once there is a card for stored value: one is enough. */
  can_add_fee_card?: boolean;
}

/** Without paging, all that the org sells; with a text, what has it in its name. */
export const requestOrgCardTypes = (
  params: Partial<Paging> & { kw?: string } = {},
  loading?: Loading,
) => get<NewCardTypes & { card_types?: CardType[] } & ReadOnly>('/card_types/all', params, loading);

interface CampusCardTypes {
  org_id: number;
  org_name?: string;
  card_types?: CardType[];
}
/** What the campuses under a headquarters or a region sell. */
export const requestChildOrgsCardTypes = (params: Paging, loading?: Loading) =>
  get<NewCardTypes & { list?: CampusCardTypes[] }>(
    '/card_types/child_orgs/all/v2',
    params,
    loading,
  );
export const requestChildOrgsCardTypesInfoForList = (params: { card_type_id: number }) =>
  get<{ org_id?: number; card_type?: CardType }>(
    '/card_types/child_orgs/all/info_for_list',
    params,
  );

export interface CardTypeDetailInfo {
  card_type?: CardType;
  /** What the user may do: "edit" is also for its prices and for what parents see. */
  menu?: ('edit' | 'delete')[];
  /** How many prices parents can renew for, and how many card types they can change to. */
  visible_specs_count?: number;
  visible_upgrade_card_type_count?: number;
  show_card_upgrade?: boolean;
}
export const requestCardTypeDetail = (params: { card_type_id: number }, loading?: Loading) =>
  get<CardTypeDetailInfo>('/card_types/detail', params, loading);

/** What a card type can be limited to. None is no limit. */
export interface CardTypeLimits {
  limited_course_ids?: number[];
  limited_learning_station_ids?: number[];
  limited_org_ids?: number[];
}
/** A row of the form that the server decides on. */
export interface CardTypeField {
  /** The parameter that takes its ids: one of `CardTypeLimits`, or one that only the server knows. */
  field_key?: string;
  field_name?: string;
  /** What is chosen, in words. */
  field_value?: string;
  field_params?: number[];
}
export const requestOrgCardTypeFields = (params: { card_type_id?: number }) =>
  get<{ fields?: CardTypeField[] }>('/card_types/fields', params, LOADING);
export const requestOrgCardTypesAvlOrds = () =>
  get<{ orgs?: Pick<OrgEntry, 'id' | 'name' | 'logo_uri'>[] }>('/card_types/avl_orgs', {}, LOADING);

/** The whole form: what it doesn't name is none. */
export interface NewCardType extends CardTypeLimits {
  name: string;
  ignore_renew_notify: boolean;
  note?: string;
}
export const requestCardTypeCreate = (category: CardCategory, params: NewCardType) =>
  post<{ card_type_id?: number }>(`/card_types/${category}/create.json`, params, LOADING);
export const requestCardTypeEdit = (params: NewCardType & { card_type_id: number }) =>
  post('/card_types/edit.json', params, LOADING);
export const requestDeleteCardType = (params: { card_type_id: number }) =>
  post('/card_types/delete.json', params, LOADING);

export type NewSpec = Omit<CardTypeSpec, 'id' | 'desc' | 'visible'>;
export const requestAddCardTypeSpec = (params: { card_type_id: number; spec: NewSpec }) =>
  post('/card_types/add_spec.json', params, LOADING);
/** The whole price: what it doesn't name is none. */
export const requestEditCardTypeSpec = (params: {
  card_type_id: number;
  card_type_spec_id: number;
  spec: NewSpec;
}) => post('/card_types/edit_spec.json', params, LOADING);
export const requestDeleteCardTypeSpec = (params: { card_type_spec_id: number }) =>
  post('/card_types/delete_spec.json', params, LOADING);

export const requestCardTypeSpecs = (params: { card_type_id: number }) =>
  get<{ list?: CardTypeSpec[] }>('/card_types/specs/v2', params);
/** Parents see these prices only. */
export const requestCardTypeSpecVisible = (params: {
  card_type_id: number;
  card_type_spec_ids: number[];
}) => post('/card_types/specs/visible.json', params, LOADING);

/** A card type that parents may change to. */
export interface CardTypeUpgrade extends Pick<CardType, 'id' | 'name' | 'specs_name'> {
  selected?: boolean;
}
export const getCardTypeVisibleUpgradeList = (params: { card_type_id: number }) =>
  get<{ list?: CardTypeUpgrade[] }>('/card_types/visible_upgrade_list', params, LOADING);
export const requestCardTypeVisibleUpgrade = (params: {
  card_type_id: number;
  visible_upgrade_card_type_ids: number[];
}) => post('/card_types/visible_upgrade_list/update.json', params, LOADING);

/** A price that somebody enrols with, or something else that the list of prices offers. */
export interface OfferedSpec extends Partial<CardTypeSpec> {
  /** Count, price and validity are typed. */
  is_custom?: boolean;
  /** Leads to the card types that the student's card can be upgraded to. */
  is_upgrade?: boolean;
}

/** What the user may do to a price. */
export interface SpecRights {
  can_change_discount?: boolean;
  can_custom?: boolean;
  show_add_free?: boolean;
}

export const requestCardTypesSpecs = (params: { card_type_id: number; student_card_id?: number }) =>
  get<SpecRights & { specs?: OfferedSpec[] }>('/card_types/specs', params, LOADING);
