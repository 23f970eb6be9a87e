/*
 * Puts together a request for payment and sends it. Purchases, sundries, chosen students and the
 * fields to collect are edited on pages of their own, which are given the present value. Sundries,
 * students and fields come back through a callback, purchases as the card_item prop. The form
 * holds it all until submit builds one order from it, sends it through sendOnce and replaces the
 * form with the detail page. Nothing can be sent before there is something to pay for and somebody
 * to pay it.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { emit } from '../../app/events';
import { jumpPage, replacePage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { removeLocalAttachments } from '../../common/attachments/removeLocalAttachments';
import { getServerSubmitFieldArrayByShowFieldArray } from '../../common/CommonUtils/customFields';
import type { CustomFieldDef } from '../../common/CustomFieldDef';
import { Scroll } from '../../common/form/Scroll';
import { useLeaveForm } from '../../common/form/useLeaveForm';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { AddPill } from '../../orders/form/AddPill';
import { CreateStudentOrderCardItem } from '../../orders/form/CreateStudentOrderCardItem';
import { CreateStudentOrderSundryItem } from '../../orders/form/CreateStudentOrderSundryItem';
import { formOf } from '../../orders/form/formOf';
import { getResultPrice } from '../../orders/form/getResultPrice';
import { OrderBar, OrderSum } from '../../orders/form/OrderBar';
import { sentOrder } from '../../orders/form/sentOrder';
import { useFormNotes } from '../../orders/form/useFormNotes';
import { useOrderItems } from '../../orders/form/useOrderItems';
import type { OrderCardItem } from '../../orders/OrderSpecUtils/OrderCardItem';
import { StudentOrderNoteAndSaleStatistics } from '../../orders/StudentOrderNoteAndSaleStatistics';
import { requestReceiptOrderCreate } from '../ReceiptOrderApi';
import { PayerChoice } from './PayerChoice';

interface Props {
  /** What the editor of purchases hands back. */
  card_item?: OrderCardItem;
}

/** What parents are to pay, who of them, and what they are asked for. */
export default function CreateReceiptOrder({ card_item }: Props) {
  const navigation = useNavigation();
  const sendOnce = useSendOnce({ done: '收款单可能已创建', seen: '收款单列表' });
  // The initializer runs formOf once, so that purchases, sundries and notes start from the same
  // form, whatever is rendered later.
  const [begun] = useState(() => formOf());
  const { entries, items, ...purchases } = useOrderItems(begun.items, card_item);
  const [sundries, setSundries] = useState(begun.sundries);
  const [isOpen, setIsOpen] = useState(false);
  const [student_ids, setStudentIds] = useState<number[]>([]);
  const [fields, setFields] = useState<CustomFieldDef[]>([]);
  const { mode, notes, cells } = useFormNotes(begun);
  const isEmpty = !items.length && !sundries.items.length;
  // Named students count only while the order isn't open to all: one card and two students are
  // ready, one card with none is not, and one card with isOpen is ready whatever the students.
  const isReady = !isEmpty && (isOpen || student_ids.length > 0);

  const submit = useSubmit(async () => {
    const pictures = notes.note.attachments ?? [];
    const attachments = getParamsAttachments(pictures);
    const asked = getServerSubmitFieldArrayByShowFieldArray(fields);
    // Either result may be missing, which stops here before anything is sent. An empty list of
    // fields is not missing: [] is truthy and goes on.
    if (!attachments || !asked) return;
    const form = { items, sundries, ...notes };
    const { card_items, ...sent } = sentOrder(form, attachments, mode);
    // Spreading 0 or false adds no key, so an order without fields has no `fields`, and an open
    // one no `target_student_ids`, even if students were chosen before the switch.
    const order = {
      ...sent,
      // Their days begin once somebody has paid.
      card_items: card_items?.map(({ start_date, expire_date, ...item }) => item),
      ...(asked.length && { fields: asked }),
      ...(!isOpen && { target_student_ids: student_ids }),
    };
    await sendOnce(order, async (sent) => {
      // The list is told on success and failure alike, but a failure is still thrown on from here,
      // so the two steps after it are skipped: the local pictures are kept and the form stays on
      // screen.
      const { receipt_order_id = 0 } = await requestReceiptOrderCreate(sent).finally(
        () => emit('refresh_receipt_order_list'), // it may be there though no reply came
      );
      removeLocalAttachments(pictures);
      replacePage(navigation, 'receipt_order_detail', { receipt_order_id });
    });
  });
  const leave = useLeaveForm(() => !isEmpty, '返回后,已填写的内容将会丢失,确定返回?');

  // The ids already on the form go along, since the next page leaves those card types out.
  const add = () =>
    jumpPage(navigation, 'select_card_type_list', {
      selected_card_type_ids: items.map(({ card_type }) => card_type.id),
    });
  const edit = (key: number, item: OrderCardItem) =>
    jumpPage(navigation, 'buy_student_card_info', {
      is_receipt_order: true,
      data: { buyInfo: purchases.edit(key, item) },
    });
  const pickSundries = () =>
    jumpPage(navigation, 'add_sundry', { sundry: sundries, select_sundry: setSundries });
  const pickStudents = () =>
    jumpPage(navigation, 'select_student_list', {
      is_multiple: true,
      is_select_empty: true,
      students: student_ids.map((id) => ({ id })),
      // Ids 4, none and 9 become [4, 9]: flatMap drops the empty list that stands for a student
      // without an id.
      selectStudents: (students) => setStudentIds(students.flatMap(({ id }) => id ?? [])),
    });
  const pickFields = () =>
    jumpPage(navigation, 'card_type_goods_collect_info', {
      is_receipt_order: true,
      is_create: true,
      variable_fields: fields,
      didChangeFinish: setFields,
    });

  return (
    <Page onBack={leave}>
      <Scroll>
        {entries.map(({ key, item }) => (
          <CreateStudentOrderCardItem
            key={key}
            item={item}
            clickEdit={() => edit(key, item)}
            removeItem={() => purchases.remove(key)}
          />
        ))}
        <AddPill title={items.length ? '继续添加' : '添加购课项'} onPress={add} />
        {sundries.items.length ? (
          <CreateStudentOrderSundryItem sundryData={sundries} clickEdit={pickSundries} />
        ) : (
          <AddPill title="添加杂费" onPress={pickSundries} />
        )}
        <PayerChoice
          isOpen={isOpen}
          count={student_ids.length}
          onChange={setIsOpen}
          onPick={pickStudents}
        />
        <StudentOrderNoteAndSaleStatistics
          {...cells}
          nodePlaceholder="可输入备注"
          isShowCollectInfo
          variable_fields={fields}
          changeCollectInfo={pickFields}
        />
      </Scroll>
      <OrderBar disabled={!isReady} onSubmit={submit}>
        {isReady && <OrderSum total={getResultPrice(items, sundries)} />}
      </OrderBar>
    </Page>
  );
}
