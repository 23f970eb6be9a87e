/*
 * Shows the preview lines as a bulleted list above two buttons. Going on closes the sheet with
 * true, cancelling closes it without a value. The opener creates the plan only on a truthy answer,
 * so closing it in a way that gives none has to mean no.
 */
import { StyleSheet } from 'react-native';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { drawEach } from '../../common/list/drawEach';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetChoice } from '../../common/sheet/SheetChoice';

/** Tells who would get which cards. Answers with true to go on. */
export const PreCreateModal = ({ lines, close }: Closable<true> & { lines: string[] }) => (
  <CommonBottomSheet title="将按如下分配给老师">
    {drawEach(lines, (line) => (
      <Text style={styles.line}>· {line}</Text>
    ))}
    <SheetChoice
      second={{ title: '取消', onPress: () => close() }}
      first={{ title: '继续创建', onPress: () => close(true) }}
    />
  </CommonBottomSheet>
);

const styles = StyleSheet.create({
  line: { ...text.row, paddingHorizontal: space.inside, paddingVertical: 6 },
});
