import type { ReactNode, Ref } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { HAIRLINE, layout } from '../../app/look';

interface Props {
  ref?: Ref<HostInstance>;
  /** On a surface that is there already, such as a sheet. */
  bare?: boolean;
  children: ReactNode;
}

/**
 * Rows on a card, with hairlines between them. Each row draws its own hairline in the gap under
 * itself, and that of the last one is cut off: rows may come and go freely.
 */
export const Rows = ({ ref, bare, children }: Props) => (
  <View ref={ref} style={[!bare && layout.card, styles.rows]}>
    {children}
  </View>
);

const styles = StyleSheet.create({ rows: { gap: HAIRLINE, overflow: 'hidden' } });
