import { EditedDayTimes } from '../../scheduling/timetables/EditedDayTimes';
import {
  getFaceLeaveTimeRanges,
  requestDeleteFaceLeaveTimeRange,
} from '../FaceRecognitionApi/settings';

/** When students go home. */
export default function FaceLeaveTimeList() {
  return (
    <EditedDayTimes
      load={async (loading) => (await getFaceLeaveTimeRanges(loading)).list ?? []}
      list={{ is_face_leave_time: true }}
      remove={(leave_time_range_id) => requestDeleteFaceLeaveTimeRange({ leave_time_range_id })}
    />
  );
}
