/*
 * Draws one rating as a list row: who wrote it and when, the stars with a word for them, the text,
 * the attachments and the teachers concerned. An anonymous rating loses the name and the picture,
 * and also the class and lesson time at the bottom.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { getLessonTimeInfo } from '../../common/CommonUtils/lessonTexts';
import { Avatar } from '../../common/controls/Avatar';
import { Person } from '../../common/controls/Person';
import { Stars } from '../../common/controls/Stars';
import type { TeacherRatingItem } from './TeacherRatingApi';

/**
 * Indexed by the number of stars, with a filler at 0: one star reads 非常差, five read 非常满意.
 */
const WORDS = ['', '非常差', '差', '一般', '满意', '非常满意'];

/** What a parent thinks of a lesson. */
export function RatingRow({ item }: { item: TeacherRatingItem }) {
  const { student, lesson, class_name = '', teacher_rating } = item;
  // A missing rating becomes 0, which hides the stars and the word together. The id goes into the
  // audio key, so that each rating has a key of its own.
  const { id, rating = 0, content, teachers = [], is_anonymous, create_time } = teacher_rating;
  // The conditions below are turned into booleans first. A bare 0 or an empty string would
  // otherwise be rendered as a child of a View, and React Native accepts text only inside Text.
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Avatar size={40} uri={is_anonymous ? undefined : student?.avatar_uri} />
        <View style={styles.who}>
          <Text style={text.name} numberOfLines={1}>
            {is_anonymous ? '匿名' : student?.name}
          </Text>
          {!!create_time && (
            <Text style={text.small}>{formatTime(create_time, 'YYYY-MM-DD HH:mm')}</Text>
          )}
        </View>
      </View>
      {rating > 0 && (
        <View style={styles.line}>
          <Stars count={rating} lit={rating} />
          <Text style={text.state}>{WORDS[rating]}</Text>
        </View>
      )}
      {!!content && <Text style={text.row}>{content}</Text>}
      <AttachmentsView
        attachments={teacher_rating.attachments}
        playAudioKey={`teacher_rating:${id}`}
      />
      <View style={styles.teachers}>
        {teachers.map((teacher) => (
          <Person key={teacher.name} of={teacher} look={styles.name} />
        ))}
      </View>
      {!is_anonymous && (
        <Text style={text.small}>
          {[class_name, getLessonTimeInfo(lesson)].filter(Boolean).join(' ')}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8 },
  line: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  who: { flex: 1 },
  teachers: { columnGap: 16, rowGap: 8, flexDirection: 'row', flexWrap: 'wrap' },
  name: { ...text.body, color: color.ink2 },
});
