import { useState } from 'react';
import { LocalizedString } from '../../app/LocalizationUtils';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { spanOf, TimeRow } from '../../common/form/TimeRow';
import { useSubmit } from '../../common/form/useSubmit';
import { todayIs } from '../../common/time/Day';
import { requestAddFaceLeaveTimeRange } from '../../face/FaceApi';
import { requestAddLessonsCommonTimePeriod } from '../../lessons/LessonApi/commonTimes';
import { requestAddTimeTable } from '../../org/OrgApi/timetables';

interface Props {
  /** For lessons to be added. */
  is_lessons_common_time_period?: boolean;
  /** For students on their way home. Otherwise for the org's timetable. */
  is_face_leave_time?: boolean;
}

/** Adds a time of day to one of the lists that have them. */
export default function AddTimetable({ is_lessons_common_time_period, is_face_leave_time }: Props) {
  const goBack = useGoBack();
  const [start, setStart] = useState('');
  const [end, setEnd] = useState('');
  const day = todayIs();

  const submit = useSubmit(async () => {
    if (!spanOf({ day, start, end })) return;
    const range = { start_time: start, end_time: end };
    if (is_lessons_common_time_period) await requestAddLessonsCommonTimePeriod(range);
    else if (is_face_leave_time) await requestAddFaceLeaveTimeRange(range);
    else await requestAddTimeTable(range);
    goBack();
  });

  return (
    <Page right={<HeaderButton title={LocalizedString('提交')} onPress={submit} />}>
      <Scroll>
        <Rows>
          <TimeRow
            label="开始时间"
            placeholder="请选择开始时间"
            day={day}
            value={start}
            other={end}
            onChange={setStart}
          />
          <TimeRow
            label="结束时间"
            placeholder="请选择结束时间"
            day={day}
            value={end}
            other={start}
            onChange={setEnd}
          />
        </Rows>
      </Scroll>
    </Page>
  );
}
