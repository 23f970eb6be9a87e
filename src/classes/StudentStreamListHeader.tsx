import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../app/CustomButton';
import { color, text } from '../app/look';
import { Text } from '../app/Text';
import { MonthHeader } from '../common/list/MonthHeader';

interface Props {
  /** "2026-08" */
  title: string;
  /** What the month comes to. */
  subTitle?: string;
  /** Opens the analysis of the month. */
  onPress?: () => void;
}

/** Over a month of classes that were closed, of students who joined, left or paused. */
export const StudentStreamListHeader = ({ title, subTitle, onPress }: Props) => (
  <MonthHeader title={title}>
    <View style={styles.right}>
      {!!subTitle && <Text style={styles.sum}>{subTitle}</Text>}
      {onPress && (
        <CustomButton hitSlop={12} onPress={onPress}>
          <Text style={styles.link}>月度分析</Text>
        </CustomButton>
      )}
    </View>
  </MonthHeader>
);

const styles = StyleSheet.create({
  right: { flexShrink: 1, gap: 12, flexDirection: 'row', alignItems: 'center' },
  sum: { ...text.small, flexShrink: 1, textAlign: 'right' },
  link: { ...text.state, color: color.blue },
});
