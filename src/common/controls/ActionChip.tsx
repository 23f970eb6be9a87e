import { type GestureResponderEvent, StyleSheet } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { MaybeButton } from './MaybeButton';

interface Props {
  title: string;
  /** Grey, where blue would call for it. */
  quiet?: boolean;
  /** Left out where the whole row does it. */
  onPress?: (event: GestureResponderEvent) => void;
}

/** A small thing to do, beside what it is done to. */
export const ActionChip = ({ title, quiet, onPress }: Props) => (
  <MaybeButton style={[styles.chip, quiet && styles.quiet]} hitSlop={8} onPress={onPress}>
    <Text style={quiet ? text.small : styles.title}>{LocalizedString(title)}</Text>
  </MaybeButton>
);

const styles = StyleSheet.create({
  chip: {
    height: 28,
    paddingHorizontal: 12,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: color.blue,
    justifyContent: 'center',
  },
  quiet: { borderColor: color.edge },
  title: { ...text.state, color: color.blue },
});
