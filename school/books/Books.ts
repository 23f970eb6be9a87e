import type { BookingInfos } from '../../src/cards/StudentCardApi/consumes';
import type { AttachmentItem } from '../../src/common/attachments/AttachmentItem';
import type { Discount } from '../../src/orders/Discount';
import type {
  CardRecord,
  CardTypeRecord,
  ClassRecord,
  LessonRecord,
  Staff,
  StudentRecord,
} from '../School';
import type { ClassMember } from '../timetable/Timetable';
import type { FlowCategory } from './categories';

/**
 * The school's books. Entries are only added, never changed: what is left, owed or earned is always
 * worked out from them, so that every page tells the same. Money is whole fen; counts are class
 * hours, days or yuan with at most two decimals.
 */
export interface Books {
  /** Whatever is on the cards, bought or not. */
  purchases: Purchase[];
  deductions: Deduction[];
  orders: OrderRecord[];
  refunds: RefundRecord[];
  payments: Payment[];
  accounts: Account[];
  sundries: SundryInstance[];
  stock: StockRecord[];
  points: PointEntry[];
  /** Unix seconds: the midnight up to which days were counted down and ends seen to. */
  closed_until: number;
}

/** Who did something, and when. */
export interface Act {
  /** Unix seconds. */
  time: number;
  /** Nobody, if it came about by itself. */
  by?: Staff;
  note?: string;
}

/** Something on a card with a price, a gift and an end of its own. */
export interface Purchase extends Act {
  id: number;
  card: CardRecord;
  source_type: 'student_order_item' | 'free' | 'move_in' | 'import';
  order?: OrderRecord;
  /** "YYYY-MM-DD": from here on its days are counted. */
  start_date?: string;
  /** "YYYY-MM-DD": the last day of class hours or stored value. Days end when they are used up. */
  expire_date?: string;
  /** How many leaves cost nothing. */
  free_leaves?: number;
  /** The lessons that were missed at no cost. */
  leaves: LessonRecord[];
  /** Corrections, in words. */
  changes: (Act & { log: string })[];
}

/** Why something on a card has changed, and the record behind it. */
export type Reason =
  | { type: 'buy' | 'free' | 'adjust' | 'used_before' | 'amortization'; cause?: undefined }
  | { type: 'sign'; cause: LessonRecord }
  | { type: 'simple_consume'; cause: Deduction }
  | { type: 'expire'; cause: Purchase }
  | { type: 'terminated'; cause: CardRecord }
  | { type: 'refund'; cause: RefundRecord }
  | { type: 'move_out'; cause: OrderRecord }
  | { type: 'cancel'; cause: OrderRecord }
  | { type: 'service_charge'; cause: RefundRecord | OrderRecord };

/** A change of what is on a card. What is taken back counts on the same day, as if it had never been. */
export type CardEntry = Act &
  Reason & {
    /** What it was put on or taken from. Without one, the card owes it until there is more on it. */
    purchase?: Purchase;
    /** Below zero it was taken off. */
    count: number;
    /** The tuition that came or went with it. */
    amount: number;
  };

/** Something taken off a card without a lesson. */
export interface Deduction extends Act {
  id: number;
  card: CardRecord;
  /** The booked venue that it paid for. */
  booking?: BookingInfos;
  /** What was changed since, in words. */
  log?: Act[];
}

export interface Priced {
  /** Before the discount. */
  origin_amount: number;
  discount?: Discount;
}

/** What an order puts on a card. Of stored value, the gift is what exceeds the price. */
export interface CardItem
  extends Priced,
    Pick<Purchase, 'start_date' | 'expire_date' | 'free_leaves'> {
  /** Which one it is of all that its order has ever had. */
  number?: number;
  card_type: CardTypeRecord;
  /** The price that was chosen; none if it was set by hand. Not every one has a name. */
  spec?: string;
  spec_id?: number;
  /** Whether it won a student, kept one or took one further. */
  achievement_type?: 'reg' | 'renew' | 'cross' | 'experience_course';
  /** The card that is renewed; a new one otherwise. One of another type becomes one of this type. */
  card?: CardRecord;
  /** What that card was before. */
  upgrades?: CardTypeRecord;
  count: number;
  free_count?: number;
  /** Used before the school kept these books. */
  used_count?: number;
  /** For how many days it was sold. */
  valid_days?: number;
  /** What the student joins with it. */
  classes?: ClassRecord[];
  /** What that has led to. */
  places?: ClassMember[];
  /** Once it is handed over. */
  purchase?: Purchase;
}

/** A booked venue, the benefit of a group buy, or money that came before anybody said what for. */
export interface OtherItem extends Priced {
  name: string;
  type: 'court' | 'benefit' | 'open';
}

export interface SundryItem {
  instance: SundryInstance;
  count: number;
  /** What one cost when it was ordered. */
  unit_amount?: number;
}

/** What somebody orders. */
export interface Enrolment {
  cards: CardItem[];
  /** Goods have one price and one discount together. */
  sundries?: Priced & { items: SundryItem[] };
  /** What is neither on a card nor in the stock. */
  other?: OtherItem;
  /** What goes on the student's wallet. */
  recharge?: number;
  /** Points that pay a part. */
  offset?: { points: number; amount: number };
}

