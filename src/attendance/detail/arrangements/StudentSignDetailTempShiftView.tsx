/*
 * Shows a one-time move between lessons from either end. If `origin` is set, the student has come
 * here from it, and it is a boxed row in the current-lesson card. Otherwise `to_temp_shift` is
 * where they have gone, and it gets a card of its own above the current lesson.
 */
import { StyleSheet } from 'react-native';
import { space, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import type { SignDetail } from '../../SignDetail';
import { ArrangementCard } from './ArrangementCard';
import { CurrentLesson } from './CurrentLesson';
import { SignLessonRow } from './SignLessonRow';
import { arrangedText } from './timeTexts';
import type { Arrangements } from './useArrangements';

interface Props {
  detail: SignDetail;
  arrangements: Arrangements;
}

/** For once the student is in another lesson than that of the own class. */
export function StudentSignDetailTempShiftView({ detail, arrangements }: Props) {
  const { temp_shift_student, menu = {} } = detail;
  // The `?? {}` lets a detail without a shift fall through to the null return below. This inner
  // `menu` is a list of allowed actions, renamed to keep it apart from the detail's `menu` of
  // titles.
  const { origin, to_temp_shift, menu: own = [], arrange_time } = temp_shift_student ?? {};
  const { openLesson } = arrangements;
  const ways = [
    { title: menu.deleted_temp_shift_student, onPress: arrangements.takeOutShifted },
    {
      title: own.includes('deleted') ? '取消调课安排' : '',
      cancels: true,
      onPress: arrangements.cancelShift,
    },
  ];
  // Checked first, so `origin` wins if both ends are set.
  if (origin) {
    return (
      <CurrentLesson detail={detail} openLesson={openLesson} kind="调课" ways={ways}>
        <Text style={styles.caption}>临时调课原课节:</Text>
        <SignLessonRow boxed lesson={origin} onPress={openLesson} />
      </CurrentLesson>
    );
  }
  if (!to_temp_shift) return null;
  return (
    <>
      <ArrangementCard title="调课安排" elsewhere ways={ways} note={arrangedText(arrange_time)}>
        <SignLessonRow lesson={to_temp_shift} onPress={openLesson} />
      </ArrangementCard>
      <CurrentLesson detail={detail} openLesson={openLesson} />
    </>
  );
}

const styles = StyleSheet.create({
  caption: { ...text.small, paddingHorizontal: space.inside, paddingVertical: 8 },
});
