/*
 * Draws one centred line of small text where a picker has no rows to show.
 */
import { StyleSheet } from 'react-native';
import { space, text } from '../../../app/look';
import { Text } from '../../../app/Text';

/** In place of rows. */
export const Nothing = ({ text: said }: { text: string }) => (
  <Text style={styles.nothing}>{said}</Text>
);

const styles = StyleSheet.create({
  nothing: { ...text.small, padding: space.inside, textAlign: 'center' },
});
