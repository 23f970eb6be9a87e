/*
 * Shows which ways of collecting money are open to the school, or an invitation to apply when it
 * has no cashier account. A single request supplies the account, and one flag on it chooses
 * between the two views. The list itself is fixed: the account doesn't add or remove ways, it just
 * decides which of them look open.
 */
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Landmark from 'lucide-react-native/icons/landmark';
import { StyleSheet, View } from 'react-native';
import { color, icon, space, text } from '../../app/look';
import { openWechatService } from '../../app/NativeUtils/device';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';
import { Button } from '../../common/controls/Button';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { type CashierAccount, getWorkbenchTovrelAccount } from '../../org/OrgApi/cashier';

/**
 * Ties each way to the account flag that opens it. Several ways can share a flag: with
 * merchant_open alone set, the first three look open and the last three are dimmed. The titles
 * serve as React keys, so they must differ.
 */
const WAYS: { title: string; note: string; opened: keyof CashierAccount }[] = [
  {
    title: '扫码收款',
    note: '机构扫家长出示的微信/支付宝二维码收款',
    opened: 'merchant_open',
  },
  {
    title: '二维码收款',
    note: '生成二维码，家长用微信或支付宝扫码付款',
    opened: 'merchant_open',
  },
  {
    title: '统一收款码',
    note: '生成固定二维码，放置在前台，支持微信/支付宝扫码付款',
    opened: 'merchant_open',
  },
  {
    title: '远程微信收款',
    note: '分享页面给微信好友，好友点击即可支付',
    opened: 'wechat_pay_open',
  },
  { title: '在线购课', note: '用户直接在小程序自主选课购买', opened: 'org_store_pay' },
  { title: 'POS机收款', note: '支持对信用卡、储蓄卡的刷卡支付', opened: 'pos_pay' },
];

/** What the cashier collects for the school, or the way to it. */
export default function WorkbenchTovrelAccount() {
  // The view is chosen from this reply on each render, so a newly opened account shows up once the
  // data is loaded again.
  const load = useLoad(getWorkbenchTovrelAccount);
  return (
    <Page>
      <Loaded {...load}>
        {(account) => (
          <Scroll>
            {account.tovrel_account_opened ? <Ways account={account} /> : <Invitation />}
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * A way that isn't open stays in the list with a faint mark. The icon and its colour are the same
 * in both states, so the label is what tells a screen reader which one it is.
 */
const Ways = ({ account }: { account: CashierAccount }) => (
  <>
    <View style={styles.head}>
      <Text style={text.title}>Tovrel收银已开通</Text>
      <Text style={text.small}>支持如下收款方式</Text>
    </View>
    <Rows>
      {WAYS.map(({ title, note, opened }) => (
        <Row
          key={title}
          height={72}
          left={
            <View style={!account[opened] && styles.shut}>
              <CircleCheck
                {...icon.row}
                color={color.blue}
                aria-label={account[opened] ? '已开通' : '未开通'}
              />
            </View>
          }
        >
          <View style={styles.texts}>
            <Text style={text.name}>{title}</Text>
            <Text style={text.small}>{note}</Text>
          </View>
        </Row>
      ))}
    </Rows>
  </>
);

/**
 * Takes the place of the whole list, so a school without an account sees none of the ways. The
 * handler is wrapped so that the press event isn't passed on as an argument.
 */
const Invitation = () => (
  <Picture icon={Landmark}>
    <Text style={[text.name, styles.line]}>使用Tovrel收银，收款更快捷</Text>
    <Text style={styles.offer}>费率低至0.38%，自动提现到银行卡，并可实时计算机构收支。</Text>
    <Button title="联系客服开通" kind="secondary" onPress={() => openWechatService()} />
  </Picture>
);

/**
 * The shut style fades the mark alone, leaving title and note at full strength.
 */
const styles = StyleSheet.create({
  head: { paddingHorizontal: space.text, paddingTop: 8, paddingBottom: 16, gap: 4 },
  texts: { flex: 1, paddingVertical: 12 },
  shut: { opacity: 0.2 },
  line: { marginTop: 8 },
  offer: { ...text.small, width: 238, marginTop: 8, marginBottom: 24, textAlign: 'center' },
});
