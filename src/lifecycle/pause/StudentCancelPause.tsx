/*
 * Ends a student's pause and can extend their cards by a number of days. The length of the pause
 * is worked out from pause_time when the page opens; it is shown as text and also supplies the
 * suggested extension. Submitting sends the return, with the days only if the extension is
 * switched on, and goes back once sendOnce reports success.
 */
import { useState } from 'react';
import { text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { WithFigures } from '../../common/controls/WithFigures';
import { NumberRow } from '../../common/form/NumberRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { requestCancelStudentPause } from '../../students/StudentApi/record';

const HOUR = 3600;

/** "1天1小时" */
function durationText(hours: number) {
  // 49 hours give 2 days and 1 hour, and 48 hours give just the days. With 0 hours both parts are
  // empty, so the text for less than an hour takes over.
  const [days, rest] = [Math.floor(hours / 24), hours % 24];
  return `${days ? `${days}天` : ''}${rest ? `${rest}小时` : ''}` || '不足一小时';
}

interface Props {
  student_id: number;
  /** Unix seconds: when the pause began. */
  pause_time: number;
}

/** Brings a student back, and lets their cards last as much longer as they were away. */
export default function StudentCancelPause({ student_id, pause_time }: Props) {
  const goBack = useGoBack();
  const sendOnce = useSendOnce({ done: '学员可能已复课', seen: '学员详情' });
  // Computed once, on the first render, so the figure stays the same while the page is open.
  // Date.now() is in milliseconds, pause_time in seconds: 7500 seconds make 2 full hours. Should
  // the device's clock be behind pause_time, the result is 0 and not negative.
  const [hours] = useState(() => Math.max(0, Math.floor((Date.now() / 1000 - pause_time) / HOUR)));
  const [isLonger, setIsLonger] = useState(false);
  // Only full days count: 47 hours suggest 1. It is a string because the field edits it, and it
  // becomes a number on sending.
  const [days, setDays] = useState(`${Math.floor(hours / 24)}`);

  // An emptied field matters only while the extension is on; when it is off, delay_days isn't sent
  // at all.
  const submit = useSubmit(async () => {
    if (isLonger && !days) return toast('请输入顺延天数');
    const resumed = {
      student_id,
      confirm_resume: true,
      ...(isLonger && { delay_days: Number(days) }),
    };
    if (await sendOnce(resumed, requestCancelStudentPause)) goBack();
  });

  return (
    <Page right={<HeaderButton title="确定" onPress={submit} />}>
      <Scroll>
        <Card>
          <Text style={text.small}>共休学</Text>
          <WithFigures style={text.name} figure={text.figure}>
            {durationText(hours)}
          </WithFigures>
        </Card>
        <Rows>
          <SwitchRow label="课卡有效期顺延" isOn={isLonger} onChange={setIsLonger} />
          {isLonger && (
            <NumberRow
              label="有效期顺延天数"
              placeholder="请输入天数"
              max={9999}
              unit="天"
              value={days}
              onChange={setDays}
            />
          )}
        </Rows>
      </Scroll>
    </Page>
  );
}
