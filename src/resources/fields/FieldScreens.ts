import type { CustomFieldDef } from '../../common/CustomFieldDef';
import type { CustomFieldOrigin } from './CustomFieldOriginTable';

type Receive<What> = (received: What) => void;

/**
 * What the screens that add and change fields are given. Student fields are stored there; a form gets
 * its fields back, and keeps them until it is saved itself.
 */
export interface FieldScreenProps {
  from?: CustomFieldOrigin;
  /** The fields of the same list: no two may have one name. */
  pre_variable_fields?: CustomFieldDef[];
  /** A smart form has a field back. */
  return_value_to_create_smart_form?: Receive<CustomFieldDef>;
  /** The same for goods and receipt orders. */
  return_value_to_create_goods?: Receive<CustomFieldDef>;
}

const SAME_NAME = '存在重名字段，请修改字段名后重试';

/** Why a field can't be in the list beside the others; empty when it can. */
export const clashOf = (
  { title, refer_key = '' }: CustomFieldDef,
  others: CustomFieldDef[] = [],
) =>
  title && others.some((one) => one.title === title && (one.refer_key ?? '') !== refer_key)
    ? SAME_NAME
    : '';
