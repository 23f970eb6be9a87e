/*
 * Draws one payer as an avatar, a name cut to one line and the state of payment in its colour.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { payerState, type ReceiptOrderPayer } from '../ReceiptOrder';

/**
 * The keys are the very words that payerState returns, since the state is both looked up here and
 * shown as text; a new state needs its ink here too.
 */
const INKS = { 已付: color.green, 支付中: color.amber, 待付: color.mute };

/** Whose parents are to pay, and how far they are. */
export function PayerRow({ item }: { item: ReceiptOrderPayer }) {
  const { student } = item;
  const state = payerState(item);
  return (
    <View style={styles.row}>
      <Avatar size={40} uri={student.avatar_uri} />
      <Text style={styles.name} numberOfLines={1}>
        {student.name}
      </Text>
      <Text style={[text.state, { color: INKS[state] }]}>{state}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  name: { ...text.name, flex: 1 },
});
