/*
 * Lists the refunds of an order or of one purchase and lets a refund be cancelled. A card's menu
 * button hands its refund id to openMenu, whose one action asks for confirmation, sends the
 * request and leaves the page.
 */
import Inbox from 'lucide-react-native/icons/inbox';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { ask } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  getOrderRightsRefundList,
  getStudentOrderRefundList,
  requestStudentOrderCancelRefund,
} from '../../orders/StudentOrderApi/records';
import { hasLines, RefundRecord } from './RefundRecord';

interface Props {
  student_order_id?: number;
  /** Only those of one purchase. */
  rights_id?: number;
}

/** What was given back of an order or of a purchase. It can be taken back. */
export default function StudentOrderRefundCardRecord({ student_order_id = 0, rights_id }: Props) {
  const goBack = useGoBack();
  // A rights_id narrows the list to one purchase and wins over the order's id; zero counts as
  // none.
  const load = useLoad((loading) =>
    rights_id
      ? getOrderRightsRefundList({ rights_id }, loading)
      : getStudentOrderRefundList({ student_order_id }, loading),
  );

  async function cancel(rights_refund_id: number) {
    // Declining ends here, before anything is sent.
    if (!(await ask('确认取消退款吗？'))) return;
    await requestStudentOrderCancelRefund({ rights_refund_id });
    // Reached only once the request has gone through: if it throws, the page stays open.
    goBack();
  }
  const openMenu = (id: number) => chooseAction({ 取消退款: () => cancel(id) });

  // A refund without an id takes its negated place as key, such as -2 for the third card, which
  // can't clash with a positive id.
  return (
    <Page>
      <Loaded {...load}>
        {({ list = [] }) => (
          <Scroll pull={load.pull} refreshing={load.refreshing}>
            {!list.length && <Picture icon={Inbox} text="暂无退款记录" />}
            {list.filter(hasLines).map((refund, place) => (
              <RefundRecord
                key={refund.rights_refund_id ?? -place}
                refund={refund}
                onMore={openMenu}
              />
            ))}
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
