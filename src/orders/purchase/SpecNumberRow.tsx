/*
 * Renders one number of a price either as an input row or as text that can't be typed.
 * SpecNumberRow chooses by isFixed: a fixed number goes into FixedRow, whose press calls
 * totastChangeSpec, and otherwise the props go on to NumberRow as they came.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Row } from '../../common/controls/Row';
import { FormLabel } from '../../common/form/FormLabel';
import { NumberRow } from '../../common/form/NumberRow';
import { totastChangeSpec } from '../OrderSpecUtils/totastChangeSpec';

interface FixedProps {
  label: string;
  children: ReactNode;
}

/** What the school has set stands as it is. */
export const FixedRow = ({ label, children }: FixedProps) => (
  <Row onPress={totastChangeSpec}>
    <FormLabel label={label} />
    <View style={styles.fixed}>{children}</View>
  </Row>
);

/**
 * Takes whatever NumberRow takes, so a caller writes both forms alike. A fixed row uses only
 * label, value and unit of it, and the other props have no effect there.
 */
interface Props extends ComponentProps<typeof NumberRow> {
  isFixed: boolean;
}

/** A number of a price: typed, or as the school has set it. */
export const SpecNumberRow = ({ isFixed, ...row }: Props) =>
  isFixed ? (
    <FixedRow label={row.label}>
      <Text style={styles.value}>{row.value}</Text>
      <Text style={text.small}>{row.unit}</Text>
    </FixedRow>
  ) : (
    <NumberRow {...row} />
  );

const styles = StyleSheet.create({
  fixed: {
    flex: 1,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  value: { ...text.dayFigure, color: color.hint },
});
