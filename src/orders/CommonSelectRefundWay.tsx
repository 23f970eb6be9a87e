/*
 * Lets the user pick where money goes back to and resolves to the chosen way. The hook has two
 * openers, one for the surplus of a transfer and one for refunding a payment; both turn their
 * input into options and pass them to one select function. The sheet lists the wallet and the
 * original way as rows, with the school's accounts as chips below. A choice is held as the
 * option's own object and compared by identity, so ways that read alike stay apart.
 */
import Landmark from 'lucide-react-native/icons/landmark';
import Undo2 from 'lucide-react-native/icons/undo-2';
import Wallet from 'lucide-react-native/icons/wallet';
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { CustomButton } from '../app/CustomButton';
import { color, icon, space, text } from '../app/look';
import { toast } from '../app/NativeUtils/feedback';
import { Text } from '../app/Text';
import { type Closable, useModal } from '../app/useModal';
import { OptionRow } from '../common/controls/OptionRow';
import { Rows } from '../common/controls/Rows';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { SheetButton } from '../common/sheet/SheetButton';
import type { FinanceAccount } from './OrgPaySetting';
import type { RefundMethod } from './StudentOrderApi';

/** Where the surplus of a transfer goes, as an order is sent with it. */
export type RefundWayChoice = { refund_channel: string } | { student_wallet_id: number };

/**
 * Way is what the caller gets back; the sheet never looks inside it.
 */
interface Option<Way> {
  title: string;
  /**
   * Decides where an option is drawn: accounts become chips, the other two rows with an icon from
   * ICONS.
   */
  type: 'student_wallet' | 'origin_way' | 'self_account';
  icon_url?: string;
  way: Way;
}
interface Props<Way> extends Closable<Way> {
  options: Option<Way>[];
  /** Over the school's own accounts. */
  own: string;
  /**
   * Must be the very object used as an option's way. An equal copy would mark nothing, yet could
   * still be confirmed.
   */
  chosen?: Way;
}

/**
 * Accounts have no entry, as they are drawn by Account with their own picture.
 */
const ICONS = { student_wallet: Wallet, origin_way: Undo2 };

function CommonSelectRefundWay<Way>({ options, own, close, ...given }: Props<Way>) {
  // The given choice is just the starting value; taps change the state here, and nothing reaches
  // the caller until the button closes the sheet. The setters below wrap the way in a function
  // because React would call a bare function value as an updater.
  const [chosen, setChosen] = useState(given.chosen);
  // Drawn as a list of its own. Both lists use the title as key, so an account may share its title
  // with a row above without a clash.
  const accounts = options.filter(({ type }) => type === 'self_account');
  return (
    <CommonBottomSheet title="选择退款方式">
      <ScrollView style={styles.ways} showsVerticalScrollIndicator={false}>
        <Rows bare>
          {options.map(({ type, title, way }) => {
            // Besides skipping the accounts, this narrows the type, so that ICONS can be indexed
            // with what remains.
            if (type === 'self_account') return null;
            const Icon = ICONS[type];
            const isChosen = way === chosen;
            return (
              <OptionRow
                key={title}
                left={<Icon {...icon.row} color={isChosen ? color.blue : color.ink} />}
                name={title}
                chosen={isChosen}
                onPress={() => setChosen(() => way)}
              />
            );
          })}
        </Rows>
        {accounts.length > 0 && (
          <>
            <Text style={styles.own}>{own}</Text>
            <View style={styles.accounts}>
              {accounts.map(({ title, icon_url, way }) => (
                <Account
                  key={title}
                  name={title}
                  icon_url={icon_url}
                  chosen={way === chosen}
                  onPress={() => setChosen(() => way)}
                />
              ))}
            </View>
          </>
        )}
      </ScrollView>
      <SheetButton onPress={() => (chosen ? close(chosen) : toast('请选择退款方式'))} />
    </CommonBottomSheet>
  );
}

/**
 * Name and icon_url follow FinanceAccount, so a change of their types there carries over to the
 * chips.
 */
