/*
 * Explains by a drawn example how to paste the copied text in WeChat, and waits for the user to
 * agree. The button closes the sheet with true, and the sharing code goes on only after such a
 * truthy answer, so this value must stay.
 */
import { StyleSheet, View } from 'react-native';
import { color, radius, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';

/** Tells how the invitation gets beside the poster: WeChat takes only the picture. */
export const PasteHint = ({ close }: Closable<true>) => (
  <CommonBottomSheet title="发到朋友圈">
    <View style={styles.content}>
      <Text style={text.tab}>启动微信后，请在输入框位置长按或双击，然后点击粘贴</Text>
      <View style={styles.field}>
        <View style={styles.bubble}>
          <Text style={styles.paste}>粘贴</Text>
        </View>
        <Text style={styles.hint}>这一刻的想法...</Text>
      </View>
    </View>
    <SheetButton title="知道了" onPress={() => close(true)} />
  </CommonBottomSheet>
);

/**
 * The field and its paste bubble only imitate WeChat's input. They are plain views without
 * handlers, so nothing can be typed or pressed there.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: space.inside, gap: 16 },
  field: {
    height: 120,
    padding: 16,
    gap: 8,
    alignItems: 'flex-start',
    borderRadius: radius.card,
    backgroundColor: color.bg,
  },
  bubble: {
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: radius.card,
    backgroundColor: color.ink,
  },
  paste: { ...text.body, color: color.card },
  hint: { ...text.body, color: color.hint },
});
