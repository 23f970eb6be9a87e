import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { eulaHtml, privacyHtml } from '../agreements';

interface Props {
  /** Shows an agreement, at once unless told otherwise. */
  open?: (show: () => void) => void;
}

/** What the user agrees to, each agreement a link. */
export const AgreementText = ({ open = (show) => show() }: Props) => (
  <View style={styles.line}>
    <Text style={text.small}>我已阅读并同意</Text>
    <Text style={styles.link} role="link" onPress={() => open(eulaHtml)}>
      《用户协议》
    </Text>
    <Text style={text.small}>和</Text>
    <Text style={styles.link} role="link" onPress={() => open(privacyHtml)}>
      《隐私政策》
    </Text>
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap' },
  link: { ...text.small, marginVertical: -7, paddingVertical: 7, color: color.blue },
});
