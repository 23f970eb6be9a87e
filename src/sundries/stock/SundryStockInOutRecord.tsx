/*
 * Lists the stock records page by page and is the way to all that can be done with stock. A row
 * opens its detail, the button offers three ways to enter a movement, and a banner leads to the
 * orders still waiting for goods. Button and banner both hang on `list.first`, which also carries
 * `read_only` and the number of those waiting.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { IconButton } from '../../app/IconButton';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { chooseAction } from '../../common/choose';
import { PagedList } from '../../common/list/PagedList';
import { useCursorList } from '../../common/list/usePagedList';
import type { StockRecord } from '../StockRecord';
import { getSundryStockRecord } from '../SundryApi/stock';
import { StockRecordRow } from './StockRecordRow';
import { WaitingBanner } from './WaitingBanner';

/** All goods that came in or left, the newest first. */
export default function SundryStockInOutRecord() {
  const navigation = useNavigation();
  const list = useCursorList({
    load: getSundryStockRecord,
    rows: ({ list = [] }) => list,
    id: ({ id }: StockRecord) => id,
    shortIsLast: true,
    open: ({ id }) =>
      jumpPage(navigation, 'sundry_stock_in_out_record_detail', { stock_record_id: id }),
  });
  // Without `list.first` this is 0, so no banner shows while nothing is known yet.
  const waiting = list.first?.wait_received_count ?? 0;
  // The keys are the labels to choose from, each with the page it opens.
  const add = () =>
    chooseAction({
      批量采购入库: () => jumpPage(navigation, 'sundry_batch_stock_in'),
      员工领用: () => jumpPage(navigation, 'sundry_staff_apply'),
      员工退领: () => jumpPage(navigation, 'sundry_staff_return'),
    });

  return (
    <Page
      right={
        list.first &&
        !list.first.read_only && <IconButton icon={Plus} label="新增出入库" onPress={add} />
      }
    >
      {waiting > 0 && (
        <WaitingBanner
          count={waiting}
          onPress={() => jumpPage(navigation, 'sundry_wait_received_list')}
        />
      )}
      <PagedList {...list} apart row={StockRecordRow} empty="暂无数据" />
    </Page>
  );
}
