/*
 * Shows either a countdown or a link that asks for a code, depending on the seconds left.
 */
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  /** Until another code can be sent. */
  seconds: number;
  onPress: () => void;
}

/**
 * Zero brings the link back. Until then it is plain text, so a press can't ask for another code.
 */
export const SendCodeLink = ({ seconds, onPress }: Props) =>
  seconds ? (
    <Text style={[text.body, styles.waiting]}>{seconds}s重新获取</Text>
  ) : (
    <CustomButton hitSlop={12} hideShadowView onPress={onPress}>
      <Text style={styles.send}>获取验证码</Text>
    </CustomButton>
  );

const styles = StyleSheet.create({
  send: { ...text.bodyName, color: color.blue },
  waiting: { color: color.mute },
});
