/*
 * Edits the last day of a purchase, or takes it away. The switch and the day live in one state
 * object that ValidityRows shows and changes, and that isComplete checks before anything is sent.
 * The category picks the label here and the path in requestChangeExpireDate.
 */
import { useState } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import type { CardCategory } from '../../common/CardCategory';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { LongText } from '../../common/form/LongText';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { isComplete, ValidityRows } from '../../common/form/ValidityRows';
import { requestChangeExpireDate } from '../StudentCardApi/purchase';

interface Props {
  rights_id?: number;
  category?: CardCategory;
  /** Empty where it has none. */
  expire_date: string;
}

/** Gives a purchase another last day, or none. */
export default function StudentCardChangeExpireDate(props: Props) {
  const { rights_id = 0, category = 'class_hour', expire_date } = props;
  const goBack = useGoBack();
  // An empty day starts with the switch off, any other with it on.
  const [validity, setValidity] = useState({ isOn: !!expire_date, day: expire_date });
  const [note, setNote] = useState('');

  const submit = useSubmit(async () => {
    // An unfinished choice ends here: no request, and the page stays open.
    if (!isComplete(validity)) return;
    const { isOn, day } = validity;
    // With the switch off the day is left out whatever the state still holds, so swOn 0 never
    // travels with a day.
    await requestChangeExpireDate(category, {
      rights_id,
      swOn: isOn ? 1 : 0,
      expire_date: isOn ? day : undefined,
      note: note || undefined,
    });
    goBack();
  });

  return (
    <Page right={<HeaderButton title="保存" onPress={submit} />}>
      <Scroll>
        <Rows>
          <ValidityRows
            label={category === 'fee' ? '储值存在有效期' : '课时存在有效期'}
            value={validity}
            onChange={setValidity}
          />
        </Rows>
        <LongText placeholder="请输入备注" value={note} onChange={setNote} />
      </Scroll>
    </Page>
  );
}
