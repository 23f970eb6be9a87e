/*
 * Shows the lessons of a class as a slider under a heading that leads to all of them, with a row
 * below for adding one. The class arrives already loaded; nothing is fetched here. Whether the add
 * row is drawn is up to the parent, and ClassAddRow then decides if a press opens the form or
 * explains that the class is over.
 */
import { useNavigation } from '@react-navigation/native';
import CalendarPlus from 'lucide-react-native/icons/calendar-plus';
import { LocalizedString } from '../../app/LocalizationUtils';
import { jumpPage } from '../../app/navigation';
import { Rows } from '../../common/controls/Rows';
import type { ClassDetail } from '../ClassPageApi';
import { Block } from './Block';
import { ClassAddRow } from './ClassAddRow';
import { LessonsHorizontalSlideList } from './LessonsHorizontalSlideList';

interface Props {
  detail: ClassDetail;
  canChange?: boolean;
}

/** The lessons of a class, and the way to more of them. */
export function ClassLessons({ detail, canChange }: Props) {
  const navigation = useNavigation();
  const { id: class_id, lessons = [], support_card_categories = {} } = detail;

  const openAll = () =>
    jumpPage(navigation, 'class_all_lessons', {
      class_id,
      class_type: detail.type,
      delete: !!detail.deleted,
      close: !!detail.closed,
      support_card_categories,
    });
  // The slider needs at least one lesson: its first state reads the id of the nearest lesson, and
  // an empty list has none to read. The heading cannot be pressed in that case either.
  return (
    <Rows>
      <Block
        title={LocalizedString('课节')}
        leads={LocalizedString('课节管理')}
        onPress={lessons.length ? openAll : undefined}
      >
        {!!lessons.length && <LessonsHorizontalSlideList lessons={lessons} />}
      </Block>
      {canChange && (
        <ClassAddRow
          of={detail}
          icon={CalendarPlus}
          title={LocalizedString('添加课节')}
          what="课节"
          onPress={() =>
            jumpPage(navigation, 'add_edit_lesson', { class_id, support_card_categories })
          }
        />
      )}
    </Rows>
  );
}
