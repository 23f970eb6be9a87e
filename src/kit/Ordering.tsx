/*
 * Picks a discount and a refund method, then shows the note and sales block in two forms. The two
 * picks are state; the block's setters do nothing, so edits made there are not kept. The first
 * form has a note and achievements adding up to 100 percent, the second shows commission and
 * collection info with no note.
 */
import { useState } from 'react';
import { useModal } from '../app/useModal';
import { Rows } from '../common/controls/Rows';
import { QXPriceYuanDecimal } from '../common/DecimalUtils/QXPriceYuanDecimal';
import { PickedRow } from '../common/form/PickedRow';
import { useSelectRefundWay } from '../orders/CommonSelectRefundWay';
import type { Discount } from '../orders/Discount';
import { getCalcDiscountPriceText } from '../orders/OrderSpecUtils/texts';
import type { RefundMethod } from '../orders/StudentOrderApi';
import { StudentOrderNoteAndSaleStatistics } from '../orders/StudentOrderNoteAndSaleStatistics';
import { AddDiscountModal } from '../settlement/discount/AddDiscountModal';

const METHODS: RefundMethod[] = [
  { method: '退至学员电子钱包', channel: 'wallet', student_wallet_id: 1 },
  { method: '原路退回(线上支付)', channel: 'qrcode', origin_way: 'qrcode' },
  { method: '现金', channel: 'self_1' },
  { method: '徐汇校区对公账户', channel: 'self_2' },
  { method: '前台刷卡机', channel: 'self_3' },
];
/**
 * Shared by the discount text, which takes the decimal object, and the modal, which takes the
 * number from `toFenNumber()`.
 */
const price = new QXPriceYuanDecimal('1999.5');

export function Ordering() {
  const openModal = useModal();
  const { openRefundMethodModal } = useSelectRefundWay();
  // Starts on the second method. The same object is handed back to the modal as the current
  // choice.
  const [way, setWay] = useState(METHODS[1]);
  const [discount, setDiscount] = useState<Discount>();
  return (
    <>
      <Rows>
        <PickedRow
          label="优惠"
          value={getCalcDiscountPriceText('class_hour', { price }, discount).discountText}
          onPress={async () => {
            const chosen = await openModal(AddDiscountModal, {
              price: price.toFenNumber(),
              discount,
            });
            // Three outcomes: no answer keeps the discount, an answer with an empty `type` removes
            // it, and one with a `type` replaces it.
            if (chosen) setDiscount(chosen.type ? chosen : undefined);
          }}
        />
        <PickedRow
          label="退款账户"
          value={way.method}
          onPress={async () => setWay((await openRefundMethodModal(METHODS, way)) ?? way)}
        />
      </Rows>
      <StudentOrderNoteAndSaleStatistics
        noteObject={{
          note: '家长国庆前来补尾款，套件等蓝色到货再发',
          attachments: [{ type: 'image' }],
        }}
        salesStatisticsType="achievement"
        achievements={[
          { name: '宋雨薇', percent: '60' },
          { name: '许安然', percent: '40' },
        ]}
        setOrderNote={() => {}}
        setOrderAchievementOrCommission={() => {}}
      />
      <StudentOrderNoteAndSaleStatistics
        salesStatisticsType="commission"
        isShowCollectInfo
        setOrderNote={() => {}}
        setOrderAchievementOrCommission={() => {}}
        changeCollectInfo={() => {}}
      />
    </>
  );
}
