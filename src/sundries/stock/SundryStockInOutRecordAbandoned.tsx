/*
 * Asks for a reason and then voids the stock record whose id it was opened with. Pressing the
 * button runs through three steps in order: the reason must be there, the user must confirm, and
 * the request must succeed before the page closes.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ask } from '../../common/ask';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { FormNote } from '../../common/form/FormNote';
import { LongText } from '../../common/form/LongText';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { requestAbandonedSundryStockRecord } from '../SundryApi/stock';

/**
 * Stands on the page and again in the question, so both always say the same.
 */
const HINT = '作废后,库存数量会更新';

/** Takes a movement of goods back, for a reason. */
export default function SundryStockInOutRecordAbandoned({
  stock_record_id,
}: {
  stock_record_id: number;
}) {
  const goBack = useGoBack();
  const [abandoned_reason, setReason] = useState('');
  const submit = useSubmit(async () => {
    if (!abandoned_reason) return toast('请输入作废原因');
    Keyboard.dismiss();
    // Whoever declines stays on the page, with the reason still typed in.
    if (!(await ask('确定作废此记录？', { message: HINT, destructive: true }))) return;
    // Awaited before going back: if the request fails, `goBack` isn't reached and the page stays
    // open.
    await requestAbandonedSundryStockRecord({ stock_record_id, abandoned_reason });
    goBack();
  });
  return (
    <Page right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <FormNote>{HINT}</FormNote>
        <LongText
          placeholder="输入作废原因"
          value={abandoned_reason}
          onChange={setReason}
          autoFocus
        />
      </Scroll>
    </Page>
  );
}
