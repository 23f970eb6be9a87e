/*
 * Fills the payment poster with the amount due, in fen, and one line naming the goods, which
 * goodsIn joins from card items first and sundries after.
 */
import { Decimal } from 'decimal.js';
import type { Closable } from '../../app/useModal';
import { PaymentPoster, SubjectLine } from '../../finance/remote/PaymentPoster';
import type { StudentOrderItem } from '../../orders/StudentOrder';
import { goodsName } from '../../sundries/goodsText';
import type { ReceiptOrder } from '../ReceiptOrder';

interface Props extends Closable<string> {
  detail: ReceiptOrder;
  qrCode?: string;
}

/** What parents are sent of a request for payment. */
export const PaymentReceiptShareView = ({ detail, ...poster }: Props) => (
  <PaymentPoster title="您有一笔费用待支付" fen={detail.total_amount ?? 0} {...poster}>
    <SubjectLine subject={goodsIn(detail)} />
  </PaymentPoster>
);

/**
 * Adds as decimals and keeps two places at most: 10 and 2 give "12", 0.1 and 0.2 give "0.3". A
 * missing part counts as 0.
 */
const sum = (count = 0, gift = 0) => new Decimal(count).plus(gift).toDecimalPlaces(2).toFixed();

/**
 * The empty list for another type vanishes in the caller's flatMap, so no stray comma is left in
 * the text.
 */
function cardText({ title, type, ...item }: StudentOrderItem) {
  switch (type) {
    case 'class_hour':
      return `${title}x${sum(item.lesson_count, item.free_lesson_count)}课时`;
    case 'duration':
      return `${title}x${sum(item.days, item.free_days)}天`;
    case 'fee':
      return `${title}x${item.yuan ?? 0}储值`;
    default:
      return [];
  }
}

/** "英语x12课时,校服(M)x2件" */
export const goodsIn = ({ card_items = [], sundry_items }: ReceiptOrder) =>
  [
    ...card_items.flatMap(({ item }) => cardText(item)),
    ...(sundry_items?.items ?? []).map(
      ({ title, sundry_specs: specs, count, unit }) => `${goodsName(title, specs)}x${count}${unit}`,
    ),
  ].join(',');
