import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

/** A small thing to do, beside what it is done to. */
export const ActionChip = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <CustomButton style={styles.chip} hitSlop={8} onPress={onPress}>
    <Text style={styles.title}>{title}</Text>
  </CustomButton>
);

const styles = StyleSheet.create({
  chip: {
    height: 28,
    paddingHorizontal: 12,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: color.blue,
    justifyContent: 'center',
  },
  title: { ...text.state, color: color.blue },
});
