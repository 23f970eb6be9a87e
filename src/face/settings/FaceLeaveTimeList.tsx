/*
 * Lists the leave time ranges in the shared day times editor, which gets the calls to load and
 * delete them; the id it hands back is sent as leave_time_range_id.
 */
import { EditedDayTimes } from '../../scheduling/timetables/EditedDayTimes';
import {
  getFaceLeaveTimeRanges,
  requestDeleteFaceLeaveTimeRange,
} from '../FaceRecognitionApi/settings';

/** When students go home. */
export default function FaceLeaveTimeList() {
  return (
    <EditedDayTimes
      load={getFaceLeaveTimeRanges}
      ranges={({ list }) => list}
      list={{ is_face_leave_time: true }}
      remove={(leave_time_range_id) => requestDeleteFaceLeaveTimeRange({ leave_time_range_id })}
    />
  );
}
