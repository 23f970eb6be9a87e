/*
 * Asks the server once for a payment code and shows it with the amount, the ways to pay and whom
 * and what the money is for. The same answer carries the payment, whose id goes to PaymentProgress
 * so that the page follows it while the code is on screen. Beside that, the page blocks Android
 * screenshots while it is open and explains why a code must not be sent on; reading that
 * explanation lifts the block.
 */
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Wallet from 'lucide-react-native/icons/wallet';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useEvent } from '../../app/events';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, layout, space, text } from '../../app/look';
import { allowAndroidScreenshot, denyAndroidScreenshot } from '../../app/NativeUtils/device';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { tell } from '../../common/ask';
import { Avatar } from '../../common/controls/Avatar';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { studentOrderQRCodePay } from '../../orders/StudentOrderApi';
import { PaymentCode } from '../PaymentCode';
import { PaymentProgress } from './PaymentProgress';
import type { Collecting } from './ScanQrCodeToCollectMoney';

/**
 * Used only in the dialog; the card carries a shorter wording of its own, so a change of the rule
 * has to be made in both places.
 */
const RISK =
  '二维码只用于面对面扫码情况，不能截屏后发给对方（容易被风控）。要远程收款请使用“微信远程收款”支付方式，或直接联系客服开通。';

/**
 * Reached in two ways, by a tap on 更多 and by the screenshot event. The dialog has to be answered
 * before screenshots are allowed, and they then stay allowed until the page is opened anew, as the
 * effect that denies them runs once per mount.
 */
async function tellRisk() {
  // The button mentions screenshots on Android alone, since that is where the block exists.
  await tell('', { message: RISK, yes: `了解风险${IS_ANDROID ? ',打开截屏' : ''}` });
  allowAndroidScreenshot();
}

/** Shows a code that a payer scans, face to face. */
export default function ShowQrCodeToCollectMoney(given: Collecting) {
  // Of the given fields, due is not needed here: it serves the page that scans, which compares it
  // before charging again. A wallet amount of 0 or undefined is left out of the request altogether
  // instead of being sent as 0.
  const { student_order_id, from, pay_amount, will_use_wallet_amount } = given;
  // It begins a payment: asked for once, or the payer would scan a code that is void.
  const code = useLoad(
    () =>
      studentOrderQRCodePay({
        student_order_id,
        pay_amount,
        ...(will_use_wallet_amount && { will_use_wallet_amount }),
      }),
    { again: false },
  );
  // The empty dependency list ties the block to the life of the page: set on mount, lifted on
  // unmount.
  useEffect(() => {
    denyAndroidScreenshot();
    // Returned as the cleanup, not called. Without it the block would outlast this page and hold
    // for the rest of the app.
    return allowAndroidScreenshot;
  }, []);
  // A screenshot that was taken all the same leads to the warning at once, without a tap on 更多.
  useEvent('RNScreenShotsNoti', tellRisk);

  // The two parts of the answer are checked separately: without a url the card is left out, and
  // without a payment nothing is followed. The amount on the card is pay_amount alone. With 12000
  // fen to pay and 3000 more from the wallet, it stands for the 12000 that the payer still has to
  // hand over.
  return (
    <Page title="二维码扫描收款">
      <Loaded {...code}>
        {({ url, student_order, payment }) => (
          <>
            <Scroll>
              {!!url && (
                <View style={styles.card}>
                  <View style={styles.warning}>
                    <Text style={styles.warningText}>
                      二维码只用于面对面扫码情况，{'\n'}不能截屏后发给对方
                    </Text>
                    <Text style={styles.more} onPress={tellRisk}>
                      更多
                    </Text>
                  </View>
                  <Text style={styles.amount}>
                    <Text style={styles.yuan}>¥ </Text>
                    {yuanOf(pay_amount)}
                  </Text>
                  <PaymentCode text={url} size={290} />
                  <View style={styles.ways}>
                    {WAYS.map(({ name, icon: Icon }) => (
                      <View key={name} style={styles.way}>
                        <Icon {...icon.arrow} color={color.ink2} />
                        <Text style={text.small}>{LocalizedString(name)}</Text>
                      </View>
                    ))}
                  </View>
                  <View style={styles.line} />
                  <View style={styles.fact}>
                    <Text style={styles.label}>{LocalizedString('学员')}</Text>
                    <Avatar size={30} uri={student_order?.student?.avatar_uri} />
                    <Text style={[text.name, styles.name]} numberOfLines={1}>
                      {student_order?.student?.name}
                    </Text>
                  </View>
                  <View style={styles.fact}>
                    <Text style={styles.label}>商品描述</Text>
                    <Text style={[text.body, styles.value]}>{student_order?.subject}</Text>
                  </View>
                </View>
              )}
            </Scroll>
            {payment && <PaymentProgress {...{ student_order_id, from }} payment_id={payment.id} />}
          </>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * Can stand below the component because it is read only on rendering, when the module has finished
 * loading. Each name is both the React key and the text that is looked up for translation, so
 * names must differ from one another.
 */
const WAYS = [
  { name: '支付宝', icon: Wallet },
  { name: '花呗分期', icon: CalendarClock },
  { name: '微信', icon: MessageCircle },
];

const styles = StyleSheet.create({
  card: { ...layout.card, paddingBottom: 18, overflow: 'hidden', alignItems: 'center' },
  warning: {
    alignSelf: 'stretch',
    paddingVertical: 10,
    paddingHorizontal: space.inside,
    gap: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.leaveTint,
  },
  warningText: { ...text.small, flex: 1, color: color.leave },
  more: { ...text.bodyName, paddingVertical: 11, color: color.leave },
  amount: { ...text.figure, marginTop: 18, marginBottom: 6, fontSize: 40, lineHeight: 44 },
  yuan: { fontSize: 24 },
  ways: { marginTop: 6, gap: 24, flexDirection: 'row' },
  way: { gap: 4, flexDirection: 'row', alignItems: 'center' },
  line: { ...layout.hairline, alignSelf: 'stretch', margin: space.inside, marginBottom: 12 },
  fact: {
    alignSelf: 'stretch',
    minHeight: 42,
    paddingHorizontal: space.inside,
    flexDirection: 'row',
    alignItems: 'center',
  },
  label: { ...text.body, width: 72, color: color.mute },
  name: { flex: 1, marginLeft: 8 },
  value: { flex: 1, lineHeight: 22 },
});
