import { LocalizedString } from '../../app/LocalizationUtils';
import { Page } from '../../app/Page';
import type { CardDeductions } from '../../common/CardCategory';
import { Loaded } from '../../common/load/Loaded';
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
  const defaults = useLoad(() => lessonDefaultSetting({ class_id }));
  if (defaults.data) return <LessonForm class_id={class_id} defaults={defaults.data} {...form} />;
  return (
    <Page title={LocalizedString(form.lesson_recurrence ? '编辑课节' : '新增课节')}>
      <Loaded {...defaults}>{() => null}</Loaded>
    </Page>
  );
}
