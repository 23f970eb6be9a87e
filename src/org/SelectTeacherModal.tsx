/*
 * Loads the org's teachers and answers with the one that is tapped, closing at once without a
 * button to confirm. With `with_no_limit` the list starts with `NO_LIMIT`, whose id is undefined.
 * When there is no `selTeacher` its id is undefined as well, so the two match and "不限" is shown as
 * the present choice.
 */
import { LocalizedString } from '../app/LocalizationUtils';
import type { Closable } from '../app/useModal';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { useModalData } from '../common/sheet/useModalData';
import { getTeachers } from './OrgApi/staff';
import { NO_LIMIT, type TeacherChoice, TeacherOption } from './TeacherOption';

interface Props extends Closable<TeacherChoice> {
  title?: string;
  /** The present one. */
  selTeacher?: { id?: number };
  /** Offers "不限" first, which answers without an id. */
  with_no_limit?: boolean;
  /**
   * `TeacherOption` shows these as chosen and doesn't let them be pressed.
   */
  disabled_ids?: number[];
}

/** Picks one of the org's teachers. */
export function SelectTeacherModal({
  title = LocalizedString('选择老师'),
  with_no_limit,
  ...props
}: Props) {
  const loaded = useModalData(getTeachers);
  if (!loaded) return null;
  const teachers = loaded.teachers ?? [];
  return (
    <CommonBottomSheet<TeacherChoice>
      title={title}
      dataSource={with_no_limit ? [NO_LIMIT, ...teachers] : teachers}
      renderItem={(teacher) => (
        <TeacherOption
          teacher={teacher}
          chosen={teacher.id === props.selTeacher?.id}
          disabled_ids={props.disabled_ids}
          onPress={() => props.close(teacher)}
        />
      )}
    />
  );
}
