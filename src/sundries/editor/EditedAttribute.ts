import type { ValueRights } from '../SundryApi';

/** A value in the form: what has been stored has an id, and what may be done to it. */
export interface EditedValue extends ValueRights {
  id?: number;
  title: string;
  /** Tells those apart that have no id yet. */
  order_index?: string;
}

export interface EditedAttribute {
  id?: number;
  title: string;
  sundry_attribute_values?: EditedValue[];
}
