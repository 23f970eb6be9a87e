import { get, LOADING, type Loading, type Paging } from '../app/api';
import type { CardType, CardTypeSpec } from './CardType';

/** Without paging, all that the org sells. */
export const requestOrgCardTypes = (params: Partial<Paging> = {}, loading?: Loading) =>
  get<{ card_types?: CardType[] }>('/card_types/all', params, loading);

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
