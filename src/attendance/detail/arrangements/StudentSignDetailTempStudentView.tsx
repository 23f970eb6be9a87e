/*
 * Shows a student who attends this single lesson as a current-lesson card of kind 临时, with the
 * course card used, the other class and the time of arranging as facts. Leaving goes through
 * `takeOutGuest`, which asks before it sends.
 */
import type { SignDetail } from '../../SignDetail';
import { ArrangementFacts } from './ArrangementFacts';
import { CurrentLesson } from './CurrentLesson';
import { minuteText } from './timeTexts';
import type { Arrangements } from './useArrangements';

interface Props {
  detail: SignDetail;
  arrangements: Arrangements;
}

/** The student is here for this lesson only. */
export function StudentSignDetailTempStudentView({ detail, arrangements }: Props) {
  const { temp_student, menu = {} } = detail;
  if (!temp_student) return null;
  // A missing card or class leaves its fact undefined, as the lookups below use `?.`.
  const { student_card, temp_class, arrange_time } = temp_student;
  return (
    <CurrentLesson
      detail={detail}
      openLesson={arrangements.openLesson}
      kind="临时"
      ways={[{ title: menu.cancel_temp_student, onPress: arrangements.takeOutGuest }]}
    >
      <ArrangementFacts
        facts={{
          安排类型: '临时上课',
          所用课卡: student_card?.card_type?.name,
          原班级: temp_class?.name,
          操作时间: minuteText(arrange_time),
        }}
      />
    </CurrentLesson>
  );
}
