/*
 * Draws a message and a retry button in the middle of the room it is given. It keeps no state: the
 * caller supplies the text and does the retrying, as Guard does by clearing its broken flag.
 */
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from './CustomButton';
import { color, radius, text as type } from './look';
import { Picture } from './Picture';
import { Text } from './Text';

interface Props {
  text: string;
  onRetry: () => void;
}

/** Stands where the content would, had it come. */
export const Failure = ({ text, onRetry }: Props) => (
  <View style={styles.view}>
    <Picture icon={RefreshCw}>
      <Text style={styles.message}>{text}</Text>
      <CustomButton style={styles.retry} onPress={onRetry} accessible>
        <Text style={type.row}>重试</Text>
      </CustomButton>
    </Picture>
  </View>
);

/**
 * The flex of the outer view takes up the free height, without which there would be nothing to
 * centre in.
 */
const styles = StyleSheet.create({
  view: { flex: 1, justifyContent: 'center' },
  message: { ...type.row, marginTop: 12, textAlign: 'center', color: color.mute },
  retry: {
    width: 150,
    height: 48,
    marginTop: 12,
    borderRadius: radius.card,
    backgroundColor: color.card,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
