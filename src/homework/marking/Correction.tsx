/*
 * Shows the marking of a homework with its score, words and attachments, and lets it be edited or
 * deleted as far as its `menu` allows. Editing opens the marking page with everything it needs as
 * parameters. The score type, full score and levels saved with the correction go before those of
 * the present rule, which fill in what is missing.
 */
import { useNavigation } from '@react-navigation/native';
import PencilLine from 'lucide-react-native/icons/pencil-line';
import { jumpPage } from '../../app/navigation';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { useSubmit } from '../../common/form/useSubmit';
import { requestDeleteHomeworkCorrection } from '../HomeworkApi';
import type { HomeworkCorrection } from '../HomeworkSubmission';
import { Remark } from './Remark';
import { Score } from './Score';
import { imagesOf, type ToMark } from './useMarking';

interface Props extends ToMark {
  /**
   * Rendered by `HomeworkDetail` once the correction has an id.
   */
  correction: HomeworkCorrection;
  reload: () => Promise<unknown>;
}

/** How a homework was marked. */
export function Correction({ homework, correction, rule = {}, assignment_type, reload }: Props) {
  const { id: homework_id } = homework;
  // A missing `menu` leaves no actions. `display_value` is handed on as the score that the form
  // starts with.
  const { menu = [], display_value: score } = correction;
  const navigation = useNavigation();
  // The reload comes after the deletion has succeeded; the detail then arrives without a
  // correction, and this block disappears.
  const remove = useSubmit(async () => {
    await requestDeleteHomeworkCorrection({ homework_id });
    await reload();
  });
  /** It keeps the rule that it was scored by. */
  const edit = () =>
    jumpPage(navigation, 'correction_homework', {
      homework_id,
      images: imagesOf(homework),
      correction,
      assignment_type,
      score,
      score_type: correction.score_type || rule.score_type,
      full_score: correction.full_score || rule.full_score,
      level_range: JSON.stringify(correction.level_range ?? rule.level_range ?? []),
    });

  return (
    <Remark
      title="批复"
      icon={PencilLine}
      right={<Score {...correction} />}
      content={correction.content}
      by={correction.user}
      time={correction.create_time}
      actions={{
        ...(menu.includes('edit') && { 编辑: edit }),
        ...(menu.includes('delete') && { 删除: remove }),
      }}
    >
      <AttachmentsView
        attachments={correction.attachments}
        playAudioKey={`correctionOf:${homework_id}`}
      />
    </Remark>
  );
}
