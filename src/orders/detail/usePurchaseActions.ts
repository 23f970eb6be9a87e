/*
 * Supplies the actions for what an order contains: cards, goods and courts. Changes to a discount
 * or an achievement type are sent to the server and then followed by reload, so the page shows the
 * server's figures. The rest opens modals or pages. card is a function, as each card needs actions
 * bound to its own item, while the goods share one set.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { useAppWindow } from '../../app/WindowParams';
import { CourtEntryRecordModal } from '../../settlement/detail/CourtEntryRecordModal';
import { RelatedStockRecordModal } from '../../settlement/detail/RelatedStockRecordModal';
import type { DiscountChoice } from '../../settlement/discount/AddDiscountModal';
import { openContract } from '../openContract';
import type { AchievementType, OrderCardEntry, StudentOrder } from '../StudentOrder';
import { studentOrderChangeDiscount } from '../StudentOrderApi';
import {
  studentOrderChangeAchievementType,
  studentOrderCourtEntryRecords,
  studentOrderRelatedStockRecord,
} from '../StudentOrderApi/detail';

/** What can be done with the purchases of an order, its goods and the court that it booked. */
export function usePurchaseActions({ order, read_only }: StudentOrder, reload: () => void) {
  const navigation = useNavigation();
  const openModal = useModal();
  const { vcIdentifier } = useAppWindow();
  const { id: student_order_id, student, is_history_order } = order;

  /** Goods and courts have one discount together: their first item stands for all. */
  const changeDiscountOf =
    ([item]: { id: number }[]) =>
    async (choice: DiscountChoice) => {
      // A choice without a type sends the item's id alone, with neither discount field. The list
      // must hold at least one item, as its first is read unchecked.
      await studentOrderChangeDiscount({
        student_order_item_id: item.id,
        ...(choice.type && { discount_type: choice.type, discount_value: choice.value }),
      });
      reload();
    };

  async function showStock() {
    const { data: records = [] } = await studentOrderRelatedStockRecord({ student_order_id });
    // Resolves to the id of the record that was tapped; without one the modal has merely been
    // closed, and the page stays.
    const stock_record_id = await openModal(RelatedStockRecordModal, { records });
    if (stock_record_id) {
      jumpPage(navigation, 'sundry_stock_in_out_record_detail', { stock_record_id });
    }
  }

  async function showEntries() {
    const { list: records = [] } = await studentOrderCourtEntryRecords({ student_order_id });
    openModal(CourtEntryRecordModal, { records });
  }

  return {
    changeDiscountOf,
    showEntries,
    // Called once per entry. Its item is wrapped in a list so that changeDiscountOf serves a
    // single card as it does a group.
    card: ({ item, student_card, already_allocation }: OrderCardEntry) => ({
      is_history_order,
      changeDiscount: changeDiscountOf([item]),
      changeAchievementType: read_only
        ? undefined
        : async (achievement_type: AchievementType) => {
            const student_order_item_id = item.id;
            await studentOrderChangeAchievementType({ student_order_item_id, achievement_type });
            reload();
          },
      // Leads to the classes already allotted if there are some, otherwise to the list for joining
      // one. The latter also needs the student's id and name.
      toAllocateClass() {
        // Nothing to allot until the order has a student and the purchase has become a card of
        // theirs.
        if (!student || !student_card) return;
        const { id: student_card_id } = student_card;
        if (already_allocation) {
          return jumpPage(navigation, 'already_allocation_class_list', { student_card_id });
        }
        const { id: student_id, name: student_name } = student;
        const params = { student_id, student_name, student_card_id };
        jumpPage(navigation, 'student_join_class_list', params);
      },
      // The contract belongs to the purchased item, not to the whole order. Without a contract_id
      // the call still passes the item, its title and the student.
      openContract: (contract_id?: number) =>
        openContract(vcIdentifier, 'student_order_detail', {
          contract_id,
          student_order_item_id: item.id,
          title: item.title,
          student,
        }),
    }),
    sundries: {
      is_history_order,
      showRecords: showStock,
      goReceiveSundries: () => jumpPage(navigation, 'received_sundries', { student_order_id }),
    },
  };
}
