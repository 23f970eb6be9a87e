import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { StyleSheet } from 'react-native';
import { icon } from '../../app/look';

/** At the right of whatever opens something. Its point ends where the text above it ends. */
export const Arrow = ({ color = icon.arrow.color }: { color?: string }) => (
  <ChevronRight {...icon.arrow} color={color} style={styles.arrow} />
);

const styles = StyleSheet.create({ arrow: { marginRight: -4 } });
