import type { AttachmentItem } from '../../src/common/attachments/AttachmentItem';
import type {
  GoodsInfo,
  GroupBuyState,
  StudentInfo,
  StudentOrder,
  ToldStudent,
} from '../../src/orders/StudentOrder';
import type { Enrolment, OrderRecord } from '../books/Books';
import { isOpen } from '../books/enrol';
import { now } from '../common/clock';

declare module '../books/Books' {
  interface OrderRecord {
    /** How it came about without the staff. */
    sale?: Sale;
  }
}

interface Buyer {
  id: number;
  name: string;
  avatar_uri?: string;
}

/** Who pays in the mini program, or by the school's one code for everything, tells what they like. */
export interface Sale {
  /** Nobody is known by the code. */
  buyer?: Buyer;
  about: ToldStudent & { name?: string; mobile?: string; relation?: string; buy_note?: string };
  /** What the goods ask for besides. */
  told?: StudentInfo[];
  goods?: {
    id: number;
    head_attachment: AttachmentItem[];
    /** Fen, for each member of a group. */
    price: number;
    expire_days?: number;
  };
  group?: Group;
  /** Where the buyer came from. */
  source?: string;
  distributors?: StudentOrder['all_profit_sharing'];
  /** The request for payment that led to it, and what it asked the payer for. */
  request?: { id: number; told: StudentInfo[] };
}

/** Who pays for an order or signs for it: its student may not be known yet, or not any more. */
export const payerOf = ({ student, sale }: OrderRecord) =>
  student ? `${student.name}的家长` : (sale?.buyer?.name ?? '顾客');

/** Who buys together: the first one began it. The orders of a group share it. */
export interface Group {
  needs: number;
  members: { user: Buyer; group_buy_time: number }[];
  /** Who began it, as soon as anybody has left. */
  leader?: Buyer;
  /** Unix seconds: it fails if too few have come by then. */
  until?: number;
}

export function stateOf({ needs, members, until = Infinity }: Group) {
  if (members.length >= needs) return 'succeeded';
  return until > now() ? 'in_progress' : 'failed';
}

const leaderOf = ({ leader, members }: Group) => leader ?? members[0]?.user;

/** Whoever has all their money back, or their order cancelled, no longer buys with the others, as long as more can join. */
export function leaveGroup({ sale }: OrderRecord) {
  const { group, buyer } = sale ?? {};
  if (!group || stateOf(group) !== 'in_progress') return;
  group.leader = leaderOf(group);
  group.members = group.members.filter(({ user }) => user !== buyer);
}

/** The money stays after all. */
export function returnToGroup({ sale, time }: OrderRecord) {
  const { group, buyer } = sale ?? {};
  if (!group || !buyer || group.members.some(({ user }) => user === buyer)) return;
  group.members.push({ user: buyer, group_buy_time: time });
}

/** How it goes for one of them: whoever has left buys with nobody. */
const stateFor = (group: Group, buyer?: Buyer) =>
  group.members.some(({ user }) => user === buyer) ? stateOf(group) : 'failed';

const STATES = { failed: '未成团', in_progress: '拼团中', succeeded: '已成团' };

const ASKED: [title: string, name: keyof Sale['about']][] = [
  ['姓名', 'name'],
  ['手机号', 'mobile'],
  ['年级', 'grade'],
];
const infoOf = ({ about, told = [] }: Sale): StudentInfo[] => [
  ...ASKED.flatMap(([title, name]) => (about[name] ? [{ title, value: about[name] }] : [])),
  ...told,
];

/** What was paid by the school's one code for everything: what for, it was only told in words. */
const collectedFor = (order: OrderRecord) => {
  const { other }: Enrolment = order.paid_first ?? order;
  return other?.type === 'open' ? other : undefined;
};

/** What a purchase was sold as in the mini program. */
export function goodsOf({ sale }: OrderRecord) {
  if (!sale?.goods) return;
  const { goods, about } = sale;
  const { id, price, expire_days, head_attachment } = goods;
  const { name, mobile, relation } = about;
  const goods_info: GoodsInfo = {
    id,
    expire_days,
    stu_info: { name, mobile, relation },
    student_info_list: infoOf(sale),
  };
  return { goods_info, goods: { head_attachment, specs: [{ price: price / 100 }] } };
}

/** What the header of an order tells of its sale. */
export function saleHeader(order: OrderRecord): Partial<StudentOrder['order']> {
  const { sale, other } = order;
  if (!sale) return {};
  const { buyer, group, source, about } = sale;
  const { name, mobile, relation: _, buy_note, ...told } = about;
  const paid = collectedFor(order);
  return {
    goods_type: other?.type === 'benefit' ? 'benefit_group_goods' : undefined,
    buyer_info: buyer && { name: buyer.name },
    student_info_json: { ...told, buy_note },
    step_group_buy_info: group && {
      store_user_name: buyer?.name,
      is_group_leader: leaderOf(group) === buyer,
      is_new_student: isOpen(order),
      group_status: STATES[stateFor(group, buyer)],
      source,
    },
    unified_collection_code_info_json: paid && {
      ...told,
      description: paid.name,
      amount: paid.origin_amount,
      student_name: name,
      student_mobile: mobile,
    },
  };
}

function groupReply({ group, buyer }: Sale): GroupBuyState {
  if (!group) return {};
  const { needs: user_count, members } = group;
  return { group_buy: { status: stateFor(group, buyer), user_count }, group_buy_users: members };
}

/** What an order tells of its sale besides. */
export function saleReply(order: OrderRecord): Partial<StudentOrder> {
  const { sale, other, id } = order;
  if (!sale) return {};
  return {
    ...groupReply(sale),
    shareWXMini: sale.group && {
      userName: 'gh_tovrel',
      path: `pages/group_buy/group_buy?student_order_id=${id}`,
      title: '一起拼团更优惠',
    },
    all_profit_sharing: sale.distributors,
    receipt_order_record: sale.request && { student_info_list: sale.request.told },
    benefit_group_goods:
      other?.type === 'benefit'
        ? {
            id: sale.goods?.id,
            name: other.name,
            group_buy_amount: other.origin_amount,
            head_attachment: sale.goods?.head_attachment,
            student_info_list: infoOf(sale),
          }
        : undefined,
  };
}
