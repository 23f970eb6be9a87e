import UserRound from 'lucide-react-native/icons/user-round';
import { StyleSheet, View } from 'react-native';
import { color, fontMediumBold } from '../../app/look';
import { Text } from '../../app/Text';

/** A person's round picture: the name's first letter, or a figure for nobody yet. */
export function Avatar({ name, size }: { name?: string; size: number }) {
  const round = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View style={[styles.disc, round, !name && styles.nobody]}>
      {name ? (
        <Text style={[styles.initial, { fontSize: size * 0.6 }]}>{name[0]}</Text>
      ) : (
        <UserRound size={size * 0.6} color={color.card} fill={color.card} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: color.blue },
  nobody: { backgroundColor: '#E3E8EF' },
  initial: { color: color.card, ...fontMediumBold() },
});
