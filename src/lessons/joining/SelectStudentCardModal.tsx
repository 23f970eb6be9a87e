/*
 * Shows a student's cards in a bottom sheet and closes with the one that is pressed. A barred card
 * stays in the list, faded, and a press on it tells the reason and leaves the sheet open.
 */
import { toast } from '../../app/NativeUtils/feedback';
import type { Closable } from '../../app/useModal';
import type { StudentCard } from '../../cards/StudentCard';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { JoinOption } from './JoinOption';

interface Row extends StudentCard {
  /** False for one that can't pay here, and why. */
  can_bind?: boolean;
  error_msg?: string;
}
interface Props extends Closable<StudentCard> {
  title?: string;
  /** Whose they are. */
  student?: string;
  rows: Row[];
}

/** Asks which of a student's cards is used. */
export const SelectStudentCardModal = ({
  title = '选择关联的学员课卡',
  student,
  rows,
  close,
}: Props) => (
  <CommonBottomSheet
    title={title}
    subTitle={student}
    dataSource={rows}
    renderItem={(row) => {
      // Only an explicit false bars a card; rows that come without can_bind can be chosen.
      const isBarred = row.can_bind === false;
      return (
        <JoinOption
          name={row.card_type?.name}
          remain={remainOf(row)}
          faded={isBarred}
          onPress={() => (isBarred ? toast(row.error_msg || '课卡不可用') : close(row))}
        />
      );
    }}
  />
);

/**
 * With card_remain "10" and the note "A" this gives "10（A）", and without a note just "10". When
 * both are missing it is an empty string, for which JoinOption draws no line.
 */
const remainOf = ({ card_remain = '', card_remain_note: note }: StudentCard) =>
  note ? `${card_remain}（${note}）` : card_remain;
