import type { PropsWithChildren } from 'react';
import { StyleSheet } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';

/** Between the cards of a form: names the next one, or explains something. */
export const FormNote = ({ children }: PropsWithChildren) => (
  <Text style={styles.note}>
    {typeof children === 'string' ? LocalizedString(children) : children}
  </Text>
);

const styles = StyleSheet.create({
  note: { ...text.small, paddingHorizontal: space.text, paddingVertical: 8 },
});
