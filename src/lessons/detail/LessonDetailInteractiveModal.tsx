/*
 * Shows a titled sheet of interactions and closes with the one that was tapped. It opens no page
 * itself: the pick goes back through close to whoever opened the sheet.
 */
import ClipboardCheck from 'lucide-react-native/icons/clipboard-check';
import Image from 'lucide-react-native/icons/image';
import Medal from 'lucide-react-native/icons/medal';
import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import { StyleSheet, View } from 'react-native';
import { layout, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import type { SheetOperation } from '../../common/sheet/operationsOf';
import { SheetOperations } from '../../common/sheet/SheetOperations';
import type { Interaction } from '../LessonApi/detail';

/**
 * Title and icon for each interaction, by its key. The sheet below doesn't read this table; it
 * gets its operations ready made.
 */
export const INTERACTIONS = {
  add_teacher_review: { title: '学员点评', icon: MessageSquareText },
  add_student_works: { title: '作品点评', icon: Image },
  add_assignments: { title: '作业/打卡', icon: ClipboardCheck },
  add_transcripts: { title: '成绩', icon: Medal },
};

interface Props extends Closable<Interaction> {
  /**
   * Drawn as given, so which ones are offered has to be settled before the sheet opens.
   */
  operations: SheetOperation<Interaction>[];
}

/** Picks what the class is given or told. */
export const LessonDetailInteractiveModal = ({ operations, close }: Props) => (
  <CommonBottomSheet hiddenTopRightCloseBtn>
    <Text style={styles.title} role="heading">
      添加
    </Text>
    <View style={layout.hairline} />
    <SheetOperations operations={operations} onPress={close} />
  </CommonBottomSheet>
);

/**
 * The line height of 60 alone gives the title its height and centres it there.
 */
const styles = StyleSheet.create({
  title: { ...text.sheetTitle, lineHeight: 60, textAlign: 'center' },
});
