import { StyleSheet } from 'react-native';
import { LANGUAGE_IS_EN } from '../app/LocalizationUtils';
import { color, text } from '../app/look';
import { Text } from '../app/Text';

/** How many there are, at the right of a row: "28名", in English only "28". */
export const Count = ({ count, unit }: { count?: number; unit: string }) =>
  count !== undefined && (
    <>
      <Text style={styles.count}>{count}</Text>
      {!LANGUAGE_IS_EN && unit}
    </>
  );

const styles = StyleSheet.create({ count: { ...text.amount, color: color.ink2 } });
