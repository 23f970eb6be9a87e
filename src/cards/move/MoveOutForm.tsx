/*
 * The first step of a transfer: choosing which purchases leave a card, and how much of each. The
 * rows are the one state that counts; the items to send, their totals and whether everything
 * leaves are worked out from them on each render. Ticking a row goes through the modal, whose
 * answer replaces that row, while unticking is immediate. 确定 packs the choice into a MoveOut,
 * which goes either to another card or into a new order.
 */
import { useNavigation } from '@react-navigation/native';
import Inbox from 'lucide-react-native/icons/inbox';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { layout, space } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Picture } from '../../app/Picture';
import { useModal } from '../../app/useModal';
import { type CardCategory, unitOf } from '../../common/CardCategory';
import { chooseAction } from '../../common/choose';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Rows } from '../../common/controls/Rows';
import { WithFigures } from '../../common/controls/WithFigures';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import type { StudentCard } from '../StudentCard';
import type { MovableRights } from '../StudentCardApi/moving';
import {
  isWhole,
  itemsOf,
  MOVED,
  type MoveOut,
  type MoveOutRow,
  rowOf,
  totalOf,
} from './MoveOutRow';
import { MoveOutRowView } from './MoveOutRowView';
import { SetMoveCountAndAmountModal } from './SetMoveCountAndAmountModal';

interface Props {
  /**
   * Read once, when the form is first shown: a later list doesn't change the rows. It travels on
   * unchanged in the MoveOut.
   */
  order_rights: MovableRights[];
  category: CardCategory;
  student_card?: StudentCard;
  student?: StudentCard['student'];
}

export function MoveOutForm({ order_rights, category, student_card, student }: Props) {
  const navigation = useNavigation();
  const openModal = useModal();
  const [rows, setRows] = useState(() => order_rights.map((rights) => rowOf(rights, category)));
  // On from the start, but it has no say until everything leaves the card.
  const [terminated_card, setTerminated] = useState(true);
  const items = itemsOf(rows);
  const total = totalOf(items);
  // With one purchase whole and 3 of 5 taken from another this is false, and neither the note nor
  // the switch shows.
  const isAll = rows.every(isWhole);
  // Has to stay below the hooks, which must run in the same order on each render. It also catches
  // the empty list, for which `every` above would say true.
  if (!rows.length) return <Picture icon={Inbox} text="暂无可用于转出的课时包" />;

  // Works on the rows as they are when it runs, not as they were when the modal opened, so other
  // rows keep their changes.
  const put = (fresh: MoveOutRow) =>
    setRows((old) =>
      old.map((row) => (row.order_rights_id === fresh.order_rights_id ? fresh : row)),
    );
  async function edit(row: MoveOutRow) {
    const edited = await openModal(SetMoveCountAndAmountModal, { row, category });
    // Closing the modal without an answer changes nothing: a row that wasn't ticked stays so.
    if (edited) put({ ...edited, is_selected: true });
  }

  function goOn() {
    if (!items.length) return toast('至少选择一项转出');
    // terminated_card is sent only if everything leaves. Spreading a false isAll adds no field, so
    // a switch set earlier has no effect once a part stays behind. The sum is in fen.
    const moveOut: MoveOut = {
      student,
      student_card,
      move_out_info: {
        student_card_id: student_card?.id ?? 0,
        move_out_items: items,
        ...(isAll && { terminated_card }),
      },
      order_rights,
      sum_move_out_amount: total.amount,
    };
    // The labels are what the user reads. Both pages get the same MoveOut and differ only in what
    // they do with it.
    const ways = {
      无差价转到其他课卡: () => jumpPage(navigation, 'student_card_move_in', moveOut),
      '将转出金额抵扣,购买其他课卡或杂费': () =>
        jumpPage(navigation, 'create_student_order', moveOut),
    };
    chooseAction(ways, { title: '选择转入方式' });
  }

  return (
    <>
      <View style={styles.body}>
        <Scroll>
          <Rows>
            {rows.map((row) => (
              <MoveOutRowView
                key={row.order_rights_id}
                row={row}
                unit={unitOf(category)}
                toggle={() => (row.is_selected ? put({ ...row, is_selected: false }) : edit(row))}
                edit={() => edit(row)}
              />
            ))}
          </Rows>
          {isAll && (
            <>
              <FormNote>{MOVED[category].all}已全部转出</FormNote>
              <Rows>
                <SwitchRow label="转出后终止课卡" isOn={terminated_card} onChange={setTerminated} />
              </Rows>
            </>
          )}
        </Scroll>
      </View>
      {total.count > 0 && (
        <View style={[layout.column, styles.total]}>
          <WithFigures>
            {`转出合计：${total.count}${unitOf(category)}，${moneyOf(total.amount)}`}
          </WithFigures>
        </View>
      )}
      <BottomBar>
        <Button title="确定" onPress={goOn} />
      </BottomBar>
    </>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  total: { paddingHorizontal: space.text, paddingVertical: 12 },
});
