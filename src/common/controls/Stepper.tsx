import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  /** What is counted, for a screen reader. */
  name: string;
  /** Left out as long as there is nothing to count: then it can only grow. */
  count?: number;
  onPlus: (event: GestureResponderEvent) => void;
  /** Left out, it can't shrink any more. */
  onMinus?: () => void;
  /** The count itself was pressed: it is to be typed. */
  onCount?: () => void;
}

/** A count that grows and shrinks by one. */
export const Stepper = ({ name, count, onPlus, onMinus, onCount }: Props) => (
  <View style={styles.row}>
    {count !== undefined && (
      <>
        {onMinus && (
          <CustomButton
            style={styles.disc}
            hitSlop={8}
            accessibilityLabel={`减少${name}`}
            onPress={onMinus}
          >
            <Minus {...sign} color={color.ink} />
          </CustomButton>
        )}
        <Text style={styles.count} {...(onCount && { role: 'button', onPress: onCount })}>
          {count}
        </Text>
      </>
    )}
    <CustomButton
      style={[styles.disc, styles.plus]}
      hitSlop={8}
      accessibilityLabel={`增加${name}`}
      onPress={onPlus}
    >
      <Plus {...sign} color={color.blue} />
    </CustomButton>
  </View>
);

const sign = { size: 16, strokeWidth: 2.2 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  disc: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
  plus: { backgroundColor: color.blueTint },
  count: { ...text.dayFigure, minWidth: 40, lineHeight: 28, textAlign: 'center' },
});
