/*
 * Decides how the marking of a homework starts and carries its scoring rule along. Without
 * pictures the written form opens at once; with pictures the teacher is asked whether to draw on
 * them, which opens a native screen instead.
 */
import { useNavigation } from '@react-navigation/native';
import { pushNative } from '../../app/NativeUtils/windows';
import { jumpPage } from '../../app/navigation';
import { useAppWindow } from '../../app/WindowParams';
import { chooseAction } from '../../common/choose';
import type { AssignmentType } from '../Assignment';
import type { HomeworkScoreRule } from '../HomeworkScoreRule';
import type { HomeworkSubmission } from '../HomeworkSubmission';

export interface ToMark {
  homework: HomeworkSubmission;
  /** How it is scored. */
  rule?: HomeworkScoreRule;
  assignment_type?: AssignmentType;
}

export const imagesOf = ({ attachments = [] }: HomeworkSubmission) =>
  attachments.filter(({ type }) => type === 'image');

/** Begins to mark a homework: on its pictures, if the teacher likes, or in words alone. */
export function useMarking() {
  const navigation = useNavigation();
  const { vcIdentifier } = useAppWindow();
  return async ({ homework, rule = {}, assignment_type }: ToMark) => {
    const images = imagesOf(homework);
    const { score_type = '', level_range = [], full_score = 0 } = rule;
    // Shared by both ways. The levels travel as JSON text in either case, so whoever receives them
    // has to parse them.
    const about = {
      homework_id: homework.id,
      assignment_type,
      score_type,
      level_range: JSON.stringify(level_range),
    };
    // This page takes the pictures as an array and the full score as a number, whereas the native
    // screen below gets both as text.
    const write = () =>
      jumpPage(navigation, 'correction_homework', { ...about, images, full_score });
    // With nothing to draw on, the question would be pointless.
    if (!images.length) return write();

    const draw = () =>
      pushNative(vcIdentifier, {
        nativeName: 'edit_correction_homework_images',
        ...about,
        images: JSON.stringify(images),
        full_score: String(full_score),
      });
    await chooseAction({ 标注: draw, 不标注: write }, { title: '是否在图片上标注' });
  };
}
