/*
 * Lays out one good in two levels: title, specs and an extra on top, the number fields side by
 * side below, and a line under both. It holds no values; the fields passed as children carry their
 * own.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { SideBySide } from '../../common/controls/SideBySide';

interface Props {
  title?: string;
  /** After the title; it stays when that is long. */
  specs?: string;
  /**
   * Takes the width that title and specs leave, and sits at its right end.
   */
  right?: ReactNode;
  /** One or two `GoodsField`s. */
  children: ReactNode;
}

/** Goods in `Rows`, with what is typed of them. */
export const GoodsLine = ({ title, specs, right, children }: Props) => (
  <View style={styles.line}>
    <View style={styles.top}>
      <Text style={[text.name, styles.title]} numberOfLines={1}>
        {title}
      </Text>
      {!!specs && <Text style={text.name}>{`  (${specs})`}</Text>}
      <View style={styles.right}>{right}</View>
    </View>
    <SideBySide>{children}</SideBySide>
    <View style={styles.under} />
  </View>
);

/**
 * Just the title may shrink, so a long one is cut before the specs are. The insets of the line
 * follow the spread, which makes them win over its own.
 */
const styles = StyleSheet.create({
  line: { paddingHorizontal: space.inside, paddingTop: 14, paddingBottom: 10, gap: 6 },
  top: { height: 24, flexDirection: 'row', alignItems: 'center' },
  title: { flexShrink: 1 },
  right: { flexGrow: 1, paddingLeft: 12, alignItems: 'flex-end' },
  under: { ...layout.underRow, left: space.inside, right: space.inside },
});
