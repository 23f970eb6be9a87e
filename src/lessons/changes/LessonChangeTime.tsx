import { useState } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { DayRow } from '../../common/form/DayRow';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { SpanRows } from '../../common/form/SpanRows';
import { SwitchRow } from '../../common/form/SwitchRow';
import { spanOf } from '../../common/form/TimeRow';
import { useSubmit } from '../../common/form/useSubmit';
import { sendConfirmed } from '../../common/load/sendConfirmed';
import { useJoining } from '../conflicts/useJoining';
import { requestChangeLessonTime, requestLessonCheckConflict } from '../LessonApi/scheduling';
import { ChangeTimeNeedMoreInfoModal } from './ChangeTimeNeedMoreInfoModal';

interface Props {
  lesson_id: number;
  /** Unix seconds: when the lesson is now. */
  start_time: number;
  end_time: number;
}

/** Moves a lesson to another time, alone or with the later ones that repeat with it. */
export default function LessonChangeTime({ lesson_id, start_time, end_time }: Props) {
  const goBack = useGoBack();
  const openModal = useModal();
  const { accepts } = useJoining();
  const [day, setDay] = useState(() => formatTime(start_time, 'YYYY-MM-DD'));
  const [times, setTimes] = useState(() => ({
    start: formatTime(start_time, 'HH:mm'),
    end: formatTime(end_time, 'HH:mm'),
  }));
  const [notify, setNotify] = useState(false);

  const submit = useSubmit(async () => {
    const { start, end } = times;
    const span = spanOf({ day, start, end });
    if (!span) return;
    if (!(await accepts(await requestLessonCheckConflict({ lesson_id, ...span })))) return;

    const change = {
      lesson_id,
      start_time: `${day} ${start}`,
      end_time: `${day} ${end}`,
      ...(notify && ({ notify: 1, notify_name: 'default' } as const)),
    };
    const changed = await sendConfirmed(
      (range) => requestChangeLessonTime({ ...change, ...range }),
      (rule) => openModal(ChangeTimeNeedMoreInfoModal, { rule, time: `${start}-${end}` }),
    );
    if (changed) goBack();
  });

  return (
    <Page right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <Rows>
          <DayRow weekday label="日期" title="日期" value={day} onChange={setDay} />
          <SpanRows day={day} value={times} onChange={setTimes} />
        </Rows>
        <FormNote>是否立刻发送通知？</FormNote>
        <Rows>
          <SwitchRow label="短信/微信通知" isOn={notify} onChange={setNotify} />
        </Rows>
      </Scroll>
    </Page>
  );
}
