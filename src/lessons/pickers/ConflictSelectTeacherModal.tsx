import { LocalizedString } from '../../app/LocalizationUtils';
import type { Closable } from '../../app/useModal';
import { ChosenPeople } from '../../common/sheet/ChosenPeople';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { useChosen } from '../../common/sheet/useChosen';
import { useModalData } from '../../common/sheet/useModalData';
import { TeacherOption } from '../../org/TeacherOption';
import {
  type FreeTeacher,
  requestTeachersCheckConflict,
  searchTeachersCheckConflict,
  type WantedTime,
} from '../LessonApi/scheduling';
import { ConflictTag } from './ConflictTag';

/** A teacher as picked here, or as the lesson or class names them. */
export interface ChosenTeacher extends Partial<Omit<FreeTeacher, 'id' | 'name'>> {
  id: number;
  name: string;
  /** Has left the school. */
  resign?: boolean;
}

interface Props extends Closable<ChosenTeacher[]> {
  /** When they are to teach, as far as that is known. */
  query?: WantedTime;
  /** They are to assist. */
  is_assistant?: boolean;
  chosen?: ChosenTeacher[];
}

/** Picks who teaches or assists, and tells who is busy at that time. */
export function ConflictSelectTeacherModal({ query = {}, is_assistant, close, ...given }: Props) {
  const loaded = useModalData(() => requestTeachersCheckConflict(query));
  const { chosen, isChosen, toggle } = useChosen(given.chosen);
  if (!loaded) return null;
  return (
    <CommonBottomSheet<ChosenTeacher>
      title={is_assistant ? '选择助教老师' : '选择授课老师'}
      selectedView={
        <ChosenPeople
          people={chosen}
          warning={({ resign }) => (resign ? '已离职' : '')}
          onPress={toggle}
        />
      }
      dataSource={loaded.teachers ?? []}
      searchPlacehold={LocalizedString('搜索老师')}
      searchRefresh={async (kw) =>
        (await searchTeachersCheckConflict({ ...query, kw })).teachers ?? []
      }
      renderItem={(teacher) => (
        <TeacherOption
          several
          teacher={teacher}
          chosen={isChosen(teacher)}
          right={teacher.conflict && <ConflictTag />}
          onPress={() => toggle(teacher)}
        />
      )}
    >
      <SheetButton count={chosen.length} onPress={() => close(chosen)} />
    </CommonBottomSheet>
  );
}
