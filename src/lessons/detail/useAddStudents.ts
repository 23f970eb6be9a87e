/*
 * Offers the ways of adding students that the lesson's reply lists in plus_sign_menu, and opens
 * the page for the one picked. Three of them share a page and differ in a flag; a makeup has a
 * page of its own.
 */
import { useNavigation } from '@react-navigation/native';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { chooseAction } from '../../common/choose';
import type { LessonReply } from '../LessonApi/detail';

/** Asks how students are added to the lesson, and opens the way that is picked. */
export function useAddStudents({ lesson, plus_sign_menu = [] }: LessonReply) {
  const navigation = useNavigation();
  const lesson_id = lesson.id;
  const add = (how: object) => () =>
    jumpPage(navigation, 'lesson_add_students', { lesson_id, ...how });
  const makeUp = () => jumpPage(navigation, 'select_wait_makeup_lesson_student', { lesson_id });

  // The order here is that of the menu, whatever order the reply has.
  const ways = [
    ['add_temp', '临时上课', add({})],
    ['add_temp_shift', '临时调课(学员会从原课节移除)', add({ is_temp_shift: true })],
    ['add_makeup', '跟班补课', makeUp],
    ['add_appointment', '增加约课学员', add({ is_appointment: true })],
  ] as const;

  return () => {
    const offered = ways.filter(([key]) => plus_sign_menu.includes(key));
    // A reply without plus_sign_menu ends here too, as the list is then empty.
    if (!offered.length) return toast('此课节不可添加学员');
    chooseAction(Object.fromEntries(offered.map(([, name, open]) => [name, open])), {
      title: '选择添加方式',
    });
  };
}
