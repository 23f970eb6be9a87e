import CircleMinus from 'lucide-react-native/icons/circle-minus';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, icon } from '../../app/look';

interface Props {
  /** Read out by a screen reader: "删除" and what. */
  label: string;
  onPress: () => void;
}

/** Takes a row out of its list; `left` of the row. */
export const RemoveButton = (press: Props) => (
  <View style={styles.place}>
    <IconButton icon={CircleMinus} look={{ ...icon.small, color: color.red }} {...press} />
  </View>
);

/** The icon alone takes up room, not all that a finger may touch. */
const styles = StyleSheet.create({ place: { marginHorizontal: -12 } });
