/*
 * Draws one row for a purchase's contract: a way to start one while there is no id, otherwise its
 * state and a link to it. Title and tone come from the shared `CONTRACT_STATES` instead of a table
 * kept here.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { ArrowLink } from '../../common/controls/ArrowLink';
import { ListRow } from '../../common/controls/ListRow';
import { Row } from '../../common/controls/Row';
import { Tag } from '../../common/controls/Tag';
import { CONTRACT_STATES } from '../../finance/contracts/contractStates';
import type { OrderCardEntry } from '../../orders/StudentOrder';

interface Props {
  contract: OrderCardEntry['contract'];
  onPress: (contract_id?: number) => void;
}

/** The contract of a purchase, or the way to one. */
export function ItemContractRow({ contract: { contract_id, status } = {}, onPress }: Props) {
  // Here `onPress` gets no id, which tells the caller to start a contract.
  if (!contract_id) return <ListRow title="发起合同" onPress={() => onPress()} />;
  const state = status && CONTRACT_STATES[status];
  // The tone alone decides the form: orange gives a tag, another tone plain text. Changing a tone
  // in the shared table therefore changes this row too.
  const isOpen = state?.tone === 'orange';
  return (
    <Row onPress={() => onPress(contract_id)}>
      <Text style={text.row}>合同：{!isOpen && state?.title}</Text>
      {isOpen && <Tag {...state} />}
      <View style={styles.space} />
      <ArrowLink title="查看详情" />
    </Row>
  );
}

const styles = StyleSheet.create({ space: { flex: 1 } });