interface AccountProps extends Pick<FinanceAccount, 'name' | 'icon_url'> {
  chosen: boolean;
  onPress: () => void;
}
/**
 * One account, half the width of the sheet. A missing or empty icon_url falls back to the Landmark
 * icon, which turns blue when chosen; a picture keeps its colours, so background and name show the
 * choice.
 */
const Account = ({ name, icon_url, chosen, onPress }: AccountProps) => (
  <View style={styles.place}>
    <CustomButton
      style={[styles.account, chosen && styles.chosen]}
      role="option"
      aria-selected={chosen}
      onPress={onPress}
    >
      {icon_url ? (
        <Image style={styles.icon} source={{ uri: icon_url, cache: 'force-cache' }} />
      ) : (
        <Landmark {...icon.row} color={chosen ? color.blue : color.ink} />
      )}
      <Text style={[text.body, styles.name, chosen && styles.chosenName]} numberOfLines={1}>
        {name}
      </Text>
    </CustomButton>
  </View>
);

/** Asks where money is to go back. */
export function useSelectRefundWay() {
  const openModal = useModal();
  // Shared by both openers. With no options it shows a message and resolves to undefined without
  // opening a sheet; callers have to handle undefined in any case. The cast brings back the Way of
  // the options, which is lost on the way through openModal.
  async function select<Way>(options: Option<Way>[], own: string, chosen?: Way) {
    if (!options.length) return void toast('暂无任何退款方式,请联系客服');
    const props = { options, own, chosen };
    return (await openModal(CommonSelectRefundWay, props)) as Way | undefined;
  }
  // For a payment the kind is tested in order: a student_wallet_id makes it the wallet, otherwise
  // an origin_way makes it the original way, and what has neither is an own account. So { method:
  // '微信', origin_way: 'qrcode' } becomes a row, and { method: '微信', channel: 'self_2' } a chip.
  return {
    /** The surplus of a transfer. Without its id, there is no wallet. */
    openMoveOutModal(accounts: Pick<FinanceAccount, 'name' | 'icon_url'>[], wallet_id = 0) {
      // The ways are built anew at each call, so an earlier choice could not be recognised by
      // identity, and none is passed on: the sheet opens with nothing chosen.
      const options: Option<RefundWayChoice>[] = accounts.map(({ name, icon_url }) => ({
        title: name,
        type: 'self_account',
        icon_url,
        way: { refund_channel: name },
      }));
      // The default id 0 is falsy and adds no wallet. With an id the sheet opens even if there are
      // no accounts, as one option is left.
      if (wallet_id) {
        options.unshift({
          title: '退至学员电子钱包',
          type: 'student_wallet',
          way: { student_wallet_id: wallet_id },
        });
      }
      return select(options, '退款至自有账户');
    },
    /** A payment, or a part of it, by one of its ways back. */
    openRefundMethodModal: (methods: RefundMethod[], chosen?: RefundMethod) =>
      select(
        methods.map((way) => ({
          title: way.method,
          type: way.student_wallet_id
            ? 'student_wallet'
            : way.origin_way
              ? 'origin_way'
              : 'self_account',
          way,
        })),
        '从自有账户退款',
        chosen,
      ),
  };
}

/**
 * Each chip has 4 of padding around it, and the margin of the group is smaller by the same 4, so
 * the outer edges line up with space.inside.
 */
const styles = StyleSheet.create({
  ways: { flexGrow: 0 },
  own: { ...text.small, paddingTop: 16, paddingHorizontal: space.inside, paddingBottom: 10 },
  accounts: { marginHorizontal: space.inside - 4, flexDirection: 'row', flexWrap: 'wrap' },
  place: { width: '50%', padding: 4 },
  account: {
    height: 44,
    paddingHorizontal: 14,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 22,
    backgroundColor: color.bg,
  },
  icon: { width: 22, height: 22 },
  chosen: { backgroundColor: color.blueChosen },
  name: { flexShrink: 1 },
  chosenName: { ...text.bodyName, color: color.blue },
});
