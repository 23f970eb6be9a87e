/*
 * Asks whether a payment was found on its account and sends the answer together with a note. Both
 * buttons go through the same send and differ only in the status. The modal closes with 'done'
 * once the request has succeeded, which tells the opener to load the payment again.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, radius, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { TextInput } from '../../app/TextInput';
import type { Closable } from '../../app/useModal';
import { Button } from '../../common/controls/Button';
import { SideBySide } from '../../common/controls/SideBySide';
import { useSubmit } from '../../common/form/useSubmit';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { requestUpdateReconciliation } from '../FinanceApi';

interface Props extends Closable<'done'> {
  payment_id: number;
  /** As it stands. */
  note?: string;
}

/** Says whether a payment was found on its account. */
export function ReconciliationModal({ payment_id, close, ...known }: Props) {
  // The field starts from the earlier note, so confirming a payment that was once marked as an
  // exception sends that note again unless it was changed.
  const [note, setNote] = useState(known.note ?? '');
  const send = useSubmit(async (status: 'confirmed' | 'exception') => {
    // An exception has to be explained, a confirmation may go without a note. Returning here
    // leaves the modal open.
    if (status === 'exception' && !note) return toast('请输入对账备注');
    await requestUpdateReconciliation({ payment_id, status, note });
    close('done');
  });
  return (
    <CommonBottomSheet title="对账情况">
      <TextInput
        style={styles.note}
        multiline
        value={note}
        onChangeText={setNote}
        accessibilityLabel="对账备注"
        placeholder="输入对账备注"
        placeholderTextColor={color.hint}
      />
      <View style={styles.buttons}>
        <SideBySide>
          <Button title="标记异常" kind="secondary" onPress={() => send('exception')} />
          <Button title="确认对账" onPress={() => send('confirmed')} />
        </SideBySide>
      </View>
    </CommonBottomSheet>
  );
}

/**
 * On Android a multiline field centres its text vertically unless textAlignVertical says
 * otherwise.
 */
const styles = StyleSheet.create({
  note: {
    ...text.row,
    minHeight: 96,
    marginHorizontal: space.inside,
    padding: 12,
    borderRadius: radius.card,
    textAlignVertical: 'top',
    backgroundColor: color.bg,
  },
  buttons: { paddingHorizontal: space.inside, paddingTop: 16 },
});
