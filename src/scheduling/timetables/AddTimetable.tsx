/*
 * Asks for a start and an end and adds them to one of three lists, chosen by the page's
 * parameters. All three requests take the same range, so the form does not depend on the list. It
 * goes back once the request has resolved.
 */
import { useState } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { SpanRows } from '../../common/form/SpanRows';
import { spanOf } from '../../common/form/TimeRow';
import { useSubmit } from '../../common/form/useSubmit';
import { todayIs } from '../../common/time/Day';
import { requestAddFaceLeaveTimeRange } from '../../face/FaceRecognitionApi/settings';
import { requestAddLessonsCommonTimePeriod } from '../../lessons/LessonApi/commonTimes';
import { requestAddTimeTable } from '../TimetableApi';

interface Props {
  /** For lessons to be added. */
  is_lessons_common_time_period?: boolean;
  /** For students on their way home. Otherwise for the org's timetable. */
  is_face_leave_time?: boolean;
}

/** Adds a time of day to one of the lists that have them. */
export default function AddTimetable({ is_lessons_common_time_period, is_face_leave_time }: Props) {
  const goBack = useGoBack();
  const [times, setTimes] = useState({ start: '', end: '' });
  // The time controls and `spanOf` work on a full date, so today stands in for one. It is not
  // sent: only the times of day are.
  const day = todayIs();

  const submit = useSubmit(async () => {
    // Used purely as a check here. Missing, equal or reversed times, such as 20:00 to 19:55, give
    // no span and end the submit.
    if (!spanOf({ day, ...times })) return;
    const range = { start_time: times.start, end_time: times.end };
    // The order matters if both flags are set: common lesson times win. Without a flag the range
    // goes to the org's timetable.
    if (is_lessons_common_time_period) await requestAddLessonsCommonTimePeriod(range);
    else if (is_face_leave_time) await requestAddFaceLeaveTimeRange(range);
    else await requestAddTimeTable(range);
    goBack();
  });

  return (
    <Page right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <Rows>
          <SpanRows asks="请选择" day={day} value={times} onChange={setTimes} />
        </Rows>
      </Scroll>
    </Page>
  );
}
