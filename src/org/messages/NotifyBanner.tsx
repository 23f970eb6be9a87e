/*
 * A strip that tells the user that notifications are off. A tap first explains what is needed and
 * goes to the system's settings only after a yes.
 */
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, layout, space, text } from '../../app/look';
import { OpenSettingsURLString } from '../../app/NativeUtils/device';
import { Text } from '../../app/Text';
import { ask } from '../../common/ask';
import { Arrow } from '../../common/controls/Arrow';

/**
 * Any falsy answer to the question leaves the user on the page. The settings are opened without
 * waiting for a result, so nothing here learns whether the switch was changed.
 */
async function solve() {
  if (await ask('需要打开消息通知的开关', { yes: '去设置' })) OpenSettingsURLString();
}

/** The phone may not notify the user, who could miss a message. */
export const NotifyBanner = () => (
  <CustomButton style={[layout.column, styles.banner]} onPress={solve}>
    <Text style={[text.small, styles.text]}>
      系统检测到你当前未打开消息通知，无法实时接收工作通知。点击查看解决方案
    </Text>
    <Arrow color={color.leave} />
  </CustomButton>
);

const styles = StyleSheet.create({
  banner: {
    marginBottom: space.card,
    paddingHorizontal: space.text,
    paddingVertical: 12,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.leaveTint,
  },
  text: { flex: 1, color: color.leave },
});
