import type { CardType } from '../../cards/CardType';
import type { NewSpec } from '../../cards/CardTypeApi';
import type { SchoolClass } from '../../classes/SchoolClass';
import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import type { CustomFieldDef } from '../../common/CustomFieldDef';

/** A price of goods. Money is yuan, as in the prices of card types. */
export interface GoodsSpec extends NewSpec {
  /** Of the card type's price that it was taken from. */
  id?: number;
  /** In words: no two prices of the same goods read alike. */
  desc?: string;
  group_buy_price?: number;
}

/** Whoever buys together pays less. */
export interface GroupBuySetting {
  group_buy?: boolean;
  group_buy_user_count?: number;
  /** How many days a group stays open. */
  group_buy_duration?: { d?: number };
  specs: GoodsSpec[];
}

/** Who brings a buyer gets a part of the price. */
export interface ProfitSharing {
  profit_sharing?: boolean;
  /** Percent. */
  profit_sharing_ratio?: number;
}

/** Whoever has bought chooses classes; without anything in it, they don't. */
export interface SelfChoice {
  classes?: SchoolClass[];
  /** How many classes; 0 is no limit. */
  limit_class_count?: number;
}

export type GoodsAction = 'edit' | 'view' | 'launch' | 'discontinue' | 'delete';

/** A card type that parents buy in the mini program. */
export interface CardTypeGoods extends GroupBuySetting, ProfitSharing {
  id: number;
  name: string;
  card_type: CardType;
  /** The first one is shown. */
  head_attachment?: AttachmentItem[];
  note?: string;
  attachments?: AttachmentItem[];
  /** What buyers are asked for. */
  fields?: CustomFieldDef[];
  saleable?: boolean;
  self_choice_class?: SelfChoice;
  /** What the user may do. */
  menu?: GoodsAction[];
}
