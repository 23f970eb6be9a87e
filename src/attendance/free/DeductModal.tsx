/*
 * A bottom sheet that edits one deduction (a card, an amount and a reason), starting from the
 * values its opener passes in. Each edit goes through change, which updates the sheet's own state
 * and hands the whole merged deduction to onChange, so the opener holds the latest values even if
 * the sheet is dismissed. Submitting checks the fields, builds the request and gives it to send.
 * The sheet closes with 'done' only when send resolves to true; otherwise it stays open with
 * everything still filled in.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, radius, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { type Closable, useModal } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import type { StudentCard } from '../../cards/StudentCard';
import { Avatar } from '../../common/controls/Avatar';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { useSubmit } from '../../common/form/useSubmit';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { SelectStudentCardModal } from '../../lessons/joining/SelectStudentCardModal';
import type { Student } from '../../students/Student';
import type { signsSimple } from '../ConsumeApi';
import { MOST_CONSUMED } from '../useChangeLessonConsume';

/** What has been filled in. */
export interface Deduction {
  card: StudentCard;
  /** As it was typed. */
  count: string;
  reason: string;
}
interface Props extends Deduction, Closable<'done'> {
  student: Student;
  cards: StudentCard[];
  /** Hears of every change, so that the sheet can open again as it was left. */
  onChange: (deduction: Deduction) => void;
  /** Resolves with whether it was sent. */
  send: (sent: Parameters<typeof signsSimple>[0], card: StudentCard) => Promise<boolean>;
}

const HOURS = { title: '请输入课时数', placeholder: '输入课时数', unit: '课时' };
const YUAN = { title: '设置扣费金额\n单位(元)', placeholder: '输入金额', unit: '元' };

/** Takes something off one of a student's cards, and says why. */
export function DeductModal({ student, cards, onChange, send, close, ...given }: Props) {
  const openModal = useModal();
  // The passed values count only on the first render; after that this state leads, and the opener
  // merely follows through onChange.
  const [deduction, setDeduction] = useState<Deduction>(given);
  const { card, count, reason } = deduction;
  const category = card.card_type?.category;
  // A duration card shows no amount row and needs no amount on submit. A card without a card_type
  // has no category, so it still counts as one that needs a number.
  const isCounted = category !== 'duration';
  // Only class_hour is asked for in hours; the other categories, and a missing one, get yuan. The
  // unit is split off for the row's value, so that only title and placeholder are spread into the
  // prompt.
  const { unit, ...words } = category === 'class_hour' ? HOURS : YUAN;

  const change = useStable((fresh: Partial<Deduction>) => {
    const changed = { ...deduction, ...fresh };
    setDeduction(changed);
    onChange(changed);
  });
  async function chooseCard() {
    const chosen = await openModal(SelectStudentCardModal, { title: '选择所用课卡', rows: cards });
    // A new card empties the amount, because the number was typed in the old card's unit: 80 yuan
    // must not turn into 80 class hours. The reason stays. Dismissing the picker changes nothing.
    if (chosen) change({ card: chosen, count: '' });
  }
  async function askCount() {
    const typed = await openModal(CommonAlertInput, {
      ...words,
      text: count,
      keyboardType: 'decimal-pad',
      dot_num: 2,
      // The prompt closes only through closeModal, so a number above the limit gives a toast and
      // leaves the prompt open for another try. The limit itself is still accepted.
      onConfirm: (typed, closeModal) =>
        Number(typed) > MOST_CONSUMED ? toast('数值过大,请重新输入') : closeModal(),
    });
    // Dismissing the prompt or confirming it empty keeps the amount that was there before.
    if (typed) change({ count: typed });
  }
  const submit = useSubmit(async () => {
    if (isCounted && !count) return toast('请输入扣课数量');
    if (!reason) return toast('请输入扣课原因');
    // The amount travels as the text that was typed. A duration card has no amount to type, so it
    // sends '1'.
    const sent = {
      student_id: student.id,
      student_card_id: card.id,
      used_count: isCounted ? count : '1',
      reason,
    };
    const isSent = await send(sent, card);
    if (isSent) close('done');
  });

  return (
    <CommonBottomSheet title="自由扣课" modalMaxHeightScreenMultiply={0.8}>
      <View style={styles.student}>
        <Avatar size={40} uri={student.avatar_uri} />
        <Text style={styles.name} numberOfLines={1}>
          {student.name}
        </Text>
      </View>
      <Rows bare>
        <PickedRow label="所用课卡" value={card.card_type?.name} onPress={chooseCard} />
        {isCounted && (
          <PickedRow
            label="扣课数量"
            value={count && `${count}${unit}`}
            placeholder="请选择"
            onPress={askCount}
          />
        )}
      </Rows>
      <TextInput
        style={styles.reason}
        multiline
        value={reason}
        onChangeText={(reason) => change({ reason })}
        accessibilityLabel={LocalizedString('备注')}
        placeholder="输入扣课原因（必填）"
        placeholderTextColor={color.hint}
      />
      <SheetButton title="确定扣课" onPress={submit} />
    </CommonBottomSheet>
  );
}

const styles = StyleSheet.create({
  student: {
    paddingHorizontal: space.inside,
    paddingBottom: 8,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  name: { ...text.name, flexShrink: 1 },
  reason: {
    ...text.row,
    minHeight: 72,
    marginTop: 8,
    marginHorizontal: space.inside,
    padding: 12,
    borderRadius: radius.card,
    textAlignVertical: 'top',
    backgroundColor: color.bg,
  },
});
