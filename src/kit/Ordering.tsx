import { useState } from 'react';
import { useModal } from '../app/useModal';
import { Rows } from '../common/controls/Rows';
import { QXPriceYuanDecimal } from '../common/DecimalUtils/QXPriceYuanDecimal';
import { PickedRow } from '../common/form/PickedRow';
import type { Discount } from '../orders/Discount';
import { getCalcDiscountPriceText } from '../orders/OrderSpecUtils/texts';
import { StudentOrderNoteAndSaleStatistics } from '../orders/StudentOrderNoteAndSaleStatistics';
import { AddDiscountModal } from '../settlement/discount/AddDiscountModal';

const price = new QXPriceYuanDecimal('1999.5');

export function Ordering() {
  const openModal = useModal();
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
            if (chosen) setDiscount(chosen.type ? chosen : undefined);
          }}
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
