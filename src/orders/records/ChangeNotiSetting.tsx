/*
 * Loads a setting, shows it as one switch and sends each turn of it to the server; the switch
 * appears once the loading has ended, be it with data or an error.
 */
import { useState } from 'react';
import { Page } from '../../app/Page';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { useLoad } from '../../common/load/useLoad';
import { getStudentOrderSetting, requestUpdateStudentOrderSetting } from '../StudentOrderApi/lists';

/** Whether the user is told of orders that are placed or paid. */
export default function ChangeNotiSetting() {
  const { data, error } = useLoad(getStudentOrderSetting);
  // Until the first turn the state is undefined and the loaded value shows through as its default,
  // so nothing has to copy it in. After that the state wins.
  const [isOn = data?.student_order_notify, setOn] = useState<boolean>();
  const turn = useSubmit(async (next: boolean) => {
    // Has to succeed before setOn runs; if it throws, the switch keeps its old position.
    await requestUpdateStudentOrderSetting(next);
    setOn(next);
  });
  return (
    <Page>
      {(data || error) && (
        <Scroll>
          <Rows>
            <SwitchRow label="推送通知" isOn={isOn} onChange={turn} />
          </Rows>
          <FormNote>开启后，系统将向您推送下单/支付通知</FormNote>
        </Scroll>
      )}
    </Page>
  );
}
