/*
 * Draws a headset in a blue disc and, beside it, a bubble with the given words; it keeps no state.
 */
import Headset from 'lucide-react-native/icons/headset';
import { StyleSheet, View } from 'react-native';
import { color, icon, radius, space, text } from '../../app/look';
import { Text } from '../../app/Text';

/** The service agent, with a speech bubble. */
export const AgentSays = ({ text: words }: { text: string }) => (
  <View style={styles.row}>
    <View style={styles.agent}>
      <Headset {...icon.header} color={color.card} />
    </View>
    <View style={styles.bubble}>
      <Text style={text.body}>{words}</Text>
    </View>
  </View>
);

/**
 * A radius of 20 on a 40 by 40 box makes the disc. The bubble takes the remaining width, so long
 * words wrap, and its corner next to the agent has a radius of its own that overrides the general
 * one.
 */
const styles = StyleSheet.create({
  row: { marginHorizontal: space.inside, marginBottom: 20, gap: 12, flexDirection: 'row' },
  agent: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.blue,
  },
  bubble: {
    flex: 1,
    padding: 12,
    borderRadius: radius.sheet,
    borderTopLeftRadius: radius.picture,
    backgroundColor: color.card,
  },
});
