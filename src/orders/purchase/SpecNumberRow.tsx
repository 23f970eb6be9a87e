import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Row } from '../../common/controls/Row';
import { FormLabel } from '../../common/form/FormLabel';
import { NumberRow } from '../../common/form/NumberRow';
import { totastChangeSpec } from '../OrderSpecUtils/totastChangeSpec';

interface Props extends ComponentProps<typeof NumberRow> {
  isFixed: boolean;
}

/** A number of a price. One that the school has set stands as it is. */
export const SpecNumberRow = ({ isFixed, ...row }: Props) =>
  isFixed ? (
    <Row onPress={totastChangeSpec}>
      <FormLabel label={row.label} />
      <View style={styles.fixed}>
        <Text style={styles.value}>{row.value}</Text>
        <Text style={text.small}>{row.unit}</Text>
      </View>
    </Row>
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
