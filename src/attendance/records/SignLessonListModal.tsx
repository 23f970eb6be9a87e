/*
 * Shows lessons in a bottom sheet, each with the cell that the page of a student's records uses,
 * and closes with the whole record of the row that is pressed, from which the opener takes the
 * lesson to go to.
 */
import type { Closable } from '../../app/useModal';
import { Row } from '../../common/controls/Row';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import type { StudentSignRecord } from '../StudentSignRecord';
import { StudentSignRecordCell } from './StudentSignRecordCell';

interface Props extends Closable<StudentSignRecord> {
  signs: StudentSignRecord[];
}

/** The lessons behind a figure; one can be picked. */
export const SignLessonListModal = ({ signs, close }: Props) => (
  <CommonBottomSheet
    title="课节明细"
    dataSource={signs}
    renderItem={(sign) => (
      <Row height={72} onPress={() => close(sign)}>
        <StudentSignRecordCell item={sign} />
      </Row>
    )}
  />
);
