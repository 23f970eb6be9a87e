/*
 * Shows students in a bottom sheet and closes with the whole student that is tapped, so the caller
 * has the name at hand as well as the id. No row is drawn as chosen, since a single tap already
 * ends the sheet.
 */
import type { Closable } from '../../app/useModal';
import { Avatar } from '../../common/controls/Avatar';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import type { NamedStudent } from '../../students/Student';

interface Props extends Closable<NamedStudent> {
  students: NamedStudent[];
}

/** Picks who gets something of their own in a batch review. */
export const BatchReviewSelectStudentModal = ({ students, close }: Props) => (
  <CommonBottomSheet
    title="选择单独补充学员"
    dataSource={students}
    renderItem={(student) => (
      <OptionRow
        left={<Avatar size={40} uri={student.avatar_uri} />}
        name={student.name}
        chosen={false}
        onPress={() => close(student)}
      />
    )}
  />
);
