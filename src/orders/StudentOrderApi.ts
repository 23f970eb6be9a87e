import { get, LOADING, type Loading, post } from '../app/api';
import type { PurchaseSource } from '../cards/StudentCardApi/purchase';
import type { AttachmentParam } from '../common/attachments/getParamsAttachments';
import type { CardCategory } from '../common/CardCategory';
import type { NamedStudent } from '../students/Student';
import type { SentAchievement, SentCommission } from './attribution/Attribution';
import type { SentNote } from './note/Note';
import type { OrgPaySetting } from './OrgPaySetting';
import type { OrderSundries, StudentOrder } from './StudentOrder';

export const getStudentOrderDetailV3 = (params: { student_order_id: number }, loading?: Loading) =>
  get<StudentOrder>('/student_orders/v3/detail', params, loading);

/** Without a type the discount is removed. A cut is fen, a percentage what is paid. */
export const studentOrderChangeDiscount = (params: {
  student_order_item_id: number;
  discount_type?: 'cut' | 'percent';
  discount_value?: number;
}) => post('/student_orders/v2/change_price.json', params, LOADING);

export const studentOrderChangeNote = (params: SentNote & { student_order_id: number }) =>
  post('/student_orders/change_note.json', params, LOADING);
export const studentOrderchangeAchievements = (params: {
  student_order_id: number;
  achievement: SentAchievement;
}) => post('/student_orders/change_achievements.json', params, LOADING);
export const studentOrderchangeCommissions = (params: {
  student_order_id: number;
  commissions: SentCommission[];
}) => post('/student_orders/change_commissions.json', params, LOADING);

/** What can still go back of a purchase. Money is fen. */
export interface RefundableRights {
  id: number;
  category: CardCategory;
  remain_count?: number;
  remain_days?: number;
  remain_yuan?: number;
  real_amount: number;
  /** With its fractions: only what comes of it is cut to whole fen. */
  unit_price: number;
  free_count: number;
  remain_desc: string;
  create_time: number;
  source_type: PurchaseSource;
}
export const getStudentOrderCanRefundList = (
  params: { student_order_id: number },
  loading?: Loading,
) => get<{ order_rights: RefundableRights[] }>('/student_orders/can_refund_list', params, loading);
export const getStudentCardsCanRefundList = (
  params: { student_card_id: number },
  loading?: Loading,
) => get<{ order_rights: RefundableRights[] }>('/student_cards/can_refund_list', params, loading);

/** How money can go back. */
export interface RefundMethod {
  method: string;
  channel: string;
  origin_way?: string;
  student_wallet_id?: number;
}
export const getStudentOrderRefundPaymentInfo = (params: { rights_id: number }) =>
  get<{ refund_method_box: RefundMethod[] }>('/order_rights/refund/payment_info', params);

export const requestStudentOrderRightsRefund = (
  params: {
    rights_id: number;
    reason: string;
    service_charge: number;
    /** By category. */
    lesson_count?: number;
    days?: number;
    yuan?: number;
    /** Only when money goes back. */
    amount?: number;
  } & Partial<Omit<RefundMethod, 'method'>>,
) => post('/order_rights/v2/refund.json', params, LOADING);

/** Of an order, of a student, or of the org alone. */
export const getOrgPaySetting = (
  params: { student_order_id?: number; student_id?: number },
  loading?: Loading,
) => get<OrgPaySetting>('/org/pay_setting', params, loading);

/** What is collected for an order. Money is fen. */
interface Collected {
  student_order_id: number;
  /** What the student's wallet pays besides. */
  will_use_wallet_amount?: number;
}

/** Records money that the school has got. Without a `method` nothing came but from the wallet, if that. */
export const studentOrderSelfPay = (
  params: Collected & {
    pay_amount: number;
    /** The name of the own account that got it. */
    method?: string;
    /** When, in Unix seconds; now if it is left out. */
    pay_ts?: number;
    note?: string;
    attachments?: AttachmentParam[];
  },
) => post<{ payment?: { client_sn: string } }>('/student_orders/self_pay.json', params, LOADING);

/** Charges whoever shows the scanned code. */
export const studentOrdersScanPay = (
  params: Collected & { pay_amount: number; scan_code: string; from?: string },
) => post<{ payment?: { id: number } }>('/student_orders/scan_pay.json', params, LOADING);

/** What the payer reads. */
interface PayedOrder {
  subject?: string;
  student?: NamedStudent;
}

/** Begins a payment: the code is good for this one alone. */
export const studentOrderQRCodePay = (params: Collected & { pay_amount: number }) =>
  get<{ url?: string; student_order?: PayedOrder; payment?: { id: number } }>(
    '/student_orders/qrcode_pay',
    params,
    LOADING,
  );

/** A request to pay that is shared in WeChat. */
export interface RemotePayment {
  pre_order?: { id: number };
  shareWXMini?: { userName: string; path: string; title: string };
  shareWechatWork?: { student_name: string; student_avatar_uri: string };
  student_order?: PayedOrder;
}
export const studentOrderRemoteWxPrepay = (params: Collected & { amount: number }) =>
  post<RemotePayment>('/student_orders/remote_wx_prepay.json', params, LOADING);

/** Sends an order to the school's terminal, which finds it by `client_sn`. */
export const studentOrderPOSPay = (params: Collected & { pay_amount: number }) =>
  post<{ payment?: { id: number; client_sn: string } }>(
    '/student_orders/pos_pay.json',
    params,
    LOADING,
  );

/** How a payment stands: "NONE" until the payer begins, "CREATED" until they are done, then "PAID" or a failure. */
export const getPaymentDetail = (params: { payment_id: number }, loading?: Loading) =>
  get<{ payment: { id: number; status: string; status_msg?: string; client_sn?: string } }>(
    '/student_orders/payment/detail',
    params,
    loading,
  );

/** A card that an order has brought, and the classes that it is in. */
export interface AllocateInfo {
  card?: { id: number; card_type?: { name: string } };
  bind_streams?: { current_class?: { name: string } }[];
  contract?: { contract_id?: number };
  student_order_item_id?: number;
}
/** What is left to do once an order is paid. */
export interface AfterPayment {
  allocate_infos?: AllocateInfo[];
  sundry_items?: Pick<
    OrderSundries['items'][number],
    'id' | 'title' | 'sundry_specs' | 'count' | 'unit' | 'received_count' | 'wait_received_count'
  >[];
  student?: NamedStudent;
  view_config?: {
    print_order_receipt?: boolean;
    send_wechat_notify?: boolean;
    have_face_recognition?: boolean;
  };
  /** It was paid by what came off other cards. */
  is_move_out_order?: boolean;
  face_info?: { update_time?: number };
}
export const getStudentOrdersAllocateClassInfo = (
  params: { student_order_id: number },
  loading?: Loading,
) => get<AfterPayment>('/student_orders/v2/allocate_class_info', params, loading);

/** Tells the parents of a paid order. */
export const studentOrdersSendWechatNotify = (params: { student_order_id: number }) =>
  post('/student_orders/send_wechat_notify.json', params, LOADING);
