/*
 * Shows a make-up from either side, told apart by whether `makeup` has an id. With one, this
 * lesson is made up elsewhere: that lesson gets its own card and the current one follows. Without
 * one, this lesson is the make-up, and the card lists the `origins` it makes up for as boxed rows.
 */
import { StyleSheet } from 'react-native';
import { space, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import type { SignDetail } from '../../SignDetail';
import { ArrangementCard } from './ArrangementCard';
import { CurrentLesson } from './CurrentLesson';
import { SignLessonRow } from './SignLessonRow';
import type { Arrangements } from './useArrangements';

interface Props {
  detail: SignDetail;
  arrangements: Arrangements;
}

/** Where a missed lesson is made up, or what this one makes up for. */
export function StudentSignDetailMakeUpView({ detail, arrangements }: Props) {
  // When this lesson is the make-up, `view_lesson_detail` puts its row inside the make-up card;
  // otherwise the separate CurrentLesson card shows it, so it does not appear twice.
  const { makeup_student, menu = {}, lesson, the_class, view_lesson_detail } = detail;
  if (!makeup_student) return null;
  const { makeup, origins = [] } = makeup_student;
  const { openLesson } = arrangements;
  // Both cards get the same ways. `cancelMakeup` reloads the page, while `takeOutGuest` leaves it.
  const ways = [
    { title: menu.cancel_makeup_arrange, cancels: true, onPress: arrangements.cancelMakeup },
    { title: menu.cancel_makeup_student, onPress: arrangements.takeOutGuest },
  ];
  return (
    <>
      {makeup?.id ? (
        <ArrangementCard title="补课安排" elsewhere ways={ways}>
          <SignLessonRow lesson={makeup} onPress={openLesson} />
        </ArrangementCard>
      ) : (
        <ArrangementCard title="当前补课安排" kind="补课" ways={ways}>
          {view_lesson_detail && lesson && (
            <SignLessonRow lesson={lesson} name={the_class?.name} onPress={openLesson} />
          )}
          <Text style={styles.caption}>本次要补课节</Text>
          {origins.map((one) => (
            <SignLessonRow key={one.id} boxed lesson={one} onPress={openLesson} />
          ))}
        </ArrangementCard>
      )}
      {(makeup?.id || !view_lesson_detail) && (
        <CurrentLesson detail={detail} openLesson={openLesson} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  caption: { ...text.small, paddingHorizontal: space.inside, paddingVertical: 8 },
});
