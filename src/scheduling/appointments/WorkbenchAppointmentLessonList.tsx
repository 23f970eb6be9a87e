/*
 * Lists booked lessons page by page, one card for each pair of student and lesson. usePagedList
 * gets the request, the way to read rows and ids from it, and what a tap does; PagedList draws
 * each row with Booking. A tap leads to the lesson, not to the student.
 */
import { useNavigation } from '@react-navigation/native';
import MapPin from 'lucide-react-native/icons/map-pin';
import UserRound from 'lucide-react-native/icons/user-round';
import { StyleSheet, View } from 'react-native';
import { layout, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { dateFormattingMethod } from '../../common/CommonUtils/dateTexts';
import { getLessonClassName, getLessonTimeInfo } from '../../common/CommonUtils/lessonTexts';
import { Avatar } from '../../common/controls/Avatar';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { LessonNote } from '../../lessons/LessonNote';
import { placeName } from '../../resources/Classroom';
import { type AppointmentLessonRecord, getWorkbenchAppointmentLessons } from '../BookingApi';

/** Who has booked which lesson. */
export default function WorkbenchAppointmentLessonList() {
  const navigation = useNavigation();
  const list = usePagedList({
    size: 40,
    load: getWorkbenchAppointmentLessons,
    // A reply without the list counts as an empty page.
    rows: ({ appointment_lessons_records = [] }) => appointment_lessons_records,
    // Neither id is enough alone, as a student can book several lessons and a lesson can have
    // several students. The space keeps pairs apart: student 1 with lesson 23 gives "1 23",
    // student 12 with lesson 3 gives "12 3".
    id: ({ student, lesson }) => `${student.id} ${lesson.id}`,
    open: ({ lesson }) => jumpPage(navigation, 'lesson_detail', { lesson_id: lesson.id }),
  });
  return (
    <Page>
      <PagedList {...list} apart row={Booking} empty="暂无数据" />
    </Page>
  );
}

function Booking({ item }: { item: AppointmentLessonRecord }) {
  // The time is turned into a boolean before it decides on its line below: a bare 0 would be drawn
  // as a child of a View, and React Native allows text only inside Text.
  const { student, lesson, arrangement_time } = item;
  // A lesson may come without a classroom, or with one that has no name; placeName is called only
  // when there is a name.
  const { teacher_name, classroom } = lesson;
  return (
    <View style={styles.booking}>
      <View style={styles.student}>
        <Avatar size={40} uri={student.avatar_uri} />
        <View style={styles.texts}>
          <Text style={text.row} numberOfLines={1}>
            {student.name}
          </Text>
          {!!arrangement_time && (
            <Text style={text.caption}>预约时间{dateFormattingMethod(arrangement_time)}</Text>
          )}
        </View>
      </View>
      <View style={layout.hairline} />
      <Text style={text.name}>{getLessonClassName(lesson)}</Text>
      <Text style={text.body}>{getLessonTimeInfo(lesson, 'YYYY年MM月DD日')}</Text>
      <View style={styles.notes}>
        <LessonNote icon={UserRound} text={teacher_name} />
        <LessonNote icon={MapPin} text={classroom?.name && placeName(classroom)} yields />
      </View>
    </View>
  );
}

/**
 * texts takes the width beside the avatar, which gives a long name an edge to be cut at, as it is
 * held to one line.
 */
const styles = StyleSheet.create({
  booking: { gap: 8 },
  student: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
  notes: { gap: 12, flexDirection: 'row' },
});
