/*
 * Warns that cancelling an order also undoes money paid back earlier, and shows the details of
 * that payment. The way decides the wording: a surplus marked self is announced as a refund that
 * will be deleted, any other as wallet money that has to be moved out.
 */
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Card } from '../../common/controls/Card';
import { InfoLine } from '../../common/controls/InfoLine';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import { FormNote } from '../../common/form/FormNote';
import type { PaidSurplus } from '../../orders/StudentOrderApi/cancelling';

/** What had been paid back for a transfer: cancelling it undoes that, too. */
export function PaidSurplusBlock({ surplus }: { surplus: PaidSurplus }) {
  const { way, amount, method, account_desc, create_time, op_user } = surplus;
  const isOwn = way === 'self';
  // The method and account are shown just for a surplus marked self. Joining after filter(Boolean)
  // leaves no stray slash if one is missing.
  return (
    <>
      <FormNote>{isOwn ? '有1笔退款将被删除' : '退至电子钱包的金额需转出'}</FormNote>
      <Card>
        <InfoLine title="退款金额" value={moneyOf(amount)} figure />
        {isOwn && (
          <InfoLine title="退款方式" value={[method, account_desc].filter(Boolean).join('/')} />
        )}
        {!!create_time && (
          <InfoLine title="退款时间" value={formatTime(create_time, 'YYYY年MM月DD日 HH:mm:ss')} />
        )}
        {!!op_user?.name && <InfoLine title="操作人" value={op_user.name} />}
      </Card>
    </>
  );
}
