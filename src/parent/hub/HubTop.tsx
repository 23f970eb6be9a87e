/*
 * Sets a title with a note under it at the top of a hub page, and gives the title the heading role
 * so that screen readers can announce it as one.
 */
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';

/** What reaches parents, and what it is for. */
export const HubTop = ({ title, note }: { title: string; note: string }) => (
  <View style={styles.top}>
    <Text style={text.ownName} role="heading">
      {title}
    </Text>
    <Text style={styles.note}>{note}</Text>
  </View>
);

const styles = StyleSheet.create({
  top: { marginTop: -8, paddingHorizontal: space.text, paddingBottom: 20, gap: 2 },
  note: { ...text.body, color: color.ink2 },
});
