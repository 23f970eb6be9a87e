/*
 * Puts what is left of a purchase beside the tuition still to be earned, leaving out whichever of
 * the two is absent and the whole card if both are.
 */
import { Card } from '../../common/controls/Card';
import { Figure } from '../../common/controls/Figure';
import { SideBySide } from '../../common/controls/SideBySide';
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import type { OrderRightsUsageInfo } from '../StudentCardApi/purchase';
import { remainOf } from './remainOf';

type Props = Pick<OrderRightsUsageInfo, 'order_rights' | 'remain_income_recognition_amount'>;

/** What is left, and the tuition in it that hasn't been earned yet. */
export function PurchaseRemain({ order_rights, remain_income_recognition_amount }: Props) {
  // Only an undefined `value` counts as absent. A 0 is still drawn, which a plain truth check
  // would hide.
  const { value, unit, label } = remainOf(order_rights);
  const tuition = new QXPriceFenDecimal(remain_income_recognition_amount);
  if (value === undefined && !tuition.isNotNull) return null;
  return (
    <Card>
      <SideBySide>
        {value !== undefined && <Figure caption={label} value={value} unit={unit} />}
        {tuition.isNotNull && <Figure caption="待消耗学费" value={`¥${tuition.toYuanString()}`} />}
      </SideBySide>
    </Card>
  );
}
