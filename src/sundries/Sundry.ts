/** A colour, a size and the like: what the values of an attribute are. */
export interface SundryAttributeValue {
  id: number;
  title: string;
}

export interface SundryAttribute {
  id: number;
  title: string;
  sundry_attribute_values: SundryAttributeValue[];
}

export interface SundryCategory {
  id: number;
  name: string;
}

/** What the stock is counted of: some goods in one colour and size. */
export interface SundryInstance {
  id: number;
  /** Nothing, for goods that come in one kind only. */
  sundry_instance_attribute_value_desc?: string;
  sundry_instance_desc?: string;
  /** Below 0 more was handed out than had come in. */
  stock_count: number;
}

/** What a school sells beside its courses. Prices are fen. */
export interface Sundry {
  id: number;
  title: string;
  unit?: string;
  unit_amount: number;
  note?: string;
  /** Its stock is counted. */
  stock?: boolean;
  stock_count?: number;
  /** Bought, and not yet handed out. */
  wait_received_count?: number;
  sundry_category?: SundryCategory;
  sundry_attributes?: SundryAttribute[];
  /** Of goods without attributes. */
  default_sundry_instance?: { id: number };
  /** Of the others, by the ids of their values: "12_30", or "30_12". */
  sundry_instances_map?: Record<
    string,
    { sundry_instance_id?: number; stock_count?: number } | undefined
  >;
}

/** What isn't counted in one way can't be sold: nobody could say what was. */
export function isForSale({
  sundry_attributes: attributes = [],
  default_sundry_instance,
  sundry_instances_map = {},
}: Sundry) {
  if (!attributes.length) return !!default_sundry_instance?.id;
  const instances = Object.values(sundry_instances_map);
  return attributes.length <= 2 && instances.some((one) => one?.sundry_instance_id);
}
