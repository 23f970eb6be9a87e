/*
 * Lists clashes in a bottom sheet and offers two choices: going on closes with `true`, going back
 * closes with nothing, so callers turn the answer into a yes or no with `!!`.
 */
import type { Closable } from '../../app/useModal';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetChoice } from '../../common/sheet/SheetChoice';
import { ConflictRow } from './ConflictRow';
import type { ConflictTexts } from './conflictTexts';

interface Props extends Closable<true> {
  conflicts: ConflictTexts[];
}

/** Tells what clashes. Answers whether to send all the same. */
export const LessonTimeConflictModal = ({ conflicts, close }: Props) => (
  <CommonBottomSheet
    title="时间存在冲突"
    dataSource={conflicts}
    renderItem={(conflict) => <ConflictRow {...conflict} />}
  >
    <SheetChoice
      second={{ title: '仍然提交', onPress: () => close(true) }}
      first={{ title: '返回修改', onPress: () => close() }}
    />
  </CommonBottomSheet>
);
