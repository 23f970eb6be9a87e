/*
 * Builds three handlers that ask for a new value, send it and call `reload` afterwards. Each gets
 * the class and the settings around it when it is called, and from these chooses between asking in
 * a modal and jumping to a page. A modal left without an answer ends the handler with nothing
 * sent. After a jump `reload` is not called from here.
 */
import { useNavigation } from '@react-navigation/native';
import { union } from 'es-toolkit/array';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { useChangeLessonConsume } from '../../attendance/useChangeLessonConsume';
import { COUNTED, countedIn } from '../../common/CardCategory';
import { useChangeTeachers } from '../../lessons/changes/useChangeTeachers';
import { ConflictSelectClassroomModal } from '../../lessons/pickers/ConflictSelectClassroomModal';
import { ConflictSelectClassroomsModal } from '../../lessons/pickers/ConflictSelectClassroomsModal';
import { ConflictSelectTeacherModal } from '../../lessons/pickers/ConflictSelectTeacherModal';
import { useClassDefault } from '../../lessons/useClassDefault';
import {
  type ClassSetting,
  type ClassSettings,
  requestUpdateClassClassroom,
  requestUpdateClassConsume,
  requestUpdateClassDistributableClassroom,
} from '../ClassSettingApi';

/** Changes who teaches a class, where, and what a lesson takes off a card. */
export function useDefaults(reload: () => void) {
  const navigation = useNavigation();
  const changeClassDefault = useClassDefault();
  const change = useChangeTeachers();
  const openModal = useModal();
  const changeLessonConsume = useChangeLessonConsume();

  async function changeTeachers(of: ClassSetting, { view_config = {} }: ClassSettings) {
    const { id: class_id, type, teachers = [] } = of;
    const isAssisted = teachers.some(({ teacher_type }) => teacher_type === 'assistant');
    // The path below sends an empty list of assistants, which has no place for one the class
    // already has. Such a class goes to the page, as does a group class whose settings show
    // assistants.
    if (isAssisted || (view_config.show_teacher_assistant && type === 'group')) {
      return jumpPage(navigation, 'change_teacher', { class_id, teachers });
    }
    const picked = await openModal(ConflictSelectTeacherModal, { chosen: teachers });
    if (!picked) return;
    const staff = { teachers: picked, assistants: [] };
    if (await change.ofClass(class_id, teachers, staff)) reload();
  }

  async function changeRooms(of: ClassSetting, { view_config = {} }: ClassSettings) {
    const { id: class_id } = of;
    if (view_config.show_distributable_court) {
      const chosen = of.distributable_courts;
      const rooms = await openModal(ConflictSelectClassroomsModal, { chosen });
      // An empty array is truthy, so picking no rooms at all is still sent as an answer; only a
      // missing result stops here.
      if (!rooms) return;
      const distributable_court_ids = rooms.map(({ id }) => id);
      await requestUpdateClassDistributableClassroom({ class_id, distributable_court_ids });
      return reload();
    }
    const room = await openModal(ConflictSelectClassroomModal, { classroom: of.classroom });
    if (!room) return;
    // `more` is spread last into the request, so what `changeClassDefault` passes in wins over a
    // field of the same name.
    const done = await changeClassDefault([0, 1], (more) =>
      requestUpdateClassClassroom({ class_id, classroom_id: room.id, ...more }),
    );
    if (done) reload();
  }

  async function changeDeduction(
    { id: class_id, type, support_card_categories = {} }: ClassSetting,
    { org_support_card_categories = [] }: ClassSettings,
  ) {
    const own = countedIn(support_card_categories);
    // The categories of the org count for group classes only. Filtering `COUNTED` leaves out those
    // that are not counted in numbers.
    const ofOrg =
      type === 'group' ? COUNTED.filter((one) => org_support_card_categories.includes(one)) : [];
    const all = union(own, ofOrg);
    if (!all.length) return toast('时段卡扣课数无法修改');
    // The modal changes a single category, so several need the page. A group class also goes there
    // when its own categories differ in number from those of the org: with none of its own and one
    // from the org, `all` holds one, but the lengths are 0 and 1.
    if (all.length > 1 || (type === 'group' && own.length !== ofOrg.length)) {
      const categories = { support_card_categories, org_support_card_categories };
      return jumpPage(navigation, 'multi_select_card_category', { class_id, ...categories });
    }
    const [category_type] = all;
    const count = support_card_categories[category_type]?.count;
    const sign_use_count = await changeLessonConsume(category_type, count);
    // Only undefined means that nothing was entered; a count of 0 goes on to the request.
    if (sign_use_count === undefined) return;
    const done = await changeClassDefault([0, 1], (more) =>
      requestUpdateClassConsume({ class_id, sign_use_count, category_type, ...more }),
    );
    if (done) reload();
  }

  return { teachers: changeTeachers, rooms: changeRooms, deduction: changeDeduction };
}
