/*
 * Lays out the body of an order's detail page, from where it came from and who attends, through
 * what was bought and the totals, to notes, operator and payments. Optional parts are worked out
 * first and each block is left out when its part is missing. What the blocks can do comes from two
 * hooks, one for purchases and one for payments, both given the order and `reload`.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { copyText } from '../../app/NativeUtils/files';
import { jumpPage } from '../../app/navigation';
import { callPhone } from '../../common/CommonUtils/callPhone';
import { chooseAction } from '../../common/choose';
import { AboveRows } from '../../common/controls/AboveRows';
import { Rows } from '../../common/controls/Rows';
import { drawEach } from '../../common/list/drawEach';
import { BenefitGroupItem } from '../../settlement/detail/BenefitGroupItem';
import {
  buyerInfo,
  collectionInfo,
  operatorInfo,
  paymentInfo,
  studentInfo,
  toldStudent,
} from '../../settlement/detail/otherInfo';
import { StudentOrderDetailCardItem } from '../../settlement/detail/StudentOrderDetailCardItem';
import { StudentOrderDetailCourtItem } from '../../settlement/detail/StudentOrderDetailCourtItem';
import { StudentOrderDetailMoveOutFromItem } from '../../settlement/detail/StudentOrderDetailMoveOutFromItem';
import { StudentOrderDetailRefundItem } from '../../settlement/detail/StudentOrderDetailRefundItem';
import { StudentOrderDetailSundryItem } from '../../settlement/detail/StudentOrderDetailSundryItem';
import { StudentOrderDetailWalletItem } from '../../settlement/detail/StudentOrderDetailWalletItem';
import { StudentOrderDetainOtherInfo } from '../../settlement/detail/StudentOrderDetainOtherInfo';
import type { StudentOrder } from '../StudentOrder';
import { there } from '../there';
import { OrderNoteAndSales } from './OrderNoteAndSales';
import { OrderStudent } from './OrderStudent';
import { OrderTotals } from './OrderTotals';
import { usePaymentActions } from './usePaymentActions';
import { usePurchaseActions } from './usePurchaseActions';

/**
 * The keys are the texts of the menu. The function is handed to the court block as it is, and gets
 * the number when it is called there.
 */
const phoneMenu = (mobile: string) =>
  chooseAction({
    拨打: () => callPhone(mobile),
    复制手机号() {
      copyText(mobile, '复制成功');
    },
  });

interface Props {
  detail: StudentOrder;
  reload: () => void;
  /**
   * Passed on to the note and sales block, which can ask for the order anew instead of relying on
   * `detail`.
   */
  latest: () => Promise<StudentOrder | undefined>;
}

/** What an order holds, under its head. */
export function OrderBlocks({ detail, reload, latest }: Props) {
  const navigation = useNavigation();
  // card(entry) is called for every card item and changeDiscountOf(items) for the sundries and the
  // court separately, so each action is bound to the items of its own block.
  const actions = usePurchaseActions(detail, reload);
  const payments = usePaymentActions(detail, reload);
  // Cards and wallet items default to empty lists, so an order without them draws no such blocks.
  // Sundries stay optional because they are an object with a list inside, and are tested by that
  // list's length.
  const { order, card_items = [], sundry_items: sundries, wallet_items = [] } = detail;
  const student_order_id = order.id;
  const from = there(detail.move_out_from_info);
  // Also changes the student's label: with court items it is '学员', even if the order was moved
  // from somewhere, as this is tested before `from`.
  const court = there(detail.court_order_items);
  const benefit = there(detail.benefit_group_goods);
  const collected = there(order.unified_collection_code_info_json);
  // Holds for an order paid through a collection code that still has to be linked to a student and
  // a purchase. Totals and refunds are then left out, while the collection block is still shown.
  const isOpen = collected && detail.buttons?.includes('need_stu_and_order_info');
  // One group of lines for each payment, or an empty list when nothing has been paid. In a
  // read-only order paymentInfo gets no actions; printing the receipt is decided apart from that,
  // by view_config.print_order_receipt.
  const groups = (detail.order_payments?.payments ?? []).map((one) =>
    paymentInfo(one, detail.read_only ? undefined : payments),
  );
  // In the card items can_generate_contract is added after the spread, because it belongs to the
  // whole order while the other actions depend on the entry. The refund and move-out records and
  // the origin page are all opened with the order's own id.
  return (
    <>
      {from && (
        <StudentOrderDetailMoveOutFromItem
          move_out_from_info={from}
          onPress={() =>
            jumpPage(navigation, 'student_order_move_out_detail', { student_order_id })
          }
        />
      )}
      <OrderStudent
        label={court ? '学员' : from ? '转入学员' : '上课学员'}
        student={order.student}
      />
      {drawEach(card_items, (entry) => (
        <StudentOrderDetailCardItem
          entry={entry}
          order={{
            ...actions.card(entry),
            can_generate_contract: detail.can_generate_contract,
          }}
        />
      ))}
      {!!sundries?.items?.length && (
        <StudentOrderDetailSundryItem
          sundryData={sundries}
          order={{ ...actions.sundries, changeDiscount: actions.changeDiscountOf(sundries.items) }}
        />
      )}
      {wallet_items.length > 0 && <StudentOrderDetailWalletItem wallet_items={wallet_items} />}
      {benefit && <BenefitGroupItem {...benefit} />}
      {court && (
        <StudentOrderDetailCourtItem
          court_order_items={court}
          buy_note={order.student_info_json?.buy_note}
          didCallingMobile={phoneMenu}
          didCourtEntryRecord={actions.showEntries}
          changeDiscount={actions.changeDiscountOf(court.items)}
        />
      )}
      {!isOpen && (
        <Rows>
          <AboveRows>
            <OrderTotals detail={detail} />
          </AboveRows>
          <StudentOrderDetailRefundItem
            refund_info={detail.refund_info}
            move_out_info={detail.move_out_info}
            didRefundRecord={() =>
              jumpPage(navigation, 'student_order_refund_card_record', { student_order_id })
            }
            didMoveOutRecord={() =>
              jumpPage(navigation, 'student_order_move_out_card_record', { student_order_id })
            }
          />
        </Rows>
      )}
      {collected && (
        <StudentOrderDetainOtherInfo
          groups={[collectionInfo(collected)]}
          students={toldStudent(collected)}
        />
      )}
      <StudentOrderDetainOtherInfo
        title="购买信息"
        groups={[buyerInfo(order)]}
        students={studentInfo(detail)}
      />
      <OrderNoteAndSales detail={detail} latest={latest} />
      <StudentOrderDetainOtherInfo title="操作信息" groups={[operatorInfo(detail)]} />
      <StudentOrderDetainOtherInfo
        title="支付信息"
        groups={groups}
        didPrintAction={
          detail.view_config?.print_order_receipt ? payments.didPrintAction : undefined
        }
      />
      <View style={styles.end} />
    </>
  );
}

/**
 * Leaves a little room under the last block.
 */
const styles = StyleSheet.create({ end: { height: 10 } });
