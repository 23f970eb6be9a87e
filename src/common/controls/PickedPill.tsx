import { StyleSheet, useWindowDimensions } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, NARROW, text } from '../../app/look';
import { Text } from '../../app/Text';
import { DownMark } from './DownMark';

interface Props {
  /** What is chosen. */
  name?: string;
  /** Said in grey while nothing is chosen. Such a pill needs no mark. */
  placeholder?: string;
  onPress: () => void;
}

/** On grey, what a list or an analysis is about, and the way to something else. */
export function PickedPill({ name, placeholder, onPress }: Props) {
  const isNarrow = useWindowDimensions().width < NARROW;
  return (
    <CustomButton style={[styles.pill, isNarrow && styles.tight]} hitSlop={7} onPress={onPress}>
      <Text
        style={[text.body, !name && styles.placeholder]}
        numberOfLines={1}
        ellipsizeMode="middle"
      >
        {name || LocalizedString(placeholder)}
      </Text>
      {!placeholder && <DownMark />}
    </CustomButton>
  );
}

const styles = StyleSheet.create({
  pill: {
    height: 30,
    flexShrink: 1,
    paddingHorizontal: 12,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 15,
    backgroundColor: color.card,
  },
  placeholder: { color: color.ink2 },
  tight: { paddingHorizontal: 8, gap: 4 },
});
