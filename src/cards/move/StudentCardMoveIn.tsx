/*
 * The second step of a transfer: choosing the student and the card that receive it, and how much
 * arrives. What leaves was settled before and is only shown here, while the count that comes in is
 * typed afresh and not derived from it. The pickers are pages of their own that answer through
 * callbacks. On 确定 the fields are checked, the transfer is sent once, and the user returns to the
 * card it left.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, popToPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { CARD_COUNTS } from '../../common/CardCategory';
import { Card } from '../../common/controls/Card';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Person } from '../../common/controls/Person';
import { Rows } from '../../common/controls/Rows';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import { LongText } from '../../common/form/LongText';
import { NumberRow } from '../../common/form/NumberRow';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { isComplete, lastDayOf, NO_END, ValidityRows } from '../../common/form/ValidityRows';
import { requestStudentCardMoveOutInfo } from '../StudentCardApi/moving';
import { canStillMove } from './canStillMove';
import { MOVED, type MoveOut, totalOf } from './MoveOutRow';

/** What the card picker hands back: a card that the student has, or a card type for a new one. */
interface PickedCard {
  /**
   * Set for a card that exists already; it wins over card_type_id when both are there.
   */
  student_card_id?: number;
  card_type_id?: number;
  name?: string;
}

/** The second step of a transfer without a difference in price: who gets it, and on which card. */
export default function StudentCardMoveIn({ student, student_card, ...moveOut }: MoveOut) {
  const { move_out_info } = moveOut;
  const navigation = useNavigation();
  const sendOnce = useSendOnce({ done: '可能已转出', seen: '课卡详情' });
  // Starts with the student whose card it leaves, so moving between two cards of one student needs
  // no choice here.
  const [target, setTarget] = useState(student);
  const [card, setCard] = useState<PickedCard>({});
  const [count, setCount] = useState('');
  const [validity, setValidity] = useState(NO_END);
  const [note, setNote] = useState('');

  // The type of the card that is left. Its category sets the unit, the decimals and the words for
  // both sides; without a card the form counts lessons.
  const {
    id: card_type_id = 0,
    name: from,
    category = 'class_hour',
  } = student_card?.card_type ?? {};
  const { unit, places, max } = CARD_COUNTS[category];
  const { count: counted, all } = MOVED[category];
  const moved = totalOf(move_out_info.move_out_items);
  // True as well when neither side has an id.
  const isOwn = target?.id === student?.id;

  const pickStudent = () =>
    jumpPage(navigation, 'select_student_list', {
      selectStudent: (picked: NonNullable<MoveOut['student']>) => {
        // A card picked for one student can't stand for another, so it is dropped. Picking the
        // same student again keeps it.
        if (picked.id !== target?.id) setCard({});
        setTarget(picked);
      },
    });
  // The card that is left and its type are passed along only while the student stays the same; for
  // someone else they would say nothing.
  const pickCard = () =>
    jumpPage(navigation, 'sel_all_card_list', {
      student_id: target?.id ?? 0,
      student_card_id: isOwn ? move_out_info.student_card_id : 0,
      selected_card_type_ids: isOwn ? [card_type_id] : [],
      move_out_card_type_category: category,
      sel_finish: setCard,
    });

  const submit = useSubmit(async () => {
    // From here on card_type_id is the picked type and hides the outer one, which belongs to the
    // card that is left.
    const { student_card_id, card_type_id } = card;
    if (!student_card_id && !card_type_id) return toast('请选择课卡');
    if (!count) return toast(`请输入转入${all}`);
    // Needed besides the check above: the count is text, and "0" isn't empty.
    if (!Number(count)) return toast(`转入${counted}不能为0`);
    if (!isComplete(validity)) return;
    if (!note) return toast('请输入转出原因');

    // Hides the totals of the same name inside submit. It names either the existing card or the
    // type for a new one, not both.
    const moved = {
      student_id: target?.id ?? 0,
      move_out_info,
      ...(student_card_id ? { student_card_id } : { card_type_id }),
      move_in_count: Number(count),
      expire_date: lastDayOf(validity),
      note,
    };
    // The last argument gives the transfer again only if canStillMove agrees, and undefined if
    // not, so that what has left the card already isn't moved a second time.
    const isSent = await sendOnce(moved, requestStudentCardMoveOutInfo, async () =>
      (await canStillMove(moveOut)) ? moved : undefined,
    );
    // Without success the form stays as it is, with all that was typed.
    if (!isSent) return;
    // Goes back to the card that was left, not to the one that received, and past the first step
    // in between.
    popToPage(navigation, 'student_card_detail', {
      student_card_id: move_out_info.student_card_id,
    });
  });

  return (
    <Page right={<HeaderButton title="确定" onPress={submit} />}>
      <Scroll>
        <Card>
          <View style={styles.lines}>
            <Text style={text.name}>
              转出自: {student?.name}-{from}
            </Text>
            <Text style={text.body}>
              转出{all}: {moved.count}
              {unit}
            </Text>
            {moved.charge > 0 && <Text style={text.body}>手续费: {moneyOf(moved.charge)}</Text>}
            <Text style={text.body}>转出金额: {moneyOf(moved.amount)}</Text>
          </View>
        </Card>
        <Rows>
          <PickedRow label="转入学员" onPress={pickStudent}>
            <Person of={target ?? {}} />
          </PickedRow>
          <PickedRow
            label="课卡"
            value={card.name}
            placeholder="选择已有课卡或新增课卡"
            onPress={pickCard}
          />
          <NumberRow
            label={`转入${counted}`}
            placeholder={`输入${counted}`}
            places={places}
            max={max}
            unit={unit}
            value={count}
            onChange={setCount}
          />
          {category !== 'duration' && (
            <ValidityRows label={`${all}存在有效期`} value={validity} onChange={setValidity} />
          )}
        </Rows>
        <LongText placeholder="输入原因(必填)" value={note} onChange={setNote} />
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  lines: { gap: 4 },
});
