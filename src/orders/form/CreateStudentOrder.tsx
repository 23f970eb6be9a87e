/*
 * Holds the form on which an order is put together and sends it in one of four ways: as a new
 * order, a change, a purchase bound to an order already paid, or a transfer from another card. The
 * way and the starting contents are settled on the first render; cards, goods, notes and student
 * are state from then on. Cards and goods give the price, points are taken off it, and the result
 * is shown and sent. Purchases are edited on other pages, which hand their result back through
 * card_item or a callback.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ApiError, LOADING } from '../../app/api';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { isUnanswered } from '../../app/request1';
import { useModal } from '../../app/useModal';
import type { MoveOut } from '../../cards/move/MoveOutRow';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { removeLocalAttachments } from '../../common/attachments/removeLocalAttachments';
import { BusyDots } from '../../common/controls/BusyDots';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Scroll } from '../../common/form/Scroll';
import { useLeaveForm } from '../../common/form/useLeaveForm';
import { useSubmit } from '../../common/form/useSubmit';
import type { NamedStudent } from '../../students/Student';
import type { OrderCardItem } from '../OrderSpecUtils/OrderCardItem';
import type { OrderHeader } from '../StudentOrder';
import type { OrderToChange } from '../StudentOrderApi/changing';
import { StudentOrderNoteAndSaleStatistics } from '../StudentOrderNoteAndSaleStatistics';
import { there } from '../there';
import { AddClassModal } from './AddClassModal';
import { AddPill } from './AddPill';
import { buyingOf } from './buyingOf';
import { CreateStudentOrderCardItem } from './CreateStudentOrderCardItem';
import { CreateStudentOrderSundryItem } from './CreateStudentOrderSundryItem';
import { formOf } from './formOf';
import { getResultPrice } from './getResultPrice';
import { MovedOut } from './MovedOut';
import { OrderBar, OrderSum, UnknownSum } from './OrderBar';
import { OrderStudentRow } from './OrderStudentRow';
import { PointsRow } from './PointsRow';
import { sentOrder } from './sentOrder';
import { useFormNotes } from './useFormNotes';
import { useOrderItems } from './useOrderItems';
import { usePointOffset } from './usePointOffset';
import { type Road, useSendOrder } from './useSendOrder';

/**
 * For a transfer, student is first the one whose card gives the money; the form may then move on
 * to another student.
 */
interface Props extends Partial<MoveOut> {
  student?: NamedStudent;
  /** The lead that enrols. */
  leads_id?: number;
  /** The order is there already: it is changed, or was paid before it was known what for. */
  original_student_order?: OrderToChange;
  bind_student_order?: OrderHeader;
  /** What the editor of purchases hands back. */
  card_item?: OrderCardItem;
}

/**
 * The order of the checks matters: a change wins over a binding, and a binding over a transfer. A
 * move without items falls through to a plain new order, and giver_id is 0 if no student was
 * given.
 */
function roadOf({ leads_id, student, move_out_info, order_rights, ...order }: Props): Road {
  const changed = there(order.original_student_order);
  if (changed?.order) return { type: 'change', student_order_id: changed.order.id, given: changed };
  const bound = there(order.bind_student_order);
  if (bound) return { type: 'bind', student_order_id: bound.id };
  if (move_out_info?.move_out_items.length) {
    return { type: 'transfer', move_out_info, order_rights, giver_id: student?.id ?? 0 };
  }
  return { type: 'create', leads_id };
}

