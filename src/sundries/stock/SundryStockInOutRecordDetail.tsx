/*
 * Loads one stock record by its id and shows its facts and attachments on a card, with a card
 * above them if it was voided. The `menu` that comes with the record decides whether the button
 * for voiding is there. Voiding itself happens on a page of its own, which gets the same id.
 */
import { useNavigation } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { chooseAction } from '../../common/choose';
import { Card } from '../../common/controls/Card';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import type { StockRecordDetail } from '../StockRecord';
import { getSundryStockRecordDetail } from '../SundryApi/stock';
import { StockRecordFacts } from './StockRecordFacts';

/** Goods that came in or left, with what was paid for them. It can be voided. */
export default function SundryStockInOutRecordDetail({
  stock_record_id,
}: {
  stock_record_id: number;
}) {
  const navigation = useNavigation();
  const loaded = useLoad((loading) => getSundryStockRecordDetail({ stock_record_id }, loading), {
    of: 'stock_record',
  });
  // Before anything is loaded, `data` is undefined: the title is then just 详情 and there is no
  // button. With a `type_desc` of 员工领用 it becomes 员工领用详情.
  const { stock_record, menu = [] } = loaded.data ?? {};
  // `destructive` names an action by its label, so it has to be spelled exactly like the key above
  // it.
  const more = () =>
    chooseAction(
      {
        确定作废: () =>
          jumpPage(navigation, 'sundry_stock_in_out_record_abandoned', { stock_record_id }),
      },
      { destructive: '确定作废' },
    );

  // The attachments follow the facts directly, since the last of the facts is the line 备注 that
  // they belong to. The record's id in `playAudioKey` keeps it different from one record to the
  // next.
  return (
    <Page
      title={`${stock_record?.type_desc ?? ''}详情`}
      right={
        menu.includes('abandoned') && <IconButton icon={Ellipsis} label="更多" onPress={more} />
      }
    >
      <Loaded {...loaded}>
        {(detail) => (
          <Scroll refreshing={loaded.refreshing} pull={loaded.pull}>
            <Voided {...detail.stock_record} />
            <Card>
              <StockRecordFacts detail={detail} />
              <AttachmentsView
                style={styles.pictures}
                attachments={detail.stock_record.attachments ?? []}
                playAudioKey={`stock_record_id:${detail.stock_record.id}`}
              />
            </Card>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * Gets the fields of the record as props and draws nothing unless `abandoned` is set. A missing
 * reason leaves the text after the colon empty.
 */
const Voided = ({ abandoned, abandoned_reason = '' }: StockRecordDetail['stock_record']) =>
  abandoned && (
    <Card>
      <View style={styles.voided}>
        <Text style={[text.name, styles.red]}>本记录已作废</Text>
        <Text style={[text.body, styles.red]}>作废原因：{abandoned_reason}</Text>
      </View>
    </Card>
  );

const styles = StyleSheet.create({
  pictures: { marginTop: 8 },
  voided: { gap: 4 },
  red: { color: color.absent },
});
