/*
 * Describes the ways to pay besides the wallet: how each looks, which setting opens it and what
 * its button says. The keys tie the table to the code that carries a way out, so both have to
 * change together.
 */
import type { LucideIcon } from 'lucide-react-native';
import CreditCardReader from 'lucide-react-native/icons/credit-card-reader';
import HandCoins from 'lucide-react-native/icons/hand-coins';
import QrCode from 'lucide-react-native/icons/qr-code';
import ScanLine from 'lucide-react-native/icons/scan-line';
import Send from 'lucide-react-native/icons/send';
import type { OrgPaySetting } from '../../orders/OrgPaySetting';

/**
 * A new key has to be given an entry in each `Record<WayKey, …>`, such as `WAYS` and the actions
 * in `useCollect`, or the types no longer check.
 */
export type WayKey = 'self' | 'scan' | 'qrcode' | 'remote' | 'pos';

interface Way {
  icon: LucideIcon;
  title: string;
  sub_title: string;
  /** The setting that opens it. */
  opened: keyof OrgPaySetting;
  /** Said of one that isn't open. */
  toast_str?: string;
  /** What the button says once it is chosen. */
  confirm_text: string;
}

/**
 * Shared by the two ways that hang on `merchant_open`.
 */
const NO_MERCHANT = '未开通收银功能，开通请联系客服。';

export const CONFIRM = '立即收款';

/** How an order can be paid besides the wallet, in this order. */
export const WAYS: Record<WayKey, Way> = {
  self: {
    icon: HandCoins,
    title: '自有方式',
    sub_title: '已收款，当前只记账',
    opened: 'can_self_pay',
    confirm_text: CONFIRM,
  },
  scan: {
    icon: ScanLine,
    title: '扫码收款',
    sub_title: '机构扫家长出示的微信/支付宝付款二维码',
    opened: 'merchant_open',
    toast_str: NO_MERCHANT,
    confirm_text: CONFIRM,
  },
  qrcode: {
    icon: QrCode,
    title: '二维码收款',
    sub_title: '生成二维码，家长用微信或支付宝扫码付款',
    opened: 'merchant_open',
    toast_str: NO_MERCHANT,
    confirm_text: CONFIRM,
  },
  remote: {
    icon: Send,
    title: '远程微信收款',
    sub_title: '分享页面给微信好友来发起收款',
    opened: 'wechat_pay_open',
    toast_str: '微信收款账户暂未开通,请联系你的专属客服开通',
    confirm_text: '分享给微信好友付款',
  },
  pos: {
    icon: CreditCardReader,
    title: 'POS机刷卡',
    sub_title: '目前只支持由Tovrel发出POS机',
    opened: 'pos_pay',
    toast_str: '需从Tovrel购买POS机，请联系专属客服购买',
    confirm_text: '将订单同步到POS机收款',
  },
};

/**
 * `Object.keys` returns plain strings, hence the cast. It keeps the order in which `WAYS` is
 * written, so moving an entry there moves it here.
 */
export const KEYS = Object.keys(WAYS) as WayKey[];
