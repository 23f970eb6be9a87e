/*
 * Shows the server's message as the only line of a bottom sheet and offers two ways on. Going on
 * closes with `confirm_add: true`, which the caller can add to a repeated request; going back
 * closes without a value.
 */
import { StyleSheet } from 'react-native';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetChoice } from '../../common/sheet/SheetChoice';

/**
 * The type allows just `true`, so a refusal is the lack of an answer and never `confirm_add:
 * false`.
 */
interface Props extends Closable<{ confirm_add: true }> {
  title?: string;
  content?: string;
}

/** Says why the server has not added anybody yet. Answers with what adds them all the same. */
export const ConfirmNeedMoreInfoModal = ({ title, content = '', close }: Props) => (
  <CommonBottomSheet
    title={title}
    dataSource={[content]}
    renderItem={(line) => <Text style={styles.line}>{line}</Text>}
  >
    <SheetChoice
      second={{ title: '继续加入', onPress: () => close({ confirm_add: true }) }}
      first={{ title: '返回修改', onPress: () => close() }}
    />
  </CommonBottomSheet>
);

const styles = StyleSheet.create({
  line: { ...text.row, paddingHorizontal: space.inside, paddingBottom: 8 },
});
