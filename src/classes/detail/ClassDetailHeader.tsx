/*
 * Draws the card at the top of a class page: a bar telling who closed the class and when, then its
 * name, tags, what a lesson costs, its teachers and a few labelled facts. The texts are worked out
 * first by small helpers that give an empty text where there is nothing to say, and the card
 * leaves out whatever came back empty.
 */
import { StyleSheet, View } from 'react-native';
import { LANGUAGE_IS_EN } from '../../app/LocalizationUtils';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Tag } from '../../common/controls/Tag';
import { HeaderRow } from '../../lessons/detail/header/HeaderRow';
import { LessonTeachers } from '../../lessons/detail/header/LessonTeachers';
import { type AreaType, type Classroom, placeName, roomWord } from '../../resources/Classroom';
import type { ClassDetail } from '../ClassPageApi';

interface Props {
  detail: ClassDetail;
  area_type?: AreaType;
}

/** What there is to know about a class. */
export function ClassDetailHeader({ detail, area_type }: Props) {
  const { deleted, closed, teachers, course_name, note, classroom } = detail;
  // A single classroom is wrapped in a list so that both cases go through the same mapping below.
  // Without a classroom there is no list, and the room fact drops out.
  const rooms = detail.show_distributable_court
    ? detail.distributable_courts
    : classroom && [classroom];
  // Pairs of a label and its text. Those with no text are filtered out, an empty list of rooms
  // included, since it joins to an empty text. The labels also serve as React keys, so no two may
  // be the same.
  const facts = [
    [roomWord(area_type), rooms?.map(roomText).join('、')],
    ['课程', course_name],
    ['备注', note],
  ].filter(([, says]) => says);
  // Empty when the class has neither a deduction nor a capacity, which hides the text beside the
  // tags.
  const deduction = deductionText(detail);

  return (
    <View style={styles.card}>
      {closed && <Text style={styles.closed}>{closedText(detail)}</Text>}
      <View style={styles.content}>
        <Text style={text.title}>
          <Text style={(deleted || closed) && styles.past}>{detail.name}</Text>
          {deleted && <Text style={styles.deleted}>（已删除）</Text>}
        </Text>
        <View style={styles.line}>
          <Tag title={detail.type === 'group' ? '集体班' : '一对一'} tone="grey" />
          {detail.appointment_enable && <Tag title="约课" tone="blue" />}
          {!!deduction && <Text style={styles.deduction}>{deduction}</Text>}
        </View>
        {(!!teachers?.length || !!facts.length) && <View style={[layout.hairline, styles.rule]} />}
        <LessonTeachers teachers={teachers} />
        {facts.map(([label = '', says]) => (
          <HeaderRow key={label} label={label}>
            <Text style={styles.fact}>{says}</Text>
          </HeaderRow>
        ))}
      </View>
    </View>
  );
}

const roomText = (room: Classroom) => placeName(room) + (room.deleted ? '<已删除>' : '');

/**
 * The time pattern ends in a space, which parts the time from the words after it. A missing or
 * zero time is left out, and without a name the sentence turns passive.
 */
function closedText({ close_time, close_op_user }: ClassDetail) {
  const time = close_time ? formatTime(close_time, 'YYYY年MM月DD日 HH时mm分ss秒 ') : '';
  return time + (close_op_user?.name ? `${close_op_user.name}将班级完结` : '班级被完结');
}

/** "每节扣1.5课时/50元储值额 · 容量20人" */
function deductionText({ support_card_categories = {}, max_student_count: max }: ClassDetail) {
  const { class_hour, fee } = support_card_categories;
  // The capacity is worded even where there is no maximum; the last line of the function then
  // drops it.
  const [hours, yuan, capacity] = LANGUAGE_IS_EN
    ? [' class hours per lesson', ' yuan per lesson', `capacity of ${max} students`]
    : ['课时', '元储值额', `容量${max}人`];
  // The test is on the category and not on its count, so a category with a count of 0 or none
  // still reads "0课时", while an absent category adds nothing.
  const parts = [
    class_hour && `${class_hour.count ?? 0}${hours}`,
    fee && `${fee.count ?? 0}${yuan}`,
  ].filter(Boolean);
  // With no parts this is 0, which the filter below removes. A fee of 30 alone gives "每节扣30元储值额";
  // with a maximum of 8 the line goes on with " · 容量8人".
  const deduction = parts.length && (LANGUAGE_IS_EN ? '' : '每节扣') + parts.join('/');
  return [deduction, max && capacity].filter(Boolean).join(' · ');
}

/**
 * The card hides its overflow so that the coloured bar of a closed class, which runs to the edges,
 * stays within the card's outline.
 */
const styles = StyleSheet.create({
  card: { ...layout.card, overflow: 'hidden' },
  closed: {
    ...text.small,
    paddingHorizontal: space.inside,
    paddingVertical: 8,
    color: color.absent,
    backgroundColor: color.absentTint,
  },
  content: { paddingHorizontal: space.inside, paddingTop: 16, paddingBottom: 12 },
  past: { color: color.mute },
  deleted: { ...text.row, color: color.absent },
  line: { marginTop: 8, gap: 8, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  deduction: { ...text.body, flexShrink: 1, color: color.ink2 },
  rule: { marginTop: 16, marginBottom: 4 },
  fact: { ...text.body, flex: 1, paddingVertical: 8, lineHeight: 22 },
});
