/*
 * Handles the money side of a campus move: its first value, its check and its input rows. The
 * transfer itself lives with the caller; the rows report each change as a new object through
 * onChange. Before sending, the caller passes it to sentTransfer, which returns either the params
 * in fen or a message about the first thing missing.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { choose } from '../../common/choose';
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { NumberRow } from '../../common/form/NumberRow';
import { PickedRow } from '../../common/form/PickedRow';
import type { MigrationInfo } from '../../students/StudentApi/moving';

/** Money that goes to another campus with a student, from account to account. */
export interface CampusTransfer {
  /** Yuan, as typed. */
  amount: string;
  /**
   * Names of accounts, the first at this campus and the second at the new one. Both are undefined
   * until chosen.
   */
  expense?: string;
  income?: string;
}

/** At first it is what the cards are worth. */
export function transferOf({ remain_income_recognition_amount: fen }: MigrationInfo) {
  // 12345 fen is shown as 123.45. A worth of 0 or none gives an empty field, so the placeholder is
  // seen instead of a zero.
  const transfer: CampusTransfer = {
    amount: fen ? `${new QXPriceFenDecimal(fen).toYuanNumber()}` : '',
  };
  return transfer;
}

/** As the server takes it, or what is missing. */
export function sentTransfer({ amount, expense, income }: CampusTransfer) {
  // From here on the amount is in fen: a typed 12.5 is sent as 1250.
  const migrate_amount = new QXPriceYuanDecimal(amount).toFenNumber();
  if (migrate_amount <= 0) return { missing: '校区间转账金额需大于0' };
  if (!income) return { missing: '请选择新校区收入账户' };
  if (!expense) return { missing: '请选择本校区支出账户' };
  const accounts = { income_account_name: income, expense_account_name: expense };
  return { params: { migrate_amount, ...accounts } };
}

/**
 * The answer of choose is used as an index into names. Without names the user gets a toast and the
 * result is undefined, which both callers take as no change.
 */
async function chooseAccount(names: string[] = []) {
  if (!names.length) toast('机构没有可选账户');
  else return names[await choose(names, { title: '选择账户' })];
}

interface Props {
  info: MigrationInfo;
  transfer: CampusTransfer;
  onChange: (transfer: CampusTransfer) => void;
}

export function TransferRows({ info, transfer, onChange }: Props) {
  const { expense, income } = transfer;
  return (
    <>
      <NumberRow
        label="转账金额"
        placeholder="输入金额"
        unit="元"
        places={2}
        value={transfer.amount}
        onChange={(amount) => onChange({ ...transfer, amount })}
      />
      <PickedRow
        label="本校区支出账户"
        placeholder="选择"
        value={expense}
        onPress={async () => {
          const chosen = await chooseAccount(info.org_account_name_list);
          if (chosen) onChange({ ...transfer, expense: chosen });
        }}
      />
      <PickedRow
        label="新校区转入账户"
        placeholder="选择"
        value={income}
        onPress={async () => {
          const chosen = await chooseAccount(info.new_org_account_name_list);
          if (chosen) onChange({ ...transfer, income: chosen });
        }}
      />
    </>
  );
}
