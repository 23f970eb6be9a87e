/*
 * Shows a booked lesson as the current-lesson card, with the course card used and the time of
 * booking as facts below the row. The one way out is `takeOutBooking`, titled by the detail's
 * `menu`.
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

/** The student has booked the lesson. */
export function StudentSignDetailAppointmentLessonView({ detail, arrangements }: Props) {
  // `menu` may be absent; the default keeps the title lookup below from throwing.
  const { appointment_student, menu = {} } = detail;
  if (!appointment_student) return null;
  const { student_card, arrange_time } = appointment_student;
  return (
    <CurrentLesson
      detail={detail}
      openLesson={arrangements.openLesson}
      title="当前课节"
      kind="约课"
      ways={[{ title: menu.cancel_appointment_student, onPress: arrangements.takeOutBooking }]}
    >
      <ArrangementFacts
        facts={{ '所用课卡：': student_card?.card_type?.name, 操作时间: minuteText(arrange_time) }}
      />
    </CurrentLesson>
  );
}
