/*
 * Loads the school's own accounts together with the wallet's balance, then shows a form for
 * amount, account and reason. The balance from that load is the baseline: submitting reads it
 * again and compares the two. The page is left once the refund has been sent; otherwise the form
 * stays filled in. With no account to pay from, a picture replaces the form and the button is
 * gone.
 */
import WalletCards from 'lucide-react-native/icons/wallet-cards';
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { choose } from '../../common/choose';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { FormNote } from '../../common/form/FormNote';
import { isAsShown } from '../../common/form/isAsShown';
import { LongText } from '../../common/form/LongText';
import { MoneyRow } from '../../common/form/MoneyRow';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import type { FinanceAccount } from '../../orders/OrgPaySetting';
import { requestOrgAccounts } from '../../org/OrgApi/accounts';
import { requestStudentWallet, requestStudentWalletRefund } from './WalletApi';

interface Props {
  wallet_id: number;
  /**
   * Used for reading the balance; the refund itself names the wallet by wallet_id.
   */
  student_id?: number;
}

/** Pays money out of a student's wallet, from one of the school's own accounts. */
export default function WalletRefund({ wallet_id, student_id }: Props) {
  const goBack = useGoBack();
  const sendOnce = useSendOnce({ done: '可能已退款', seen: '电子钱包' });
  // Serves the first load and the check before paying, so both compare the same figure. Without a
  // student it resolves to undefined and sends no request. The records in the answer aren't used,
  // hence the paging of 1 and 1.
  const getBalance = async () => {
    if (!student_id) return;
    const { student_wallet } = await requestStudentWallet({ student_id, pn: 1, cpp: 1 }, LOADING);
    return student_wallet?.balance_amount;
  };
  // The accounts are fetched first, then the balance. Whatever replaces this data also moves the
  // baseline that canStillPay compares with.
  const load = useLoad(
    async (loading) => {
      const { accounts } = await requestOrgAccounts({ only_self_account: 1 }, loading);
      return { accounts, balance: await getBalance() };
    },
    { again: false },
  );
  // Kept as typed and converted on submit: "10" becomes 1000 fen.
  const [amount, setAmount] = useState('');
  // Undefined until one is picked. If the choice yields no valid index, the account picked before
  // is kept.
  const [account, setAccount] = useState<FinanceAccount>();
  const [reason, setReason] = useState('');

  /** Whether all of it is still there: a colleague may have paid out the same. */
  const canStillPay = async () => isAsShown(load.data?.balance, await getBalance(), '电子钱包余额');
  const submit = useSubmit(async () => {
    const fen = new QXPriceYuanDecimal(amount).toFenNumber();
    // Refuses 0, and NaN as well, since both are falsy.
    if (!fen) return toast('请输入金额');
    if (!account) return toast('请选择退款账户');
    if (!reason) return toast('请输入退款原因');
    const refund = {
      student_wallet_id: wallet_id,
      amount: fen,
      account_id: account.id,
      reason,
    };
    // The last argument decides whether the refund may still go out: it returns the same refund
    // while the balance is as loaded, and undefined once it has changed. In the wallet test a
    // colleague's payout in between ends in a message, with no second payout.
    const isSent = await sendOnce(refund, requestStudentWalletRefund, async () =>
      (await canStillPay()) ? refund : undefined,
    );
    // A refund that was not sent leaves the user on the form, where the amount can be corrected.
    if (isSent) goBack();
  });

  // False while loading and when the account list is empty. As the button is missing until then,
  // submit can't run before there is a baseline balance.
  const canPay = !!load.data?.accounts?.length;
  return (
    <Page right={canPay && <HeaderButton title="确定" onPress={submit} />}>
      <Loaded {...load}>
        {({ accounts = [] }) =>
          accounts.length ? (
            <Scroll>
              <FormNote>电子钱包退款</FormNote>
              <Rows>
                <MoneyRow
                  label="退款金额(元)"
                  placeholder="请输入金额"
                  value={amount}
                  onChange={setAmount}
                />
                <PickedRow
                  label="退款账户"
                  placeholder="请选择"
                  value={account?.name}
                  onPress={async () =>
                    setAccount(accounts[await choose(accounts.map(({ name }) => name))] ?? account)
                  }
                />
              </Rows>
              <LongText placeholder="输入原因(必填)" value={reason} onChange={setReason} />
            </Scroll>
          ) : (
            <Picture icon={WalletCards} text="暂无自有账户，无法退款" />
          )
        }
      </Loaded>
    </Page>
  );
}
