import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../app/CustomButton';
import { color, text } from '../app/look';
import { Text } from '../app/Text';

interface Props {
  /** 0 is Monday. */
  chosen: number[];
  onPress: (day: number) => void;
}

/** The days of the week, to choose any of them. */
export const Weekdays = ({ chosen, onPress }: Props) => (
  <View style={styles.week}>
    {[...'一二三四五六日'].map((name, day) => {
      const isChosen = chosen.includes(day);
      return (
        <CustomButton
          key={name}
          style={[styles.day, isChosen && styles.chosen]}
          hitSlop={4}
          accessibilityLabel={`星期${name}`}
          aria-selected={isChosen}
          onPress={() => onPress(day)}
        >
          <Text style={[text.tab, isChosen && styles.name]}>{name}</Text>
        </CustomButton>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  week: { flexDirection: 'row', justifyContent: 'space-between' },
  day: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
  chosen: { backgroundColor: color.blue },
  name: { ...text.tabName, color: color.card },
});
