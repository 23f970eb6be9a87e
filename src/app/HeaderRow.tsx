import { type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';

export interface HeaderRowProps {
  left: ReactNode;
  right: ReactNode;
  /** What stands between them is in the middle of the screen for as long as there is room for it. */
  centred: boolean;
  children: ReactNode;
}

const widthOf = ({ nativeEvent }: LayoutChangeEvent) => nativeEvent.layout.width;

/** A header's title between its buttons. Beside the narrower side, an empty place makes up for it. */
export function HeaderRow({ left, right, centred, children }: HeaderRowProps) {
  const [leftWidth, setLeft] = useState(0);
  const [rightWidth, setRight] = useState(0);
  const fill = (flexBasis: number) =>
    centred && <View style={[styles.empty, { flexBasis: Math.max(0, flexBasis) }]} />;
  return (
    <View style={styles.row}>
      <View style={styles.side} onLayout={(event) => setLeft(widthOf(event))}>
        {left}
      </View>
      {fill(rightWidth - leftWidth)}
      {children}
      {fill(leftWidth - rightWidth)}
      <View style={styles.side} onLayout={(event) => setRight(widthOf(event))}>
        {right}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 44, paddingHorizontal: 8, flexDirection: 'row', alignItems: 'center' },
  side: { flexDirection: 'row', alignItems: 'center' },
  empty: { flexGrow: 1, flexShrink: 1000, pointerEvents: 'none' }, // gives way before the title does
});
