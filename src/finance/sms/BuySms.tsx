/*
 * Loads the price list of SMS packages, lets the user choose one and has it paid through a native
 * payment module. The choice is kept as a place in the list, from which the price and the buttons
 * below it follow. A press first requests an order, then hands it to the native call of the
 * channel, whose answer decides whether the page closes, stays as it is or reports an unknown
 * state. On iOS prices come from iap_price, elsewhere from unit_price.
 */
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Wallet from 'lucide-react-native/icons/wallet';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ApiError, unlessLeft } from '../../app/api';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, space, text } from '../../app/look';
import { payModule } from '../../app/NativeUtils/modules';
import { IS_IOS } from '../../app/NativeUtils/system';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { tell } from '../../common/ask';
import { ActionChip } from '../../common/controls/ActionChip';
import { OptionRow } from '../../common/controls/OptionRow';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getSmsPrice, requestSmsPay, type SmsChannel, type SmsPackage } from '../../org/OrgApi/sms';

type Order = Awaited<ReturnType<typeof requestSmsPay>>;

/** How the shell has an order paid. It answers "success" once the money has moved. */
const pay: Record<SmsChannel, (order: Order, wanted: SmsPackage) => Promise<string>> = {
  // The native calls answer through a callback, so each is wrapped in a promise that resolves with
  // what the callback is given.
  alipay: ({ pay_sign = '' }) => new Promise((done) => payModule.aliPay(pay_sign, done)),
  wx: (order) => new Promise((done) => payModule.wxPay(JSON.stringify(order), done)),
  // The product id comes from the package and not from the order, which is why an entry is handed
  // both.
  iap: ({ order_no = '' }, { iap_product_id = '' }) =>
    new Promise((done) => payModule.applePay(iap_product_id, order_no, done)),
};

/**
 * The ids are keys of pay above, so a channel added here needs its native call there.
 */
const CHANNELS: { id: SmsChannel; name: string; icon?: typeof Wallet }[] = IS_IOS
  ? [{ id: 'iap', name: '支付金额' }]
  : [
      { id: 'alipay', name: '支付宝', icon: Wallet },
      { id: 'wx', name: '微信支付', icon: MessageCircle },
    ];

const yuan = (amount: number) => new QXPriceYuanDecimal(amount).toYuanString();
/**
 * iap_price is for the whole package, so the price of one SMS is a quotient and called
 * approximate: 30 for 500 SMS makes 0.06. unit_price is shown just as it came.
 */
const eachOf = ({ count, unit_price = 0, iap_price = 0 }: SmsPackage) =>
  IS_IOS ? `每条约${yuan(iap_price / count)}元` : `每条${unit_price}元`;
/**
 * The other way round: here unit_price has to be multiplied, so 0.045 for each of 5000 SMS makes
 * 225.00, while iap_price is already the total.
 */
const priceOf = ({ count, unit_price = 0, iap_price = 0 }: SmsPackage) =>
  IS_IOS ? `${iap_price}` : yuan(unit_price * count);

/** Sells SMS by the package. */
export default function BuySms() {
  const goBack = useGoBack();
  // The error is taken out of the rest because Loaded gets one with a fixed text in its stead.
  const { error, ...load } = useLoad(getSmsPrice, { of: 'sms_price.sms_item' });
  const [place, setPlace] = useState(0);

  const buy = useSubmit(async (wanted: SmsPackage, channel: SmsChannel) => {
    // Every run requests an order of its own, so a payment that fails leaves an unpaid order
    // behind.
    const order = await requestSmsPay({ item_id: wanted.item_id, channel });
    const result = await unlessLeft(pay[channel](order, wanted));
    if (result === 'success') return goBack();
    // An in-app purchase that didn't succeed ends without a word; the message below is for the
    // other channels.
    if (channel === 'iap') return;
    await tell('未知状态', { message: '支付遇到问题。如果您已确认支付，请联系客服。' });
  });

  return (
    <Page>
      <Loaded {...load} error={error && new ApiError(0, '获取价格表失败,请重新获取')}>
        {({ sms_price: { sms_item: packages = [] } = {} }) => {
          // The first package is chosen from the start. In an empty list there is nothing at that
          // place, and the note and the payment rows stay away.
          const wanted = packages[place];
          return (
            <Scroll>
              <Rows>
                {packages.map((one, at) => (
                  <OptionRow
                    key={one.item_id}
                    name={`${one.count}条`}
                    note={eachOf(one)}
                    chosen={at === place}
                    onPress={() => setPlace(at)}
                  />
                ))}
              </Rows>
              {wanted && <FormNote>{`${wanted.count}条`}</FormNote>}
              {wanted && (
                <Rows>
                  {CHANNELS.map(({ id, name, icon: Icon }) => (
                    <Row key={id} left={Icon && <Icon {...icon.row} />}>
                      <Text style={[text.row, styles.name]}>{name}</Text>
                      <Text style={styles.price}>{priceOf(wanted)}</Text>
                      <Text style={text.small}>{LocalizedString('元')}</Text>
                      <View style={styles.button}>
                        <ActionChip title="购买" onPress={() => buy(wanted, id)} />
                      </View>
                    </Row>
                  ))}
                </Rows>
              )}
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  name: { flex: 1 },
  price: { ...text.dayFigure, color: color.blue },
  button: { marginLeft: space.card },
});
