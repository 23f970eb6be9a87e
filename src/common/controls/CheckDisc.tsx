import Check from 'lucide-react-native/icons/check';
import { StyleSheet, View } from 'react-native';
import { color } from '../../app/look';

interface Props {
  on: boolean;
  ground?: string;
}

/** The round check of a list that several are chosen from, of an agreement, and of a sign. */
export const CheckDisc = ({ on, ground = color.blue }: Props) => (
  <View style={[styles.disc, on && { borderWidth: 0, backgroundColor: ground }]}>
    {on && <Check size={13} strokeWidth={3.5} color={color.card} />}
  </View>
);

const styles = StyleSheet.create({
  disc: {
    width: 18,
    height: 18,
    margin: 1,
    borderRadius: 9,
    borderWidth: 1,
    borderColor: color.arrow,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
