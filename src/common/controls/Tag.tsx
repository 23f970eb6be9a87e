import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, radius, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  title?: string;
  /** In place of a title: a name that somebody gave. */
  name?: string;
  tone: 'orange' | 'red' | 'blue' | 'green' | 'grey' | 'purple';
  /** On a tint, where its own would be lost. */
  white?: boolean;
}

/** The state of something, in a word or two. */
export const Tag = ({ title, name, tone, white }: Props) => (
  <View style={[styles.tag, grounds[tone], white && styles.white]}>
    <Text style={[text.tag, inks[tone]]} numberOfLines={1}>
      {name || LocalizedString(title)}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  tag: {
    maxWidth: '100%',
    height: 20,
    paddingHorizontal: 6,
    borderRadius: radius.picture,
    justifyContent: 'center',
  },
  white: { backgroundColor: color.card },
});
const grounds = StyleSheet.create({
  orange: { backgroundColor: color.leaveTint },
  red: { backgroundColor: color.absentTint },
  blue: { backgroundColor: color.blueTint },
  green: { backgroundColor: color.fineTint },
  grey: { backgroundColor: color.bg },
  purple: { backgroundColor: color.purpleTint },
});
const inks = StyleSheet.create({
  orange: { color: color.leave },
  red: { color: color.absent },
  blue: { color: color.blue },
  green: { color: color.fine },
  grey: { color: color.ink2 },
  purple: { color: color.purple },
});
