import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { StyleSheet, View } from 'react-native';
import type { ApiError } from '../../app/api';
import { CustomButton } from '../../app/CustomButton';
import { color, radius, text } from '../../app/look';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';

interface Props {
  error?: Pick<ApiError, 'code' | 'msg'>;
  onPress: () => void;
}

/** Stands where a page's content would, had it loaded. */
export const RequestErrorView = ({ error, onPress }: Props) => (
  <View style={styles.view}>
    <Picture icon={RefreshCw}>
      <Text style={styles.message}>{messageOf(error)}</Text>
      <CustomButton style={styles.retry} onPress={onPress} accessible>
        <Text style={text.row}>重试</Text>
      </CustomButton>
    </Picture>
  </View>
);

/** With the code in parentheses, unless the message brings its own. */
function messageOf({ code = 0, msg }: Partial<ApiError> = {}) {
  const message = msg || '网络开小差了~请检查网络后重试';
  return message.includes('(') && message.includes(')') ? message : `${message}(${code})`;
}

const styles = StyleSheet.create({
  view: { flex: 1, justifyContent: 'center' },
  message: { ...text.row, marginTop: 12, textAlign: 'center', color: color.mute },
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
