/*
 * Collects a reason and, if wanted, a day of return, then sends the pause of one student. The
 * button in the header starts the submit, which checks the entries, sends them and goes back. The
 * day counts only while its switch is on.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { DayRow } from '../../common/form/DayRow';
import { FormNote } from '../../common/form/FormNote';
import { LongText } from '../../common/form/LongText';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { moveDay, todayIs } from '../../common/time/Day';
import { requestApplyPauseStudent } from '../../students/StudentApi/record';

/** Lets a student stay away from all classes, for good or until a day. */
export default function StudentApplyPause({ student_id = 0 }) {
  const goBack = useGoBack();
  const [reason, setReason] = useState('');
  const [hasEnd, setHasEnd] = useState(false);
  // An empty string means that no day has been picked yet.
  const [end, setEnd] = useState('');

  // The reason is required in any case, the day only with the switch on. Either toast ends the
  // submit before the request, and what was entered stays.
  const confirmData = useSubmit(async () => {
    if (!reason) return toast('请输入休学原因');
    if (hasEnd && !end) return toast('请选择复课时间');
    // With the switch off the date is left out altogether. Otherwise it goes as Unix seconds, not
    // milliseconds.
    await requestApplyPauseStudent({
      student_id,
      reason,
      ...(hasEnd && { auto_cancel_pause_date: dayjs(end).unix() }),
    });
    goBack();
  });

  // The earliest day offered is tomorrow: today moved by 1.
  return (
    <Page right={<HeaderButton title="确定" onPress={confirmData} />}>
      <Scroll>
        <FormNote>休学后，学员将从所有班级中停课</FormNote>
        <LongText value={reason} onChange={setReason} placeholder="输入原因(必填)" />
        <Rows>
          <SwitchRow
            label="定期自动复课"
            isOn={hasEnd}
            onChange={(isOn) => {
              // Each flip clears the day, so switching off and on again can't bring back an
              // earlier choice.
              setHasEnd(isOn);
              setEnd('');
            }}
          />
          {hasEnd && (
            <DayRow
              label="复课时间"
              title="请选择复课时间"
              placeholder="选择日期 "
              limits={{ first: moveDay(todayIs(), 1), years: [0, 100] }}
              value={end}
              onChange={setEnd}
            />
          )}
        </Rows>
      </Scroll>
    </Page>
  );
}
