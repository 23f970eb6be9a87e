/*
 * Loads the recent contents for one lesson and offers them as rows in a bottom sheet. A pressed
 * row closes the sheet with its lesson's id, and the button at the bottom closes it with no
 * answer.
 */
import { toast } from '../../app/NativeUtils/feedback';
import type { Closable } from '../../app/useModal';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { useModalData } from '../../common/sheet/useModalData';
import { getLessonRecentContent } from '../LessonApi/content';
import { RecentContentRow } from './RecentContentRow';

interface Props extends Closable<number> {
  /**
   * Used twice: to ask for the contents and to mark the row of this same lesson.
   */
  lesson_id: number;
}

/** What the class did in its last lessons. Answers with the lesson that is picked. */
export function LessonRecentContentModal({ lesson_id, close }: Props) {
  const contents = useModalData(async () => {
    const { lesson_content = [] } = await getLessonRecentContent({ lesson_id });
    // With nothing to show, a toast says so and the modal closes without an answer. The empty list
    // is still returned, so the check below has to hold back the sheet.
    if (!lesson_content.length) {
      toast('近期没有可显示的上课内容');
      close();
    }
    return lesson_content;
  });
  // Covers both the time before the contents are there and the empty answer.
  if (!contents?.length) return null;
  return (
    <CommonBottomSheet
      title="近期课节内容"
      hiddenTopRightCloseBtn
      dataSource={contents}
      renderItem={(content) => (
        <RecentContentRow
          content={content}
          isCurrent={content.lesson_id === lesson_id}
          first={content === contents[0]}
          last={content === contents.at(-1)}
          onPress={() => close(content.lesson_id)}
        />
      )}
    >
      <SheetButton title="关闭" onPress={() => close()} />
    </CommonBottomSheet>
  );
}
