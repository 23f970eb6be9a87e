/*
 * Lists the earlier versions of an order, each as a card with what was bought, when it became
 * history and its amount. Every version has an order id of its own, which serves as its key and
 * opens the usual order detail page on that version. The cards are numbered from the length of the
 * list, so their titles depend on the order in which the versions arrive.
 */
import { useNavigation } from '@react-navigation/native';
import Inbox from 'lucide-react-native/icons/inbox';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Card } from '../../common/controls/Card';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { boughtLines } from '../../orders/records/orderLines';
import {
  getStudentOrderHistoryList,
  type OrderVersion,
} from '../../orders/StudentOrderApi/records';

interface Props {
  student_order_id: number;
}

/** What an order was before each change, the first one on top. */
export default function StudentOrderHistoryOrder({ student_order_id }: Props) {
  const navigation = useNavigation();
  // Without history_orders in the answer the list is empty, and the page shows the picture with
  // 暂无历史记录.
  const load = useLoad((loading) => getStudentOrderHistoryList({ student_order_id }, loading));
  // The titles count down as the list goes on: of three versions the first has 3 - 0 and reads
  // 3次修改前, the last has 3 - 2 and reads 1次修改前. This relies on the oldest coming first; sorting the
  // list the other way would need the count turned round, too.
  return (
    <Page>
      <Loaded {...load}>
        {({ history_orders: versions = [] }) => (
          <Scroll pull={load.pull} refreshing={load.refreshing}>
            {!versions.length && <Picture icon={Inbox} text="暂无历史记录" />}
            {versions.map((version, place) => (
              <Version
                key={version.order.id}
                version={version}
                before={versions.length - place}
                onPress={() =>
                  jumpPage(navigation, 'student_order_detail', {
                    student_order_id: version.order.id,
                  })
                }
              />
            ))}
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

interface VersionProps {
  version: OrderVersion;
  /** How many changes ago. */
  before: number;
  onPress: () => void;
}

function Version({ version, before, onPress }: VersionProps) {
  const { amount, to_history_time } = version.order;
  // The Text for the date stays even when there is no to_history_time. With space-between a lone
  // amount would move to the left edge, so the empty Text holds it at the right.
  return (
    <Card title={`${before}次修改前`} onPress={onPress}>
      {boughtLines(version).map((line, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two purchases may read alike
        <Text key={place} style={styles.line}>
          {line.trimEnd()}
        </Text>
      ))}
      <View style={styles.bottom}>
        <Text style={text.small}>
          {!!to_history_time && formatTime(to_history_time, 'YYYY年MM月DD日')}
        </Text>
        <Text style={text.amount}>{moneyOf(amount)}</Text>
      </View>
    </Card>
  );
}

/**
 * The line height stands after the spread of the body text, so that it wins over one given there.
 */
const styles = StyleSheet.create({
  line: { ...text.body, lineHeight: 22 },
  bottom: { marginTop: 12, flexDirection: 'row', justifyContent: 'space-between' },
});
