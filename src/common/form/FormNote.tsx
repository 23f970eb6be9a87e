import type { PropsWithChildren } from 'react';
import { StyleSheet } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props extends PropsWithChildren {
  /** It names a part of the form, as a title does. */
  heavy?: boolean;
  /** All of it answers, not only the words that say so. */
  onPress?: () => void;
}

/** Between the cards of a form: names the next one, or explains something. */
export const FormNote = ({ heavy, onPress, children }: Props) => (
  <Text style={[styles.note, heavy && text.name]} {...(onPress && { role: 'link', onPress })}>
    {typeof children === 'string' ? LocalizedString(children) : children}
  </Text>
);

const styles = StyleSheet.create({
  note: { ...text.small, paddingHorizontal: space.text, paddingVertical: 8 },
});
