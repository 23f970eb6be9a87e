import type { CardDeductions } from '../../common/CardCategory';
import { LoadedPage } from '../../common/load/LoadedPage';
import { useLoad } from '../../common/load/useLoad';
import { type LessonRecurrence, lessonDefaultSetting } from '../../lessons/LessonApi/scheduling';
import { LessonForm } from './LessonForm';

interface Props {
  class_id?: number;
  /** The cards that the class takes. */
  support_card_categories?: CardDeductions;
  /** Being edited. */
  lesson_recurrence?: LessonRecurrence;
  didRefresh?: () => void;
}

/** Plans lessons of a class, or changes how they repeat. */
export default function AddEditLesson({ class_id = 0, ...form }: Props) {
  const defaults = useLoad(() => lessonDefaultSetting({ class_id }), { again: false });
  return (
    <LoadedPage {...defaults} title={form.lesson_recurrence ? '编辑课节' : '新增课节'}>
      {(defaults) => <LessonForm class_id={class_id} defaults={defaults} {...form} />}
    </LoadedPage>
  );
}
