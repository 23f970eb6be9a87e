/*
 * Lists the stock records of an order in a bottom sheet and closes with the id of the one pressed.
 * A row is named by the record's type and its goods, with the staff member and the day beneath;
 * parts that are missing are filtered out before joining, so no stray separator is left.
 */
import type { Closable } from '../../app/useModal';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import type { RelatedStockRecord } from '../../orders/StudentOrderApi/detail';
import { goodsName } from '../../sundries/goodsText';

interface Props extends Closable<number> {
  records: RelatedStockRecord[];
}

/** When an order's goods were handed out or came back. Answers with the id of the record to open. */
export const RelatedStockRecordModal = ({ records, close }: Props) => (
  <CommonBottomSheet
    title="杂费领取记录"
    dataSource={records}
    renderItem={({ stock_record: record, stock_record_items = [] }) => (
      <OptionRow
        name={[record.type_desc, goodsText(stock_record_items)].filter(Boolean).join(': ')}
        note={[
          record.op_user?.name,
          record.create_time && formatTime(record.create_time, 'YYYY-MM-DD'),
        ]
          .filter(Boolean)
          .join(' ')}
        chosen={false}
        onPress={() => close(record.id)}
      />
    )}
  />
);

/**
 * An empty list gives an empty text, which the row drops along with its colon, leaving the type
 * alone. Being a const below its user is fine, as it is first called on rendering.
 */
const goodsText = (items: NonNullable<RelatedStockRecord['stock_record_items']>) =>
  items.map(({ sundry_title, sundry_specs }) => goodsName(sundry_title, sundry_specs)).join('、');
