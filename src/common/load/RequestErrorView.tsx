import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { Pressable, StyleSheet } from 'react-native';
import type { ApiError } from '../../app/api';
import { color, text } from '../../app/look';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';

export function RequestErrorView({ error, onPress }: { error: ApiError; onPress: () => void }) {
  return (
    <Picture icon={RefreshCw}>
      <Text style={[text.row, styles.message]}>
        {error.msg || `网络开小差了~请检查网络后重试(${error.code})`}
      </Text>
      <Pressable style={styles.retry} onPress={onPress} accessibilityRole="button">
        <Text style={text.row}>重试</Text>
      </Pressable>
    </Picture>
  );
}

const styles = StyleSheet.create({
  message: { color: color.mute },
  retry: {
    width: 150,
    height: 48,
    marginTop: 12,
    borderRadius: 6,
    backgroundColor: color.card,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
