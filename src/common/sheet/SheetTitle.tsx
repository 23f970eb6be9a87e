import X from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { IconButton } from '../../app/IconButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  title: string;
  /** Shows "清除选择" beside the title. The sheet stays open. */
  clearSelect?: () => void;
  /** Left out, there is no close icon. */
  onClose?: () => void;
}

export const SheetTitle = ({ title, clearSelect, onClose }: Props) => (
  <View style={styles.row}>
    <Text style={[text.sheetTitle, styles.title]} numberOfLines={1} role="heading">
      {title}
    </Text>
    {clearSelect && (
      <CustomButton style={styles.clear} hitSlop={8} onPress={clearSelect}>
        <Text style={text.small}>{LocalizedString('清除选择')}</Text>
      </CustomButton>
    )}
    <View style={styles.close}>
      {onClose && <IconButton icon={X} label="关闭" onPress={onClose} />}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {
    height: 60,
    paddingLeft: space.inside,
    paddingRight: 8,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  title: { flexShrink: 1 },
  clear: {
    height: 28,
    paddingHorizontal: 12,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.edge,
    borderRadius: 14,
  },
  close: { flex: 1, alignItems: 'flex-end' },
});
