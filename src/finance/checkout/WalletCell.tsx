/*
 * Switches payment from the wallet on and off and takes its sum. A single value tells both:
 * `typed` is undefined while the wallet is off, and any text, even an empty one, means on, with
 * the field open. The parent holds it, and the switch, the row and the field send the next value
 * up through `onChange`.
 */
import Wallet from 'lucide-react-native/icons/wallet';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { qxNumberRegex, unlessAbove } from '../../common/CommonUtils/numberInput';
import { CommonSwitch } from '../../common/controls/CommonSwitch';
import { Rows } from '../../common/controls/Rows';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { WayCell } from './WayCell';

interface Props {
  /** In fen, as is the most that the order can take. */
  balance: number;
  /**
   * The sum filled in at first, and the limit that `unlessAbove` is given, in yuan, along with the
   * text from before the change.
   */
  most: number;
  /** The yuan that it pays; nothing while it isn't used. */
  typed?: string;
  onChange: (typed?: string) => void;
}

/** Takes a part from the student's wallet, or all of it. */
export function WalletCell({ balance, most, typed, onChange }: Props) {
  const isOn = typed !== undefined;
  function toggle() {
    // An empty wallet can't be switched on: `onChange` isn't called, so `typed` stays undefined
    // and the switch off.
    if (!balance) return toast('电子钱包暂无余额');
    // Switching on offers the most at once: 12550 fen fill the field with "125.5". Switching off
    // forgets what was typed.
    onChange(isOn ? undefined : `${most / 100}`);
  }
  return (
    <Rows>
      <WayCell
        icon={Wallet}
        title="使用电子钱包"
        note={balance ? `余额${yuanOf(balance)}元` : '暂无余额'}
        right={<CommonSwitch isOn={isOn} onValueChange={toggle} label="使用电子钱包" />}
        onPress={toggle}
      >
        {isOn && (
          <View style={styles.amount}>
            <Text style={text.dayFigure}>¥</Text>
            <TextInput
              style={[text.dayFigure, styles.input]}
              value={typed}
              onChangeText={(next) =>
                onChange(unlessAbove(qxNumberRegex(next, 2), most / 100, typed))
              }
              accessibilityLabel="电子钱包支付金额"
              placeholder="请输入金额"
              placeholderTextColor={color.hint}
              keyboardType="decimal-pad"
              returnKeyType="done"
            />
          </View>
        )}
      </WayCell>
    </Rows>
  );
}

/**
 * `minWidth: 0` lets the field shrink with its row instead of insisting on a width of its own.
 */
const styles = StyleSheet.create({
  amount: { height: 44, gap: 6, flexDirection: 'row', alignItems: 'center' },
  input: { flex: 1, minWidth: 0, height: 44 },
});