export interface OrderRecord extends Enrolment, Act {
  id: number;
  org_id: number;
  /** The last number that one of its cards has got. */
  last_number?: number;
  /** Whoever pays first is asked later who it is for. Nobody gets anything before that. */
  student?: StudentRecord;
  /** What it was when it was paid, if that was first. */
  paid_first?: Enrolment;
  /** What came off other cards to pay for it. */
  moved_in: CardEntry[];
  payments: Payment[];
  /** The goods that were handed out, or came back. */
  stock: StockRecord[];
  /** The student has got everything but the goods, paid or not. */
  delivered?: boolean;
  cancelled?: Act;
  attachments?: AttachmentItem[];
  /** Who sold it, by their shares in percent or their commissions in fen. */
  achievement?: { staff: Staff; percent: number }[];
  commissions?: { staff: Staff; amount: number }[];
  /** What it was before each change, the oldest first. */
  versions: (Enrolment & { until: Act })[];
}

/** A part of a purchase that was given back. */
export interface RefundRecord extends Act {
  id: number;
  purchase: Purchase;
  payment?: Payment;
  cancelled?: Act;
}

/** An account of the school's own. */
export interface Account {
  id: number;
  org_id: number;
  name: string;
  /** What kind it is, as the list of kinds names it. */
  type?: string;
  account_number?: string;
  /** The person or the company that holds it. */
  owner?: string;
  note?: string;
  /** Out of use. */
  blocked?: boolean;
}

/** Where money comes in or goes out. */
export interface Way {
  way: 'self' | 'scan' | 'qrcode' | 'remote' | 'pos' | 'wallet';
  /** The own account, for "self". */
  account?: Account;
}

/**
 * Money that came in, or went out if it is below zero. A wallet is one more place for it, seen from
 * the school: what a student puts there is the student's, so it is below zero.
 */
export interface Payment extends Way, Act {
  id: number;
  org_id: number;
  amount: number;
  type:
    | 'order'
    | 'cancel_order'
    | 'rights_refund'
    | 'recharge'
    | 'refund'
    | 'stock'
    | 'migrate'
    | 'income'
    | 'expense';
  student?: StudentRecord;
  order?: OrderRecord;
  /** The number of its voucher, if the payer was given one before or a wallet has paid a part. */
  client_sn?: string;
  attachments?: AttachmentItem[];
  /** The other campus, if it went along with a student. */
  campus_id?: number;
  /** What was taken from a wallet to pay it out. */
  drawn?: Payment;
  /** The payment that this one takes back, as if it had never been. */
  undoes?: Payment;
  /** The payment in whose place this one stands, with something put right. */
  replaces?: Payment;
  /** When it was written down, if that wasn't at its own time. */
  written?: number;
  /** What staff say of money that they enter by hand. */
  entry?: FlowEntry;
  /** Whether it was found on the account. */
  reconciled?: Act & { status: 'confirmed' | 'exception' };
}

/** Money that came or went beside orders, refunds and goods. */
export interface FlowEntry {
  subject: string;
  category: FlowCategory;
  /** When it counts as earned or spent: at once, or in batches. Times are midnights. */
  accounting_type: 'single' | 'multiple';
  ledgers: { recg_time: number; amount: number }[];
}

/** Goods beside the courses, in one colour and size: what the stock is counted of. */
export interface SundryInstance {
  id: number;
  org_id: number;
  title: string;
  specs?: string;
  unit: string;
  unit_amount: number;
}

/** What moved of some goods: below zero it left the stock. */
export interface StockItem extends Pick<SundryItem, 'instance' | 'count'> {
  /** What was paid for all of them, or got. */
  amount?: number;
}

export interface StockRecord extends Act {
  id: number;
  org_id: number;
  type:
    | 'purchase_in'
    | 'manual_out'
    | 'staff_apply'
    | 'staff_return'
    | 'stock_count'
    | 'order_out'
    | 'order_return';
  items: StockItem[];
  order?: OrderRecord;
  /** Who took the goods, or brought them back. */
  taker?: Staff;
  payment?: Payment;
  attachments?: AttachmentItem[];
  /** It doesn't count any more. */
  abandoned?: Act;
}

/** What points come for, or go. By hand they come for nothing that the books know. */
export type PointReason =
  | { type?: undefined }
  | { type: 'sign'; lesson: LessonRecord }
  | { type: 'homework'; homework: { id: number; title: string } }
  | { type: 'student_order'; order: OrderRecord }
  | { type: 'convert_student_order'; order: OrderRecord }
  | { type: 'bind_wechat' }
  | { type: 'share_moments' }
  /** For the goods that `note` names. */
  | { type: 'redeem' }
  | { type: 'clear' };

/** Points that a student got, or spent if they are below zero. */
export type PointEntry = Act &
  PointReason & {
    student: StudentRecord;
    point: number;
    /** What was spent of them when they were to go back, and since when. */
    owed?: { point: number; time: number };
  };
