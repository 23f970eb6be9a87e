/*
 * Loads the org's teachers and lets any number be ticked before the button answers with them.
 * `useChosen` holds the choice, and "不限" is never put into it: its row is ticked just while the
 * choice is empty, and tapping it clears the choice. An empty array therefore means no limit,
 * while closing the sheet without the button answers undefined.
 */
import { LocalizedString } from '../app/LocalizationUtils';
import type { Closable } from '../app/useModal';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { SheetButton } from '../common/sheet/SheetButton';
import { useChosen } from '../common/sheet/useChosen';
import { useModalData } from '../common/sheet/useModalData';
import { getTeachers } from './OrgApi/staff';
import type { StaffMember } from './StaffMember';
import { NO_LIMIT, type TeacherChoice, TeacherOption } from './TeacherOption';

interface Props extends Closable<StaffMember[]> {
  title?: string;
  chosen?: StaffMember[];
  /** Offers "不限" first, which clears the choice. */
  with_no_limit?: boolean;
  /**
   * These rows are ticked and can't be pressed, but being listed here doesn't add them to the
   * answer.
   */
  disabled_ids?: number[];
}

/** Picks any number of the org's teachers; none stands for no limit. */
export function SelectTeachersModal({
  title = LocalizedString('选择老师'),
  with_no_limit,
  ...props
}: Props) {
  const loaded = useModalData(getTeachers);
  // This has to stay above the early return, as hooks must run in the same order on each render.
  const { chosen, isChosen, toggle, clear } = useChosen(props.chosen);
  if (!loaded) return null;
  const teachers = loaded.teachers ?? [];
  return (
    <CommonBottomSheet<TeacherChoice>
      title={title}
      dataSource={with_no_limit ? [NO_LIMIT, ...teachers] : teachers}
      renderItem={(teacher) => (
        <TeacherOption
          several
          teacher={teacher}
          chosen={teacher.id === undefined ? !chosen.length : isChosen(teacher)}
          disabled_ids={props.disabled_ids}
          onPress={() => (teacher.id === undefined ? clear() : toggle(teacher))}
        />
      )}
    >
      <SheetButton onPress={() => props.close(chosen)} />
    </CommonBottomSheet>
  );
}
