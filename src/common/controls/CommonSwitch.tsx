import { Platform, type StyleProp, StyleSheet, Switch, View, type ViewStyle } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color } from '../../app/look';
import { isLiquidClass } from '../CommonUtils/isLiquidClass';

interface Props {
  /** The owner holds the state, and changes it in `onValueChange`. */
  isOn?: boolean;
  disabled?: boolean;
  onValueChange: (isOn: boolean) => void;
  style?: StyleProp<ViewStyle>;
  /** Read out by a screen reader. */
  label?: string;
}

/** The system's switch on an iPhone, and one drawn after it elsewhere. */
export const CommonSwitch = ({ isOn = false, disabled, onValueChange, style, label }: Props) =>
  Platform.OS === 'ios' ? (
    <Switch
      trackColor={{ true: BLUE }}
      value={isOn}
      disabled={disabled}
      onValueChange={onValueChange}
      style={[styles.system, style, { width: isLiquidClass() ? 62 : 50 }]}
      accessibilityLabel={label}
    />
  ) : (
    <CustomButton
      style={[styles.track, isOn && (disabled ? styles.dimmed : styles.on), style]}
      disabled={disabled}
      hideShadowView
      hitSlop={7}
      onPress={() => onValueChange(!isOn)}
      role="switch"
      aria-checked={isOn}
      accessibilityLabel={label}
    >
      <View style={styles.knob} />
    </CustomButton>
  );

const BLUE = '#0d73FB';

const styles = StyleSheet.create({
  system: { alignSelf: 'auto' }, // by itself it hangs at the top of its row
  track: {
    width: 50,
    height: 30,
    padding: 2,
    borderRadius: 15,
    opacity: 1, // while disabled its colour says so
    backgroundColor: color.line,
  },
  on: { alignItems: 'flex-end', backgroundColor: BLUE },
  dimmed: { alignItems: 'flex-end', backgroundColor: `${BLUE}80` },
  knob: {
    width: 26,
    height: 26,
    borderRadius: 13,
    backgroundColor: color.card,
    boxShadow: '0 1px 3px #0003',
  },
});
