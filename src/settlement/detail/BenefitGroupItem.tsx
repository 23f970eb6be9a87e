import { Card } from '../../common/controls/Card';
import type { BenefitGoods } from '../../orders/StudentOrder';
import { Subtotal } from '../../orders/Subtotal';

/** What a group got together for besides cards. */
export const BenefitGroupItem = ({ name, group_buy_amount: amount }: BenefitGoods) => (
  <Card name={name}>
    {amount !== undefined && <Subtotal exact prices={{ origin: amount, amount }} />}
  </Card>
);
