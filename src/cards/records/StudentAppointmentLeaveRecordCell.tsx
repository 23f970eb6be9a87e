/*
 * Draws one row of a sign list: a number or a short mark on the left, topic and date in the
 * middle, then icons and tags, and the amount at the end. Parts without a value are left out, so a
 * row can be as little as a number and a date.
 */
import Signature from 'lucide-react-native/icons/signature';
import StickyNote from 'lucide-react-native/icons/sticky-note';
import { StyleSheet, View } from 'react-native';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { getWeekStr } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { Tag } from '../../common/controls/Tag';
import { AbsenceTag } from '../../lessons/AbsenceTag';
import { MakeupMark } from '../../lessons/MakeupMark';
import { amountText, type CardSignRecord } from '../CardSignRecord';

/** "2026年08月12日（周三）" */
function dayText(start = '') {
  // An empty start becomes NaN, which gives an invalid day and so an empty text instead of
  // "Invalid Date". 2026-08-02 gives 2026年08月02日（周日）.
  const day = dayjs(start || Number.NaN);
  return day.isValid() ? `${day.format('YYYY年MM月DD日')}（周${getWeekStr(day.day())}）` : '';
}

/** A student's sign in one lesson: when, how it went, and what it cost. */
export function StudentAppointmentLeaveRecordCell({ item }: { item: CardSignRecord }) {
  // A shifted lesson wins over a temporary one for the mark on the left: with both texts set, the
  // row shows 调 there and `temp_desc` only in its tag. The text of `temp_shift_desc` itself isn't
  // shown.
  const { lesson, signed, makeup, tag, temp_desc, temp_shift_desc } = item;
  const amount = amountText(item);
  // The day is small beneath a topic, but takes the main style where there is none.
  const day = dayText(lesson.start_time_str);
  return (
    <View style={styles.cell}>
      <Text style={styles.number} numberOfLines={1}>
        {temp_shift_desc ? '调' : temp_desc ? '临' : lesson.lesson_no}
      </Text>
      <View style={styles.texts}>
        {!!lesson.topic && (
          <Text style={text.name} numberOfLines={1}>
            {lesson.topic}
          </Text>
        )}
        {!!day && <Text style={lesson.topic ? text.small : text.row}>{day}</Text>}
        {!!temp_desc && (
          <View style={styles.temp}>
            <Tag title={temp_desc} tone="grey" />
          </View>
        )}
      </View>
      <View style={styles.marks}>
        {signed ? <CheckDisc on /> : <MakeupMark makeup={makeup} />}
        {!!item.handwrite_image_uri && <Signature {...icon.note} />}
        {!!item.note && <StickyNote {...icon.note} />}
        <AbsenceTag tag={tag} makeup={makeup} />
      </View>
      {!!amount && <Text style={text.amount}>{amount}</Text>}
    </View>
  );
}

/**
 * The marks wrap within a third of the row, so that many of them can't squeeze out the topic.
 */
const styles = StyleSheet.create({
  cell: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  number: { ...text.dayFigure, width: 32, color: color.ink2 },
  texts: { flex: 1, gap: 2 },
  temp: { alignSelf: 'flex-start', marginTop: 2 },
  marks: {
    maxWidth: '33%',
    gap: 6,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
});
