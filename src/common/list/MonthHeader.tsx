import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { monthTitle } from '../CommonUtils/dateTexts';
import { DownMark } from '../controls/DownMark';
import { MaybeButton } from '../controls/MaybeButton';

interface Props {
  title: string;
  /** Chooses another month. */
  onPress?: () => void;
  /** At the right: what the month comes to. */
  children?: ReactNode;
}

export const MonthHeader = ({ title, onPress, children }: Props) => (
  <View style={styles.ground}>
    <View style={[layout.column, styles.header]}>
      <MaybeButton style={[styles.label, onPress && styles.outlined]} hitSlop={8} onPress={onPress}>
        <Text style={text.bodyName}>{monthTitle(title)}</Text>
        {onPress && <DownMark />}
      </MaybeButton>
      {children}
    </View>
  </View>
);

const styles = StyleSheet.create({
  ground: { backgroundColor: color.bg },
  header: {
    height: 48,
    paddingLeft: 20,
    paddingRight: space.text,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  label: {
    height: 28,
    paddingHorizontal: 12,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
  },
  outlined: { borderWidth: 1, borderColor: color.edge, borderRadius: 14 },
});
