/*
 * Renders a pressable card telling which student's card an order was paid with, how much was taken
 * from it, the money that stands for and the service charge. It holds no state: the figures come
 * straight from move_out_from_info, which can be neither null nor undefined, so the caller decides
 * whether the card appears. A press is handed to onPress.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { unitOf } from '../../common/CardCategory';
import { Avatar } from '../../common/controls/Avatar';
import { Card } from '../../common/controls/Card';
import { InfoLine } from '../../common/controls/InfoLine';
import { NameLine } from '../../common/controls/NameLine';
import { Tag } from '../../common/controls/Tag';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import type { StudentOrder } from '../../orders/StudentOrder';

interface Props {
  move_out_from_info: NonNullable<StudentOrder['move_out_from_info']>;
  onPress: () => void;
}

/** Whose card an order was paid with, and how much of it. */
export function StudentOrderDetailMoveOutFromItem({ move_out_from_info, onPress }: Props) {
  // A missing count becomes 0, while the two money totals stay in sums and reach moneyOf as they
  // are, perhaps undefined. When the card type yields no unit, 课时 stands in, so a count of 3 reads
  // 3课时.
  const { student, card_type, total_move_out_count: count = 0, ...sums } = move_out_from_info;
  return (
    <Card title="转出信息" right={<Text style={text.small}>查看详情</Text>} onPress={onPress}>
      <InfoLine
        title="转出学员："
        value={
          <View style={styles.student}>
            <Avatar size={24} uri={student?.avatar_uri} />
            <NameLine name={student?.name} look={text.body}>
              {student?.deleted && <Tag tone="grey" title="已删除" />}
            </NameLine>
          </View>
        }
      />
      <InfoLine title="转出课卡：" value={card_type?.name} />
      <InfoLine title="转出数量：" value={`${count}${unitOf(card_type?.type) || '课时'}`} />
      <InfoLine title="转出金额：" value={moneyOf(sums.total_move_out_amount)} />
      <InfoLine title="手续费：" value={moneyOf(sums.total_service_charge)} />
    </Card>
  );
}

const styles = StyleSheet.create({
  student: { flex: 1, gap: 8, flexDirection: 'row', alignItems: 'center' },
});
