/*
 * Drops a panel of order types and answers with the one chosen. The choice is a draft in local
 * state that begins with the type in force. It reaches the caller only through close, so a reset
 * by itself clears the mark and leaves the list behind the panel as it was.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { localizedNames } from '../../app/LocalizationUtils';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Choices } from '../../common/controls/Choices';
import { DropPanel } from '../../common/sheet/DropPanel';
import { SheetChoice } from '../../common/sheet/SheetChoice';
import type { OrderType } from '../StudentOrderApi/lists';

/**
 * The answer is an object even when no type is chosen, so a caller can tell a confirmed empty
 * choice from no answer at all.
 */
interface Props extends Closable<{ order_type?: OrderType }> {
  /** Where it drops from. */
  top: number;
  order_type?: OrderType;
}

/**
 * The ids go out as order_type, so as const is needed to keep them literal.
 */
const TYPES = [
  { id: 'buy_card', name: '报课' },
  { id: 'move_out', name: '转课' },
  { id: 'student_wallet', name: '电子钱包' },
  { id: 'court_order', name: '订场' },
] as const;

/** Narrows orders to those of one kind. */
export function StudentOrderFilterModal({ top, close, ...given }: Props) {
  // Undefined means all types. A second press on the chosen type brings that back, just as the
  // reset does.
  const [order_type, setType] = useState(given.order_type);
  return (
    <DropPanel top={top}>
      <View style={styles.section}>
        <Text style={text.name}>按类型</Text>
        <Choices
          options={localizedNames(TYPES)}
          chosen={order_type}
          onPress={(type) => setType(type === order_type ? undefined : type)}
        />
      </View>
      <View style={styles.buttons}>
        <SheetChoice
          second={{ title: '重置', onPress: () => setType(undefined) }}
          first={{ title: '确定', onPress: () => close({ order_type }) }}
        />
      </View>
    </DropPanel>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12, paddingHorizontal: space.inside, paddingTop: 20, paddingBottom: 8 },
  buttons: { paddingBottom: 20 },
});
