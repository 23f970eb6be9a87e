import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { text } from '../app/look';
import { Text } from '../app/Text';
import { Row } from '../common/controls/Row';
import { Stepper } from '../common/controls/Stepper';

interface Props {
  sundry: { title: string; sundry_specs?: string; unit?: string };
  /** How many come or go now; nothing to show as long as it is left out. */
  count?: number;
  onChange: (count: number) => void;
  onType: () => void;
  /** Under the count: how many there are. */
  children?: ReactNode;
}

/** Goods of an order, of which some are handed out or brought back. */
export const CountedSundryRow = ({ sundry, count, onChange, onType, children }: Props) => (
  <Row height={80}>
    <View style={styles.texts}>
      <Text style={text.name} numberOfLines={2}>
        {sundry.title}
        {!!sundry.sundry_specs && `（${sundry.sundry_specs}）`}
      </Text>
      {!!sundry.unit && <Text style={text.small}>单位：{sundry.unit}</Text>}
    </View>
    <View style={styles.right}>
      <Stepper
        name={sundry.title}
        count={count}
        onPlus={() => onChange((count ?? 0) + 1)}
        onMinus={() => onChange((count ?? 0) - 1)}
        onCount={onType}
      />
      {children}
    </View>
  </Row>
);

const styles = StyleSheet.create({
  texts: { flex: 1, paddingVertical: 12 },
  right: { gap: 6, alignItems: 'flex-end' },
});
