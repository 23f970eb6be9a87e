import { StyleSheet, View } from 'react-native';
import { fontMediumBold } from '../../app/look';
import { Text } from '../../app/Text';

/** A small state label in one colour, on a tint of it. */
export const Tag = ({ text, ink }: { text: string; ink: string }) => (
  <View style={[styles.tag, { backgroundColor: `${ink}26` }]}>
    <Text style={[styles.text, { color: ink }]}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  tag: { height: 20, paddingHorizontal: 6, borderRadius: 4, justifyContent: 'center' },
  text: { fontSize: 12, lineHeight: 16, ...fontMediumBold() },
});
