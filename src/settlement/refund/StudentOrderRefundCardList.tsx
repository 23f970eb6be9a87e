/*
 * Loads what can be refunded for a card or an order with getRefundable and shows one row for each
 * purchase found. A press on a row passes on both the source that was asked for and the chosen
 * rights, so the next page knows where the refund began as well as what it takes back. The prompt
 * to choose appears only above a list with rows; an empty list shows a picture instead.
 */
import { useNavigation } from '@react-navigation/native';
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import type { PurchaseSource } from '../../cards/StudentCardApi/purchase';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getRefundable, type RefundSource } from './getRefundable';

/**
 * The Record type makes a new PurchaseSource without a label fail to compile. A value from the
 * server outside that union finds nothing here, and the row then shows only its time.
 */
const SOURCES: Record<PurchaseSource, string> = {
  student_order_item: '购买',
  free: '赠送',
  move_in: '转入',
  import: '导入',
};

/** Asks which purchase is given back, of those that have something left. */
export default function StudentOrderRefundCardList(source: RefundSource) {
  const navigation = useNavigation();
  // With neither id in the source, getRefundable answers an empty object without a request,
  // order_rights falls back to an empty list and the picture is shown.
  const load = useLoad((loading) => getRefundable(source, loading));

  return (
    <Page>
      <Loaded {...load}>
        {({ order_rights = [] }) => (
          <Scroll pull={load.pull} refreshing={load.refreshing}>
            {order_rights.length ? (
              <FormNote>选择从哪里退费</FormNote>
            ) : (
              <Picture icon={ReceiptText} text="暂无可退费的课卡" />
            )}
            <Rows>
              {order_rights.map((rights) => (
                <ListRow
                  key={rights.id}
                  title={rights.remain_desc}
                  note={`${formatTime(rights.create_time, 'YYYY-MM-DD HH:mm:ss')}${SOURCES[rights.source_type] ?? ''}`}
                  onPress={() =>
                    jumpPage(navigation, 'student_order_refund_card_info', { ...source, rights })
                  }
                />
              ))}
            </Rows>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
