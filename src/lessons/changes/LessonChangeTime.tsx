/*
 * Edits the day, start and end of a lesson as three strings and submits them in steps that depend
 * on each other. The lesson is read again and merged with the edits, the merged span is checked
 * for conflicts, and only then is the change sent. If the server needs to know the range, a sheet
 * asks for it and the request is repeated with the answer. Stopping at any step keeps the page
 * open.
 */
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { DayRow } from '../../common/form/DayRow';
import { FormNote } from '../../common/form/FormNote';
import { keepTheirs } from '../../common/form/keepTheirs';
import { Scroll } from '../../common/form/Scroll';
import { SpanRows } from '../../common/form/SpanRows';
import { SwitchRow } from '../../common/form/SwitchRow';
import { spanOf } from '../../common/form/TimeRow';
import { useSubmit } from '../../common/form/useSubmit';
import { sendConfirmed } from '../../common/load/sendConfirmed';
import { useJoining } from '../conflicts/useJoining';
import type { Lesson } from '../Lesson';
import { getLessonDetail } from '../LessonApi/detail';
import { requestChangeLessonTime, requestLessonCheckConflict } from '../LessonApi/scheduling';
import { ChangeTimeNeedMoreInfoModal } from './ChangeTimeNeedMoreInfoModal';

interface Props {
  lesson_id: number;
  /** Unix seconds: when the lesson is now. */
  start_time: number;
  end_time: number;
}

/**
 * Splits Unix seconds into the strings the form works with. The given, the edited and the current
 * time all take this shape, so they can be compared field by field.
 */
const whenOf = ({ start_time, end_time }: Pick<Lesson, 'start_time' | 'end_time'>) => ({
  day: formatTime(start_time, 'YYYY-MM-DD'),
  start: formatTime(start_time, 'HH:mm'),
  end: formatTime(end_time, 'HH:mm'),
});

/** Moves a lesson to another time, alone or with the later ones that repeat with it. */
export default function LessonChangeTime({ lesson_id, ...given }: Props) {
  const goBack = useGoBack();
  const openModal = useModal();
  const { accepts } = useJoining();
  const [when, setWhen] = useState(() => whenOf(given));
  const [notify, setNotify] = useState(false);

  const submit = useSubmit(async () => {
    if (!spanOf(when)) return;
    const { lesson } = await getLessonDetail({ id: lesson_id }, LOADING);
    // If a colleague moved the lesson 20 days on while the user set only the end to 07:00, the
    // colleague's day stays and 07:00 is sent.
    const wanted = keepTheirs(when, whenOf(given), whenOf(lesson), ['start', 'end']);
    const { day, start, end } = wanted;
    // The merge can give a combination that was never on the screen, so its span is worked out
    // anew and not taken from the first check.
    const span = spanOf(wanted);
    if (!span) return;
    if (!(await accepts(await requestLessonCheckConflict({ lesson_id, ...span })))) return;

    // With the switch off, `notify` spreads as false and adds no keys at all.
    const change = {
      lesson_id,
      start_time: `${day} ${start}`,
      end_time: `${day} ${end}`,
      ...(notify && ({ notify: 1, notify_name: 'default' } as const)),
    };
    // The first call goes out without a range. The sheet opens only when a rule comes back, and
    // its answer is spread into the second call.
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
          <DayRow
            weekday
            label="日期"
            title="日期"
            value={when.day}
            onChange={(day) => setWhen((old) => ({ ...old, day }))}
          />
          <SpanRows
            day={when.day}
            value={when}
            onChange={(times) => setWhen((old) => ({ ...old, ...times }))}
          />
        </Rows>
        <FormNote>是否立刻发送通知？</FormNote>
        <Rows>
          <SwitchRow label="短信/微信通知" isOn={notify} onChange={setNotify} />
        </Rows>
      </Scroll>
    </Page>
  );
}
