/*
 * Page where a scanned student is moved for once into another lesson in place of one they would
 * have attended. Tapping a lesson asks which original lesson is given up, then the
 * conflict-handling hook sends the request, and success leads back. Unlike joining as a temporary
 * student, no payment setting is loaded, so the list needs just one request.
 */
import { useGoBack } from '../../app/navigation';
import { useSubmit } from '../../common/form/useSubmit';
import { useWholeList } from '../../common/list/usePagedList';
import { useJoinLesson } from '../../lessons/conflicts/useJoinLesson';
import type { Lesson } from '../../lessons/Lesson';
import { requestAddTempShift } from '../../lessons/LessonApi/adding';
import { useWaysToJoin } from '../../lessons/roster/useWaysToJoin';
import { getFaceRecordCanBindTempShiftLesson } from '../FaceRecognitionApi/scans';
import { JoinByScan, LessonToShiftTo, type Scanned } from './JoinByScan';

/** Lets a scanned student come to a lesson for once, instead of to one of their own class. */
export default function FaceScanRecordBindTempShiftLesson(props: Scanned) {
  const { face_scan_record_id, student_id = 0, record_create_time } = props;
  const goBack = useGoBack();
  const waysInto = useWaysToJoin();
  const joinLesson = useJoinLesson();

  const join = useSubmit(async ({ id: lesson_id }: Lesson) => {
    const means = await waysInto(lesson_id).shift.ask({ id: student_id });
    const origin_lesson_id = means?.origin_lesson_id;
    // Without an original lesson there is nothing to shift from, so both a dismissed choice and an
    // answer lacking that id stop here, before any request is sent.
    if (!origin_lesson_id) return;
    // leaves tells joinLesson which lesson the student gives up, and the request names the same
    // one as origin_lesson_id; the two must agree.
    const joined = await joinLesson(
      lesson_id,
      [{ student_id, leaves: origin_lesson_id }],
      (adding) =>
        requestAddTempShift({ ...adding, face_scan_record_id, student_id, origin_lesson_id }),
    );
    if (joined) goBack();
  });

  const lessons = useWholeList({
    load: (loading) => getFaceRecordCanBindTempShiftLesson({ face_scan_record_id }, loading),
    // A reply without a list is treated as an empty one.
    rows: ({ list = [] }) => list,
    id: ({ id }: Lesson) => id,
    open: join,
  });
  return (
    <JoinByScan
      {...lessons}
      title="选择要临时调入的课节"
      time={record_create_time}
      row={LessonToShiftTo}
    />
  );
}
