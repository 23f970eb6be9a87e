/*
 * Draws one row for a purchase's contract: without a contract id it offers to start one, with an
 * id it opens that contract. The status is looked up in two tables, where a waiting state becomes
 * an orange tag and an ended one plain text behind the label.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { ArrowLink } from '../../common/controls/ArrowLink';
import { ListRow } from '../../common/controls/ListRow';
import { Row } from '../../common/controls/Row';
import { Tag } from '../../common/controls/Tag';
import type { ContractStatus, OrderCardEntry } from '../../orders/StudentOrder';

/**
 * No status stands in both tables. One that is in neither leaves just the label and the link.
 */
const WAITING: Partial<Record<ContractStatus, string>> = {
  wait_sign: '待签署',
  wait_certification: '待认证',
  filling_out: '填写中',
};
const ENDED: Partial<Record<ContractStatus, string>> = {
  refused: '已拒签',
  succeed: '签署完成',
  revoked: '已撤销',
};

interface Props {
  contract: OrderCardEntry['contract'];
  onPress: (contract_id?: number) => void;
}

/** The contract of a purchase, or the way to one. */
export function ContractRow({ contract: { contract_id, status } = {}, onPress }: Props) {
  // Calling `onPress` without an id is the caller's sign to start a contract. A missing `contract`
  // ends up here too, through its empty default.
  if (!contract_id) return <ListRow title="发起合同" onPress={() => onPress()} />;
  const waiting = status && WAITING[status];
  return (
    <Row onPress={() => onPress(contract_id)}>
      <Text style={text.row}>合同：{status && ENDED[status]}</Text>
      {waiting && <Tag title={waiting} tone="orange" />}
      <View style={styles.space} />
      <ArrowLink title="查看详情" />
    </Row>
  );
}

const styles = StyleSheet.create({ space: { flex: 1 } });
