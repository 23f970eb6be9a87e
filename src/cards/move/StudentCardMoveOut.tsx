import { Page } from '../../app/Page';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import type { StudentCard } from '../StudentCard';
import { getOrderRightsMoveOutList } from '../StudentCardApi/moving';
import { MoveOutForm } from './MoveOutForm';

interface Props {
  student_card?: StudentCard;
  student?: StudentCard['student'];
}

/** The first step of a transfer: what leaves the card, and where it goes. */
export default function StudentCardMoveOut({ student_card, student }: Props) {
  const loaded = useLoad((loading) =>
    getOrderRightsMoveOutList({ student_card_id: student_card?.id ?? 0 }, loading),
  );
  const category = student_card?.card_type?.category ?? 'class_hour';
  return (
    <Page>
      <Loaded {...loaded}>
        {({ order_rights = [] }) => (
          <MoveOutForm
            key={JSON.stringify(order_rights)} // begins anew once something else can move
            order_rights={order_rights}
            category={category}
            student_card={student_card}
            student={student}
          />
        )}
      </Loaded>
    </Page>
  );
}
