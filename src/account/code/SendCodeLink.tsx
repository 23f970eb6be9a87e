import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  title: string;
  /** Until another code can be sent. */
  seconds: number;
  /** What follows the seconds. */
  waiting: string;
  onPress: () => void;
}

/** Asks for a code by SMS, and counts down to the next one. */
export const SendCodeLink = ({ title, seconds, waiting, onPress }: Props) =>
  seconds ? (
    <Text style={[text.body, styles.waiting]}>
      {seconds}
      {waiting}
    </Text>
  ) : (
    <CustomButton hitSlop={12} hideShadowView onPress={onPress}>
      <Text style={styles.send}>{title}</Text>
    </CustomButton>
  );

const styles = StyleSheet.create({
  send: { ...text.bodyName, color: color.blue },
  waiting: { color: color.mute },
});
