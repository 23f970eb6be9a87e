/*
 * Takes a typed amount and turns it into a student order whose wallet item is the top-up. Typing
 * keeps the amount and the balance shown after it in step. Submitting checks the amount, then the
 * attachments, and hands the finished order to sendOnce. Once the order exists, its detail page
 * and the choice of a payment method are opened, so the balance shown here is a forecast until
 * that order is paid.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { layPages } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { removeLocalAttachments } from '../../common/attachments/removeLocalAttachments';
import { isEqualMaxValue, MOST_YUAN, qxNumberRegex } from '../../common/CommonUtils/numberInput';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import { Scroll } from '../../common/form/Scroll';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { formOf } from '../../orders/form/formOf';
import { sentOrder } from '../../orders/form/sentOrder';
import { useFormNotes } from '../../orders/form/useFormNotes';
import { requestStudentOrderCreate } from '../../orders/StudentOrderApi/forming';
import { StudentOrderNoteAndSaleStatistics } from '../../orders/StudentOrderNoteAndSaleStatistics';

/**
 * The balance feeds the forecast under the input and is not sent. Left out, it counts as 0, so the
 * forecast then equals the typed amount.
 */
interface Props {
  student_id: number;
  /** What is in the wallet, in fen. */
  balance_amount?: number;
}

/**
 * One blank form, made when the module loads and shared by every render. It is the starting point
 * of useFormNotes and also fills the fields of the order that this page has no input for, so it
 * must not be changed in place.
 */
const EMPTY = formOf();

/** Puts money into a student's wallet: an order of its own, that is paid like any other. */
export default function WalletRecharge({ student_id, balance_amount = 0 }: Props) {
  const navigation = useNavigation();
  const sendOnce = useSendOnce({ done: '订单可能已创建', seen: '报名记录' });
  // Holds a decimal object rather than text: inputText is shown in the field, toFenNumber does the
  // sums. Each keystroke passes the number filter and the MOST_YUAN limit before a new object
  // replaces the old one. With 20000 fen in the wallet, typing 100.5 gives 10050 fen, and the line
  // below the input reads ¥300.50.
  const [amount, setAmount] = useState(new QXPriceYuanDecimal());
  const { mode, notes, cells } = useFormNotes(EMPTY);

  // Each check ends the submit before anything is sent, and the typed amount and the notes stay as
  // they are.
  const submit = useSubmit(async () => {
    const fen = amount.toFenNumber();
    if (fen <= 0) return toast('请输入充值金额');
    const attachments = getParamsAttachments(notes.note.attachments ?? []);
    // A falsy result stops the submit here without a message from this page. An order without
    // attachments still passes, as an empty list is truthy.
    if (!attachments) return;

    // The student and the wallet item come after the spread, so they win over fields of the same
    // name from sentOrder. For 100.5 the item carries origin_amount 10050 in fen and yuan 100.5.
    const order = {
      ...sentOrder({ ...EMPTY, ...notes }, attachments, mode),
      student_id,
      wallet_items: [{ origin_amount: fen, yuan: amount.toYuanNumber() }],
    };
    // The request uses the order that sendOnce hands over, not the one from the closure. The local
    // attachments are removed after the request has succeeded; if it throws, they are still there
    // for another try.
    await sendOnce(order, async (sent) => {
      const { student_order } = await requestStudentOrderCreate(sent);
      removeLocalAttachments(notes.note.attachments);
      const params = { student_order_id: student_order.id };
      // Going back from the payment page leads to the order, and from there to the wallet, not to
      // this form.
      layPages(
        navigation,
        1,
        { name: 'student_order_detail', params },
        { name: 'select_payment_method', params },
      );
    });
  });

  return (
    <Page>
      <Scroll>
        <Card>
          <Text style={text.small}>充值金额</Text>
          <View style={styles.amount}>
            <Text style={text.dayFigure}>¥</Text>
            <TextInput
              style={[amount.inputText ? text.figure : text.row, styles.input]}
              accessibilityLabel="充值金额"
              placeholder="请输入充值金额"
              placeholderTextColor={color.hint}
              keyboardType="decimal-pad"
              returnKeyType="done"
              value={amount.inputText}
              onChangeText={(typed) =>
                setAmount(
                  new QXPriceYuanDecimal(isEqualMaxValue(qxNumberRegex(typed, 2), MOST_YUAN)),
                )
              }
            />
          </View>
          <Text style={text.small}>充值后余额{moneyOf(balance_amount + amount.toFenNumber())}</Text>
        </Card>
        <StudentOrderNoteAndSaleStatistics {...cells} />
      </Scroll>
      <BottomBar>
        <Button title="提交" onPress={submit} />
      </BottomBar>
    </Page>
  );
}

/**
 * With minWidth 0 the input can shrink beside the ¥ sign instead of being held open by its
 * content.
 */
const styles = StyleSheet.create({
  amount: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  input: { flex: 1, minWidth: 0, height: 56 },
});
