/*
 * A sheet that warns before a sign goes through. A single text is shown as it is, and each text of
 * an array gets a leading dot. Going on answers with the `confirm_sign` field that `signCreate`
 * accepts, ready to be merged into a repeated request; cancelling answers with nothing.
 */
import { StyleSheet } from 'react-native';
import { space, text } from '../app/look';
import { Text } from '../app/Text';
import type { Closable } from '../app/useModal';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { SheetChoice } from '../common/sheet/SheetChoice';

interface Props extends Closable<{ confirm_sign: 1 }> {
  title: string;
  /** One text, or one for each student. */
  content: string | string[];
}

/** Cards are used up. Answers with what signs all the same. */
export const SignNeedMoreInfoModal = ({ title, content, close }: Props) => (
  <CommonBottomSheet
    title={title}
    hiddenTopRightCloseBtn
    dataSource={[content].flat()}
    renderItem={(line) => (
      <Text style={styles.line}>{typeof content === 'string' ? line : `· ${line}`}</Text>
    )}
  >
    <SheetChoice
      second={{ title: '取消', onPress: () => close() }}
      first={{ title: '继续签到', onPress: () => close({ confirm_sign: 1 }) }}
    />
  </CommonBottomSheet>
);

const styles = StyleSheet.create({
  line: { ...text.row, paddingHorizontal: space.inside, paddingBottom: 8 },
});
