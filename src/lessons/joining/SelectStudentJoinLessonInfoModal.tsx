import type { Closable } from '../../app/useModal';
import type { StudentCard } from '../../cards/StudentCard';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { JoinOption } from './JoinOption';

/** A class or a card with which a student can join a lesson. */
export interface JoinInfo extends Pick<StudentCard, 'card_remain' | 'card_remain_note'> {
  /** The card's, without a class. */
  id?: number;
  class?: { id?: number; name?: string };
  card_type?: { name?: string };
  /** The campus, when it is another one. */
  org_name?: string;
  /** What is left on the card of the class. */
  remain_desc?: string;
}

interface Props extends Closable<JoinInfo> {
  title: string;
  rows: JoinInfo[];
  /** What follows from a choice. The sheet stays for another one until this resolves with true. */
  accepts?: (row: JoinInfo) => Promise<boolean>;
}

/** Asks whose card pays when a student joins a lesson: a class's, or one by itself. */
export const SelectStudentJoinLessonInfoModal = ({
  title,
  rows,
  accepts = async () => true,
  close,
}: Props) => (
  <CommonBottomSheet
    title={title}
    dataSource={rows}
    renderItem={(row) => (
      <JoinOption
        name={row.class ? row.class.name : row.card_type?.name}
        org_name={row.org_name}
        remain={remainOf(row)}
        onPress={async () => {
          if (await accepts(row)) close(row);
        }}
      />
    )}
  />
);

function remainOf({ card_remain, remain_desc = '', card_remain_note: note }: JoinInfo) {
  const remain = card_remain || remain_desc;
  return note ? `${remain}(${note})` : remain;
}
