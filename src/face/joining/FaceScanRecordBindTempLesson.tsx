/*
 * Page where a scanned student is added to one lesson as a temporary student. It loads the lessons
 * the scan can be bound to together with the setting that decides whether a card or a class pays;
 * tapping a lesson asks for that means, then joins through the conflict-handling hook and goes
 * back on success. The list and the submit handler refer to each other: the rows open the handler,
 * and the handler reads the payment setting from the list's first reply.
 */
import { useGoBack } from '../../app/navigation';
import { getBindCardBeforeClass } from '../../cards/StudentCardApi/card';
import { ask } from '../../common/ask';
import { useSubmit } from '../../common/form/useSubmit';
import { useWholeList } from '../../common/list/usePagedList';
import { useJoinLesson } from '../../lessons/conflicts/useJoinLesson';
import type { Lesson } from '../../lessons/Lesson';
import {
  requestLessonAddTempStudent,
  requestLessonAddTempStudentByCard,
} from '../../lessons/LessonApi/adding';
import { useWaysToJoin } from '../../lessons/roster/useWaysToJoin';
import { getFaceRecordCanBindTempLesson } from '../FaceRecognitionApi/scans';
import { JoinByScan, LessonToJoin, type Scanned } from './JoinByScan';

/** Lets a scanned student join a lesson for once, paid by one of their cards or classes. */
export default function FaceScanRecordBindTempLesson(props: Scanned) {
  const { face_scan_record_id, student_id = 0, record_create_time } = props;
  const goBack = useGoBack();
  const waysInto = useWaysToJoin();
  const joinLesson = useJoinLesson();

  const join = useSubmit(async ({ id: lesson_id }: Lesson) => {
    const { byCard, byClass } = waysInto(lesson_id);
    // lessons is declared further down, which works because this body runs only on a tap, after
    // the render has finished.
    const isByCard = !!lessons.first?.isByCard;
    const means = await (isByCard ? byCard : byClass).ask({ id: student_id });
    // Leaving the choice without an answer ends the attempt. Only a card needs the extra
    // confirmation; a class goes straight on.
    if (!means || (isByCard && !(await ask('确认要在此节课临时上课?')))) return;
    // joinLesson decides when to send the request and supplies the adding fields, which are spread
    // first so that the scan and student fields here win over equal names.
    const joined = await joinLesson(lesson_id, [{ student_id }], (adding) =>
      isByCard
        ? requestLessonAddTempStudentByCard({
            ...adding,
            face_scan_record_id,
            student_card_ids: [means.id ?? 0],
          })
        : requestLessonAddTempStudent({
            ...adding,
            face_scan_record_id,
            students: [{ student_id, class_id: means.class?.id }],
          }),
    );
    // A falsy result keeps the page open, so another lesson can be picked.
    if (joined) goBack();
  });

  const lessons = useWholeList({
    load: async (loading) => {
      // Both requests must succeed before any row can be tapped. A reply without
      // bind_card_before_class counts as paying by card.
      const [{ list = [] }, { bind_card_before_class: isByCard = true }] = await Promise.all([
        getFaceRecordCanBindTempLesson({ face_scan_record_id }, loading),
        getBindCardBeforeClass(), // nobody joins before it is known who pays
      ]);
      return { list, isByCard };
    },
    rows: ({ list }) => list,
    id: ({ id }: Lesson) => id,
    // The arrow with its declared unknown result keeps type inference from going round in a circle
    // between join and lessons.
    open: (lesson): unknown => join(lesson),
  });
  return (
    <JoinByScan
      {...lessons}
      title="选择要临时上课的课节"
      time={record_create_time}
      row={LessonToJoin}
    />
  );
}
