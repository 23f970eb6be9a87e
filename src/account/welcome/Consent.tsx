/*
 * Lays a centred box over the whole page, with links to two agreements and a button for either
 * answer. It holds no state: the page that renders it learns the answer through onRefuse or
 * onAgree and has to act on it. Opening an agreement calls neither, so the question still stands
 * afterwards.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, HAIRLINE, text } from '../../app/look';
import { Text } from '../../app/Text';
import { eulaHtml, privacyHtml } from '../agreements';

interface Props {
  /**
   * Called on 暂不使用. The layer doesn't go away by itself, so the page stays covered unless the
   * caller does something.
   */
  onRefuse: () => void;
  /**
   * Called on 同意并继续. The caller has to stop rendering Consent, which is what uncovers the page.
   */
  onAgree: () => void;
}

/** Covers the page until the user has agreed. Part of the page, so that an agreement opens over it. */
export const Consent = ({ onRefuse, onAgree }: Props) => (
  <View style={styles.layer} role="dialog" aria-modal aria-label="温馨提示">
    <View style={styles.box}>
      <Text style={styles.title}>温馨提示</Text>
      <Text style={styles.words}>
        {'欢迎使用Tovrel!\n\n\t为了给您提供更优质的服务，我们将会遵循'}
        <Agreements />
        向您提供服务并保护您的个人信息，请在使用前认真阅读
        <Agreements />
        {
          '，如您同意以上协议内容，请点击“同意并继续”，若选择“暂不使用”，将无法使用我们的产品与服务。\n'
        }
      </Text>
      <View style={styles.buttons}>
        <CustomButton style={styles.button} onPress={onRefuse}>
          <Text style={text.row}>暂不使用</Text>
        </CustomButton>
        <View style={styles.between} />
        <CustomButton style={styles.button} onPress={onAgree}>
          <Text style={[text.name, styles.blue]}>同意并继续</Text>
        </CustomButton>
      </View>
    </View>
  </View>
);

/**
 * A fragment, so that the links run on within the sentence, which needs them twice. Consent can
 * name it above its definition because it is looked up when Consent renders.
 */
const Agreements = () => (
  <>
    <Text style={styles.blue} role="link" onPress={eulaHtml}>
      《用户协议》
    </Text>
    和
    <Text style={styles.blue} role="link" onPress={privacyHtml}>
      《隐私政策》
    </Text>
  </>
);

/**
 * The box keeps its height of 320, and `words` takes by flex: 1 what the title and the 48 high
 * buttons leave. A longer text therefore doesn't make the box grow.
 */
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.veil,
  },
  box: {
    width: 250,
    height: 320,
    borderRadius: 15,
    overflow: 'hidden',
    backgroundColor: color.card,
  },
  title: { ...text.sheetTitle, marginTop: 16, marginBottom: 8, textAlign: 'center' },
  words: { ...text.small, flex: 1, lineHeight: 20, marginHorizontal: 20 },
  blue: { color: color.blue },
  buttons: { flexDirection: 'row', borderTopWidth: HAIRLINE, borderColor: color.line },
  between: { width: HAIRLINE, backgroundColor: color.line },
  button: { flex: 1, height: 48, alignItems: 'center', justifyContent: 'center' },
});
