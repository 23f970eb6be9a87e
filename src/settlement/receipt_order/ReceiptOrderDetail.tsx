/*
 * Shows one request for payment with its payers, and lets the user share, close or delete it. A
 * single load brings both: the response itself is `first`, drawn as the head, and its student_list
 * makes the rows. Closing reloads this page, while deleting tells the list and goes back. What the
 * menu offers comes from the response's top_menu, and the share button goes once the status is
 * closed.
 */
import { useNavigation } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Share from 'lucide-react-native/icons/share-2';
import { emit } from '../../app/events';
import { IconButton } from '../../app/IconButton';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { ask } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { useSubmit } from '../../common/form/useSubmit';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import { useShareRequest } from '../../finance/remote/useShareRequest';
import type { ReceiptOrder, ReceiptOrderPayer } from '../ReceiptOrder';
import {
  getReceiptOrderDetail,
  requestReceiptOrderClose,
  requestReceiptOrderDelete,
} from '../ReceiptOrderApi';
import { PayerRow } from './PayerRow';
import { PaymentReceiptShareView } from './PaymentReceiptShareView';
import { ReceiptOrderHead } from './ReceiptOrderHead';

/** Parents pay meanwhile. */
const POLL = 5000;
const NOBODY = '暂无支付记录\n收款链接已创建，家长支付后将显示在此';
/**
 * Such a payer has no order page to open, so the row counts as off; `open` below makes the same
 * check.
 */
const hasNoOrder = ({ student_order_id }: ReceiptOrderPayer) => !student_order_id;

/** What the school asks parents to pay, and who has paid. */
export default function ReceiptOrderDetail({ receipt_order_id }: { receipt_order_id: number }) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  const shareRequest = useShareRequest();
  const payers = useWholeList({
    load: (loading) => getReceiptOrderDetail(receipt_order_id, loading),
    rows: ({ student_list = [] }) => student_list,
    // A payer may come without a student id. The prefix keeps order 12 from being taken for
    // student 12.
    id: ({ student, student_order_id }) => student.id ?? `order ${student_order_id}`,
    open: ({ student_order_id }) =>
      student_order_id && jumpPage(navigation, 'student_order_detail', { student_order_id }),
    every: POLL,
  });
  const { first: detail, reload } = payers;

  // Declining ends it before any request. After closing, the reload brings the new status and
  // menu, on which the buttons depend.
  const close = useSubmit(async () => {
    if (!(await ask('关闭收款后，付款人将无法再支付该笔收款单'))) return;
    await requestReceiptOrderClose(receipt_order_id);
    reload();
  });
  const remove = useSubmit(async () => {
    if (!(await ask('删除后，该笔收款单信息将一并清空'))) return;
    await requestReceiptOrderDelete(receipt_order_id);
    // The list listens for this and reloads, so that the deleted order is gone from it on return.
    emit('refresh_receipt_order_list');
    goBack();
  });
  // Each label maps to its action, and spreading false adds nothing, so a top_menu with neither
  // word gives an empty object and the page draws no menu button.
  const menu = ({ top_menu = [] }: ReceiptOrder) => ({
    ...(top_menu.includes('close') && { 关闭此收款单: close }),
    ...(top_menu.includes('delete') && { 删除此收款单: remove }),
  });

  /** A colleague may have closed or deleted it. */
  const share = useOneAtATime(async () => {
    // Hides the outer `detail`, so both the check and the poster use this answer, not what the
    // page last loaded.
    const detail = await payers.latest();
    if (!detail || detail.status === 'closed') return;
    await shareRequest({
      refer_type: 'receipt_order',
      refer_id: receipt_order_id,
      shareWXMini: detail.shareWXMini,
      draw: (qrCode) => openModal(PaymentReceiptShareView, { detail, qrCode }),
    });
  });

  return (
    <Page
      right={
        detail &&
        Object.keys(menu(detail)).length > 0 && (
          <IconButton icon={Ellipsis} label="更多" onPress={() => chooseAction(menu(detail))} />
        )
      }
    >
      <PagedList
        {...payers}
        row={PayerRow}
        isOff={hasNoOrder}
        textAt={72}
        top={
          detail && (
            <ReceiptOrderHead
              detail={detail}
              receipt_order_id={receipt_order_id}
              latest={payers.latest}
            />
          )
        }
        empty={NOBODY}
      />
      {detail && detail.status !== 'closed' && (
        <BottomBar>
          <Button icon={Share} title="分享收款链接" onPress={share} />
        </BottomBar>
      )}
    </Page>
  );
}
