/*
 * Settles how much of an order is paid now, how much of that the wallet gives and which way brings
 * the rest, and then submits it. `useOrderToPay` brings the order, the setting and the sums,
 * `useChoice` holds what has been chosen, and `collected` works out from both what is paid, owed
 * and left. The handlers alter nothing but the choice and the own payment; the page follows from
 * them. Sums are in fen, but what is typed is text in yuan.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { ActionChip } from '../../common/controls/ActionChip';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Figure } from '../../common/controls/Figure';
import { moneyOf, yuanOf } from '../../common/DecimalUtils/yuanOf';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import { useSelectSelfPayAccount } from '../accounts/SelectSelfPayAccount';
import { collected } from './collected';
import { OwnWay } from './OwnWay';
import { PayWays } from './PayWays';
import { useChoice } from './useChoice';
import { useCollect } from './useCollect';
import type { Checkout } from './useOrderPaid';
import { useOrderToPay } from './useOrderToPay';
import { useOwnPayment } from './useOwnPayment';
import { WalletCell } from './WalletCell';
import { CONFIRM, WAYS, type WayKey } from './ways';

/** Collects an order: all of it or a part, from the wallet, and in whatever way the org has open. */
export default function SelectPaymentMethod(checkout: Checkout) {
  const openModal = useModal();
  const selectAccount = useSelectSelfPayAccount();
  const order = useOrderToPay(checkout);
  const { load, setting, sums, isOpen } = order;
  const { due, balance } = sums;

  const { part, typed, way, choose } = useChoice(sums, isOpen);
  // The part as it was typed, so that the dialog opens again with "12.50" and not with 12.5 made
  // from 1250 fen. It is offered only while a `part` is set.
  const [partText, setPartText] = useState('');
  const ownPayment = useOwnPayment();

  // Worked out on each render and not stored, so the amount, the arrears and the rest can't fall
  // out of step with the choice.
  const sum = collected(due, { part, balance, typed });
  const { amount, arrears, rest } = sum;
  // An empty `typed` still means that the wallet is in use, with its field cleared. A test for a
  // falsy value would switch it off while someone is retyping the sum.
  const usesWallet = typed !== undefined;
  const { submit, payLater } = useCollect(checkout, { order, sum, way, ownPayment });

  // Asks for the part to collect now and fits the wallet to it. Say 300 yuan are due, the wallet
  // holds 20000 fen and is in use: "150" gives a part of 15000, the wallet pays "150" and the way
  // is dropped, as nothing is left for it. "250" gives 25000, the wallet pays "200" and the way
  // stays.
  async function changePart() {
    const answer = await openModal(CommonAlertInput, {
      title: '输入本次收款金额',
      note: `(最大金额：${yuanOf(due)})`,
      text: part ? partText : '',
      keyboardType: 'decimal-pad',
      dot_num: 2,
      max: due / 100,
      isEnableEmpty: true,
    });
    // No answer and an empty one both leave everything as it was. "0" passes, being a text that
    // isn't empty, and is caught below.
    if (!answer) return;
    // Rounding is needed because the product can miss the whole fen: 1.15 * 100 is
    // 114.99999999999999, which has to become 115.
    const fen = Math.round(Number(answer) * 100);
    setPartText(fen ? answer : '');
    // Leaves before `choose`, so a zero never becomes the part.
    if (!fen) return toast('部分收款金额不能为0');
    // All that hangs on the part changes in one call. The spreads leave a key out instead of
    // setting it to undefined, because undefined has a meaning here: the wallet is off, or no way
    // is chosen.
    choose({
      part: fen,
      ...(usesWallet && { typed: `${Math.min(balance, fen) / 100}` }),
      ...(balance >= fen && { way: undefined }),
    });
  }

  // Takes the new text of the wallet's field, or undefined when the wallet is switched off.
  function changeWallet(next?: string) {
    // Worked out ahead with the new text, since the `rest` outside still belongs to the old one.
    // At 0 the ways vanish from the page, so the chosen one has to go too.
    const { rest } = collected(due, { part, balance, typed: next });
    choose({ typed: next, ...(!rest && { way: undefined }) });
  }

  async function chooseWay(key: WayKey) {
    if (key !== 'self') {
      // A day can be picked for the own way alone. Clearing it here keeps an earlier day from
      // coming back unnoticed when the own way is chosen again.
      ownPayment.change({ day: undefined });
      return choose({ way: key });
    }
    const account = await selectAccount(setting.self_accounts);
    // Also reached when the org has no accounts, after a toast from the picker. The way chosen
    // before stays.
    if (!account) return;
    ownPayment.change({ method: account.name });
    choose({ way: 'self' });
  }

  // Without an amount there is neither a wallet nor a button, and without a rest there are no
  // ways. The button takes its words from the chosen way only when there is a rest for it to pay,
  // and shows that rest only beside a wallet in use. The account row of the own way calls
  // `chooseWay('self')` once more, so another account can be picked.
  return (
    <Page>
      <Loaded {...load}>
        {({ detail }) => (
          <>
            <Scroll>
              <View style={styles.due}>
                {!!amount && (
                  <View style={styles.amounts}>
                    <Figure value={moneyOf(amount)} />
                    {!!arrears && <Text style={styles.arrears}>欠费{moneyOf(arrears)}</Text>}
                  </View>
                )}
                <View style={styles.chips}>
                  {detail.can_partial_receivables && !!due && (
                    <ActionChip
                      quiet
                      title={arrears ? '修改金额' : '部分收款'}
                      onPress={changePart}
                    />
                  )}
                  {detail.attend_class_before_order && (
                    <ActionChip quiet title="先上课后付款" onPress={payLater} />
                  )}
                </View>
              </View>
              {setting.show_student_wallet && !!amount && (
                <WalletCell
                  balance={balance}
                  most={sum.most}
                  typed={typed}
                  onChange={changeWallet}
                />
              )}
              {!!rest && (
                <PayWays
                  setting={setting}
                  chosen={way}
                  onChoose={chooseWay}
                  rest={usesWallet ? rest : undefined}
                  own={
                    <OwnWay
                      payment={ownPayment.own}
                      onAccount={() => chooseWay('self')}
                      onDay={setting.change_pay_date ? ownPayment.pickDay : undefined}
                      onNote={ownPayment.writeNote}
                    />
                  }
                />
              )}
            </Scroll>
            {!!amount && (
              <BottomBar>
                <Button
                  title={rest && way ? WAYS[way].confirm_text : CONFIRM}
                  figure={usesWallet && rest ? moneyOf(rest) : ''}
                  onPress={submit}
                />
              </BottomBar>
            )}
          </>
        )}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  due: { paddingHorizontal: space.text, paddingBottom: 20, gap: 12 },
  amounts: { columnGap: 12, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  arrears: { ...text.bodyName, color: color.absent },
  chips: { gap: 8, flexDirection: 'row', flexWrap: 'wrap' },
});
