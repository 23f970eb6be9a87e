import X from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { ActionChip } from '../controls/ActionChip';

interface Props {
  /** It may be a question of several lines. */
  title: string;
  /** Shows "清除选择" beside the title. The sheet stays open. */
  clearSelect?: () => void;
  /** Left out, there is no close icon. */
  onClose?: () => void;
}

export const SheetTitle = ({ title, clearSelect, onClose }: Props) => (
  <View style={styles.row}>
    <Text style={[text.sheetTitle, styles.title]} role="heading">
      {LocalizedString(title)}
    </Text>
    {clearSelect && <ActionChip quiet title="清除选择" onPress={clearSelect} />}
    <View style={styles.close}>
      {onClose && <IconButton icon={X} label="关闭" onPress={onClose} />}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 60,
    paddingLeft: space.inside,
    paddingRight: 8,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  title: { flexShrink: 1, marginVertical: 16 },
  close: { flex: 1, alignItems: 'flex-end' },
});
