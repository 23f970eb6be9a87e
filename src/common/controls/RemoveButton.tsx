import CircleMinus from 'lucide-react-native/icons/circle-minus';
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon } from '../../app/look';
import { Fixed } from '../load/Fixed';

interface Props {
  /** Read out by a screen reader: "删除" and what. */
  label: string;
  /** Left out where the whole row is the button. */
  onPress?: () => void;
}

const look = { ...icon.row, color: color.red };

/** Takes a row out of its list. It stands `left` of the row, or last where a face or a file is there. */
export function RemoveButton({ label, onPress }: Props) {
  if (use(Fixed)) return null;
  return onPress ? (
    <View style={styles.place}>
      <IconButton icon={CircleMinus} look={look} label={label} onPress={onPress} />
    </View>
  ) : (
    <CircleMinus {...look} aria-label={LocalizedString(label)} />
  );
}

/** The icon alone takes up room, not all that a finger may touch. */
const styles = StyleSheet.create({ place: { marginHorizontal: -11 } });
