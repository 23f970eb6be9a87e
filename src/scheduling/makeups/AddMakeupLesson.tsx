/*
 * A form that plans one new lesson for students to make up what they missed. Day, times and
 * teaching are kept as separate states and joined only on submitting, when they are checked for
 * completeness, then for clashes, and then sent. The page is left only after the sending
 * succeeded, so whatever stops it earlier keeps the entries on the screen.
 */
import { useState } from 'react';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { DayRow } from '../../common/form/DayRow';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { SpanRows } from '../../common/form/SpanRows';
import { SwitchRow } from '../../common/form/SwitchRow';
import { spanOf } from '../../common/form/TimeRow';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { useLoad } from '../../common/load/useLoad';
import { useStillFree } from '../../lessons/conflicts/useStillFree';
import {
  type MakeupStudent,
  requestAddMakeups,
  requestMakeupCreateConfig,
} from '../../lessons/LessonApi/makeups';
import { idsOf, TeachingRows, teachingOf } from '../../lessons/pickers/TeachingRows';
import { roomWord } from '../../resources/Classroom';
import { type MakeupOrigin, useLeaveArranged } from './useLeaveArranged';

interface Props {
  /** Who makes up what. */
  students?: MakeupStudent[];
  /**
   * Only helps to decide where to go afterwards; it isn't part of what is sent.
   */
  from?: MakeupOrigin;
}

/** Gives students a lesson of its own for what they missed. */
export default function AddMakeupLesson({ students = [], from }: Props) {
  // Until the settings arrive, or if they never do, the empty object hides the assistants and
  // leaves the room its default name.
  const { data: config = {} } = useLoad(requestMakeupCreateConfig, { again: false }); // the form does without it
  const leave = useLeaveArranged(from);
  const isStillFree = useStillFree();
  const sendOnce = useSendOnce({ done: '补课可能已安排', seen: '课表' });
  const [day, setDay] = useState('');
  const [times, setTimes] = useState({ start: '', end: '' });
  const [teaching, setTeaching] = useState(() => teachingOf());
  const [notify, setNotify] = useState(false);
  // Needed for the query of the pickers, which stays empty until day, start and end are all filled
  // in. Half a time would be no use for finding out who is busy.
  const { start, end } = times;

  const submit = useSubmit(async () => {
    // Without a complete span there is nothing to send, and submitting ends here.
    const span = spanOf({ day, ...times });
    if (!span) return;
    const { teachers, classroom } = teaching;
    // Assistants count only where the settings show them. The same list goes into the check for
    // clashes and into the request, so the two can't differ.
    const assistants = config.show_teacher_assistant ? teaching.assistants : [];
    const makeup = {
      students,
      notify,
      start_time: span.start_ts,
      end_time: span.end_ts,
      teacher_ids: idsOf(teachers),
      assistant_ids: idsOf(assistants),
      classroom_id: classroom?.id,
    };
    // The check for clashes runs inside sendOnce, just before the request. Answering undefined
    // there calls the sending off, and the form stays open.
    const isSent = await sendOnce(makeup, requestAddMakeups, async () => {
      const isFree = await isStillFree({ teachers, assistants, classroom, ...span });
      return isFree ? makeup : undefined;
    });
    if (isSent) leave();
  });

  // The teaching rows report only what was changed, which is laid over the previous state, so
  // choosing a room keeps the teachers.
  return (
    <Page right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <FormNote>为学员安排补课</FormNote>
        <Rows>
          <DayRow
            weekday
            label="日期"
            title="日期"
            placeholder="请输入补课日期"
            value={day}
            onChange={setDay}
          />
          <SpanRows day={day} askDay="请选择补课日期" value={times} onChange={setTimes} />
        </Rows>
        <TeachingRows
          value={teaching}
          room={roomWord(config.area_type)}
          assisted={config.show_teacher_assistant}
          query={
            day && start && end ? { start_time: `${day} ${start}`, end_time: `${day} ${end}` } : {}
          }
          onChange={(fresh) => setTeaching((old) => ({ ...old, ...fresh }))}
        />
        <Rows>
          <SwitchRow label="短信/微信通知" isOn={notify} onChange={setNotify} />
        </Rows>
      </Scroll>
    </Page>
  );
}
