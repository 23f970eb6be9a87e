/*
 * Shows a trial lesson as the current-lesson card, with the day of arranging as its note and
 * `takeOutGuest` as the way out. Without a `trial_student` the `&&` stops early and React draws
 * nothing.
 */
import type { SignDetail } from '../../SignDetail';
import { CurrentLesson } from './CurrentLesson';
import { arrangedText } from './timeTexts';
import type { Arrangements } from './useArrangements';

interface Props {
  detail: SignDetail;
  arrangements: Arrangements;
}

/** The student tries the lesson. */
export const StudentSignDetailTrailLessonView = ({ detail, arrangements }: Props) =>
  detail.trial_student && (
    <CurrentLesson
      detail={detail}
      openLesson={arrangements.openLesson}
      title="当前课节"
      kind="试听"
      note={arrangedText(detail.trial_student.arrange_time)}
      ways={[{ title: detail.menu?.cancel_trial_student, onPress: arrangements.takeOutGuest }]}
    />
  );
