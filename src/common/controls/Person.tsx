import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { Avatar } from './Avatar';

interface Props {
  of: { name?: string; avatar_uri?: string | null };
  size?: 24 | 30;
  look?: StyleProp<TextStyle>;
}

/** Somebody in a line of facts or a field: a small picture with the name. */
export const Person = ({ of: { name, avatar_uri }, size = 24, look = text.row }: Props) => (
  <View style={styles.person}>
    <Avatar size={size} uri={avatar_uri} />
    <Text style={[look, styles.name]} numberOfLines={1}>
      {name}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  person: { flexShrink: 1, gap: 8, flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1 },
});
