/*
 * Shows one bought card as a row, built from one entry of an order's allocation info. The name,
 * the classes and the state of the contract are read from that entry on each render and no state
 * is kept here, so the row changes when its parent passes a new entry. One chip leads to choosing
 * classes for this student's card, the other to the contract for the same order item.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { useAppWindow } from '../../app/WindowParams';
import { ActionChip } from '../../common/controls/ActionChip';
import { Row } from '../../common/controls/Row';
import { openContract } from '../../orders/openContract';
import type { AllocateInfo } from '../../orders/StudentOrderApi';
import type { NamedStudent } from '../../students/Student';

interface Props {
  info: AllocateInfo;
  student?: NamedStudent;
}

/** A card that has been bought: it can go into classes, and a contract can follow. */
export function BoughtCard({ info, student }: Props) {
  const { card, bind_streams = [], contract, student_order_item_id } = info;
  const navigation = useNavigation();
  const { vcIdentifier } = useAppWindow();
  const name = card?.card_type?.name;
  // A stream without a class name yields an empty array, which flatMap drops: names A, none and B
  // become A and B, so the joined text has no stray separator.
  const classes = bind_streams.flatMap(({ current_class }) => current_class?.name || []);
  const contract_id = contract?.contract_id;

  // Serves both captions of the contract chip. Before a contract exists contract_id is undefined,
  // and the order item id still says what the contract is for.
  const showContract = () =>
    openContract(vcIdentifier, 'student_order_pay_success', {
      contract_id,
      student_order_item_id,
      title: name,
      student,
    });
  return (
    <Row>
      <View style={styles.content}>
        <View>
          <Text style={text.name}>{name}</Text>
          {classes.length > 0 && <Text style={text.small}>{classes.join('、')}</Text>}
        </View>
        <View style={styles.chips}>
          {card && student && (
            <ActionChip
              title={classes.length ? '继续分班' : '去分班'}
              onPress={() =>
                jumpPage(navigation, 'student_join_class_list', {
                  student_id: student.id,
                  student_name: student.name,
                  student_card_id: card.id,
                })
              }
            />
          )}
          <ActionChip quiet title={contract_id ? '已发起' : '发起合同'} onPress={showContract} />
        </View>
      </View>
    </Row>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, paddingVertical: 16, gap: 12 },
  chips: { gap: 12, flexDirection: 'row' },
});
