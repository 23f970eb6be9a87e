import type { Closable } from '../../app/useModal';
import type { StudentCard } from '../../cards/StudentCard';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { JoinOption } from './JoinOption';

interface Props extends Closable<StudentCard> {
  title?: string;
  rows: StudentCard[];
}

/** Asks which of a student's cards is used. */
export const SelectStudentCardModal = ({ title = '选择关联的学员课卡', rows, close }: Props) => (
  <CommonBottomSheet
    title={title}
    dataSource={rows}
    renderItem={(row) => (
      <JoinOption name={row.card_type?.name} remain={remainOf(row)} onPress={() => close(row)} />
    )}
  />
);

const remainOf = ({ card_remain = '', card_remain_note: note }: StudentCard) =>
  note ? `${card_remain}（${note}）` : card_remain;