/** What a student buys: cards, renewals and goods, at what price, and who has sold it. */
export default function CreateStudentOrder({ card_item, ...given }: Props) {
  const { move_out_info, sum_move_out_amount = 0, student_card } = given;
  const navigation = useNavigation();
  const openModal = useModal();
  // Kept in state so that a later render, such as the one that brings card_item back, can't switch
  // the way of sending halfway.
  const [road] = useState(() => roadOf(given));
  const [begun] = useState(() =>
    formOf(there(given.original_student_order), there(given.bind_student_order)),
  );
  const [student, setStudent] = useState(given.student);
  const purchases = useOrderItems(begun.items, card_item);
  const [sundries, setSundries] = useState(begun.sundries);
  const { mode, notes, cells } = useFormNotes(begun);

  const { entries, items } = purchases;
  const student_id = student?.id ?? 0;
  const isTransfer = road.type === 'transfer';
  const isChange = road.type === 'change';
  const isEmpty = !items.length && !sundries.items.length;

  // In fen and before points. With 160_000 and points worth 5_000, the total below is 155_000.
  const price = getResultPrice(items, sundries);
  const paidByPoints = !!given.original_student_order?.order?.point_reward_amount;
  const asked = { student_id, ...(isChange && { student_order_id: road.student_order_id }) };
  const offset = usePointOffset(asked, price, paidByPoints, isTransfer);
  const total = price - offset.amount;

  const send = useSendOrder(road, items);
  const submit = useSubmit(async () => {
    if (isEmpty) return;
    // With the price still open, this tap only asks for it and nothing is sent; the user sees the
    // sum and submits again.
    if (offset.isOpen) return void offset.refresh(LOADING); // the price is seen before it is sent
    const pictures = notes.note.attachments ?? [];
    const attachments = getParamsAttachments(pictures);
    // Without usable parameters for the pictures the send stops here, and the form stays as it is.
    if (!attachments) return;
    const form = { items, sundries, ...notes };
    const sent = { student_id, ...sentOrder(form, attachments, mode), ...offset.sent };
    try {
      // The second argument is what goes back after a transfer: 10_000 moved out and a total of
      // 2_000 give 8_000. It is negative if money is still to be paid, and 0 for the other ways.
      const isSent = await send(sent, isTransfer ? sum_move_out_amount - total : 0);
      // The local pictures go only after a completed send, since a cancelled or failed one needs
      // them again.
      if (isSent) removeLocalAttachments(pictures);
    } catch (error) {
      // An unanswered request may have gone through, so its points are left alone and a retry
      // sends the same order. After a clear refusal they are asked for again. The error is passed
      // on in both cases.
      const isRefused = error instanceof ApiError && !isUnanswered(error);
      if (isRefused && offset.isUsed) offset.refresh(); // the points may be gone
      throw error;
    }
  });
  // The note is compared by identity with the one the form began with, so any replaced note object
  // counts as filled in.
  const isFilled = !isEmpty || notes.note !== begun.note;
  // A change is left without a question, as the order itself still exists.
  const leave = useLeaveForm(() => isFilled && !isChange, '返回后,已填写的内容将会丢失,确定返回?');

  function add() {
    const isOwn = isTransfer && student_id === road.giver_id;
    const giver = isOwn ? student_card : undefined; // what leaves it can't come back at once
    // Types already on the form can't be picked twice. The giving card's type is added only while
    // the receiving student is also the giver; for anybody else it stays available.
    const types = [...items.map(({ card_type }) => card_type), giver?.card_type ?? []].flat();
    // An item that isn't an upgrade, or has no card id, yields an empty list and so drops out.
    const upgraded = items.flatMap((one) => (one.is_upgrade_card && one.student_card_id) || []);
    jumpPage(navigation, 'sel_all_card_list', {
      student_id,
      selected_card_type_ids: types.map(({ id }) => id),
      upgrade_student_card_ids: [...upgraded, giver?.id ?? []].flat(),
    });
  }
  const edit = (key: number, item: OrderCardItem) =>
    jumpPage(navigation, 'buy_student_card_info', {
      student_id,
      buyInfo: purchases.edit(key, item),
    });
  // A sheet closed without a result leaves the classes as they were. An empty array is truthy, so
  // confirming with nothing chosen does clear them.
  async function pickClasses(key: number, item: OrderCardItem) {
    const chosen = item.selectClasses;
    const selectClasses = await openModal(AddClassModal, { ...buyingOf(item, student_id), chosen });
    if (selectClasses) purchases.change(key, { selectClasses });
  }
  const pickSundries = () =>
    jumpPage(navigation, 'add_sundry', { sundry: sundries, select_sundry: setSundries });
  const pickStudent = () =>
    jumpPage(navigation, 'select_student_list', {
      // Picking the same student again keeps the purchases. Another one clears the cards, while
      // goods and notes stay.
      selectStudent(picked: NamedStudent) {
        if (picked.id === student_id) return;
        setStudent(picked);
        purchases.clear(); // another one has other cards
      },
    });

  return (
    <Page
      title={isTransfer ? '添加转入课卡' : undefined}
      onBack={leave}
      right={
        !isTransfer && (
          <HeaderButton
            quiet
            title="报名记录"
            onPress={() => jumpPage(navigation, 'single_student_order_list', { student_id })}
          />
        )
      }
    >
      <Scroll>
        {isTransfer && move_out_info && (
          <MovedOut
            student={given.student}
            student_card={student_card}
            move_out_info={move_out_info}
            sum_move_out_amount={sum_move_out_amount}
          />
        )}
        <OrderStudentRow
          label={isTransfer ? '转入学员' : '上课学员'}
          student={student}
          onChange={isTransfer ? pickStudent : undefined}
        />
        {entries.map(({ key, item }) => (
          <CreateStudentOrderCardItem
            key={key}
            item={item}
            clickEdit={() => edit(key, item)}
            removeItem={() => purchases.remove(key)}
            order={{
              changeAchievementType: (achievement_type) =>
                purchases.change(key, { achievement_type }),
              clickAllocateClass: () => pickClasses(key, item),
            }}
          />
        ))}
        <AddPill title={items.length ? '继续添加' : '添加购课项'} onPress={add} />
        {sundries.items.length ? (
          <CreateStudentOrderSundryItem sundryData={sundries} clickEdit={pickSundries} />
        ) : (
          <AddPill title="添加杂费" onPress={pickSundries} />
        )}
        <StudentOrderNoteAndSaleStatistics {...cells} />
        {offset.info?.show_convert && !isEmpty && (
          <PointsRow info={offset.info} isUsed={offset.isUsed} onPress={offset.toggle} />
        )}
      </Scroll>
      <OrderBar disabled={isEmpty} onSubmit={submit}>
        {!isEmpty &&
          (offset.isFailed ? (
            <UnknownSum onPress={() => offset.refresh(LOADING)} />
          ) : offset.isOpen ? (
            <BusyDots />
          ) : (
            <OrderSum total={total} moved={isTransfer ? sum_move_out_amount : undefined} />
          ))}
      </OrderBar>
    </Page>
  );
}
