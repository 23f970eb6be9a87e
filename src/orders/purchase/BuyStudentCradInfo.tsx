import { useNavigation } from '@react-navigation/native';
import Inbox from 'lucide-react-native/icons/inbox';
import { layPages, popToPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import type { StudentCard } from '../../cards/StudentCard';
import type { OrderCardItem } from '../OrderSpecUtils/OrderCardItem';
import { PurchaseForm } from './PurchaseForm';
import type { PurchaseToEdit } from './PurchaseToEdit';

/** The purchase itself, or one that is on its form already. */
type Given = Partial<PurchaseToEdit> & { buyInfo?: PurchaseToEdit };

interface Props extends Given {
  student_id?: number;
  /** It is for a request for payment, and stands in `data`. */
  is_receipt_order?: boolean;
  data?: Given;
  /** It begins an order of its own, for this student. */
  is_from_renew?: boolean;
  student?: StudentCard['student'];
}

const isWhole = (item: Given): item is PurchaseToEdit => !!item.card_type && !!item.spec;

/** Something for a card of a student: how much, for how long and at what price. Its form gets it back. */
export default function BuyStudentCradInfo({
  student_id = 0,
  is_receipt_order,
  data = {},
  is_from_renew,
  student,
  ...own
}: Props) {
  const navigation = useNavigation();
  const given = is_receipt_order ? data : own;
  const item = given.buyInfo ?? given;

  function finish(card_item: OrderCardItem) {
    if (is_receipt_order) return popToPage(navigation, 'create_receipt_order', { card_item });
    if (!is_from_renew) return popToPage(navigation, 'create_student_order', { card_item });
    // An upgrade has come by the list of card types, which is done with as well.
    layPages(navigation, card_item.is_upgrade_card ? 2 : 1, {
      name: 'create_student_order',
      params: { card_item, student },
    });
  }

  return (
    <Page dropsTyped title={item.origin_achievement_type === 'renew' ? '续费明细' : '购课明细'}>
      {isWhole(item) ? (
        <PurchaseForm
          given={item}
          student_id={student_id}
          isForOrder={!is_receipt_order}
          onFinish={finish}
        />
      ) : (
        <Picture icon={Inbox} text="暂无数据" />
      )}
    </Page>
  );
}
