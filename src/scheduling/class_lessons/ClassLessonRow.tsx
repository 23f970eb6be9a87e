/*
 * Draws one lesson in the list of its class: number, topic, time, what it deducts, who teaches
 * where, and how signing stands. The row learns from the Ticked context whether lessons are being
 * chosen. Undefined means they are not, and the row ends in an arrow; an array, even an empty one,
 * puts a disc at the start instead. isSigned is shared with the code that gathers the lessons
 * still to come, so a lesson whose disc is faded here is also left out there.
 */
import { compact } from 'es-toolkit/array';
import { createContext, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Arrow } from '../../common/controls/Arrow';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { AbsenceTag } from '../../lessons/AbsenceTag';
import type { Lesson } from '../../lessons/Lesson';
import { hasMakeup } from '../../lessons/LessonStudent';
import { MakeupMark } from '../../lessons/MakeupMark';
import { placeText } from '../../resources/Classroom';

/** Which lessons are ticked, while some are being chosen. */
export const Ticked = createContext<number[] | undefined>(undefined);

/** Whoever has signed a lesson keeps it as it is. */
export const isSigned = ({ signed_count = 0 }: Lesson) => signed_count > 0;

/** A lesson among those of its class. */
export function ClassLessonRow({ item: lesson }: { item: Lesson }) {
  const ticked = useContext(Ticked);
  const { lesson_no, topic } = lesson;
  const info = infoOf(lesson);
  return (
    <View style={styles.row}>
      {ticked && (
        <View style={isSigned(lesson) && styles.off}>
          <CheckDisc on={ticked.includes(lesson.id)} />
        </View>
      )}
      <Text style={styles.number}>{lesson_no || ''}</Text>
      <View style={styles.texts}>
        {!!topic && (
          <Text style={text.name} numberOfLines={1}>
            {topic}
          </Text>
        )}
        <When lesson={lesson} />
        <View style={styles.line}>
          <View style={styles.info}>
            <View style={styles.parts}>
              {info.map((part) => (
                <View key={part} style={styles.part}>
                  <Text style={styles.bar} aria-hidden>
                    |
                  </Text>
                  <Text style={styles.words} numberOfLines={1}>
                    {part}
                  </Text>
                </View>
              ))}
            </View>
          </View>
          <SignState lesson={lesson} />
        </View>
      </View>
      {!ticked && <Arrow />}
    </View>
  );
}

/** "01月04日（周一）18:00 - 19:30". On a narrow screen the day stands above the time. */
function When({ lesson: { start_time, end_time, suspended } }: { lesson: Lesson }) {
  // When the lesson isn't suspended the second entry is falsy, and React Native skips falsy
  // entries in a style array.
  const look = [text.body, suspended && styles.suspended];
  return (
    <View style={styles.when}>
      <Text style={look}>{formatTime(start_time, 'MM月DD日（周dd）')}</Text>
      <Text style={look}>
        {formatTime(start_time, 'HH:mm')} - {formatTime(end_time, 'HH:mm')}
      </Text>
    </View>
  );
}

/**
 * toFixed gives text padded with zeros and Number drops them again: 1.5 passes through "1.50" and
 * comes out as 1.5, and 0.1 + 0.2 comes out as 0.3.
 */
const rounded = (count: number) => Number(count.toFixed(2));

/** "1课时/40元储值额", "周子航" and "302教室(A区)", as far as they are known. */
function infoOf({ support_card_categories = {}, teacher_name, classroom }: Lesson) {
  const { class_hour, fee } = support_card_categories;
  // Comparing with undefined rather than testing for truth lets a count of 0 show as "0课时".
  const deductions = [
    class_hour?.count !== undefined && `${rounded(class_hour.count)}课时`,
    fee?.count !== undefined && `${rounded(fee.count)}元储值额`,
  ];
  const place = classroom?.name && placeText(classroom);
  // With no deductions the join gives an empty string, which compact drops like a missing teacher
  // or place, so no bar is drawn for it.
  return compact([deductions.filter(Boolean).join('/'), teacher_name, place]);
}

/** How many were there, or how it went with the one student. */
function SignState({ lesson: { sign, signed_count = 0 } }: { lesson: Lesson }) {
  // Without a sign of its own the lesson shows a head count, and a missing count reads as 0.
  if (!sign) return <Text style={text.small}>签到{signed_count}人</Text>;
  const { signed, tag, makeup } = sign;
  // The order decides what shows when several hold: being signed hides a tag, and a tag hides a
  // makeup.
  if (signed) return <CheckDisc on />;
  if (tag) return <AbsenceTag tag={tag} />;
  if (hasMakeup(sign)) return <MakeupMark makeup={makeup} />;
  return <Text style={text.small}>{LocalizedString('未签到')}</Text>;
}

/**
 * Both the width of a bar and how far the parts are shifted left. The two must stay equal, or the
 * first bar of a line would peep out or its words would be cut.
 */
const BAR = 12;

/**
 * A part is at most as wide as its line and its words may shrink, so a long name is cut short with
 * an ellipsis rather than running over.
 */
const styles = StyleSheet.create({
  row: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  off: { opacity: 0.4, borderRadius: 10, backgroundColor: color.line },
  number: { ...text.dayFigure, minWidth: 24, color: color.mute },
  texts: { flex: 1, gap: 2 },
  when: { flexDirection: 'row', flexWrap: 'wrap' },
  suspended: { textDecorationLine: 'line-through', color: color.mute },
  line: { minHeight: 20, gap: 8, flexDirection: 'row' },
  // Each part has a bar before it. Those that begin a line stand outside, where nobody sees them.
  info: { flex: 1, overflow: 'hidden' },
  parts: { marginLeft: -BAR, flexDirection: 'row', flexWrap: 'wrap' },
  part: { maxWidth: '100%', flexDirection: 'row' },
  bar: { ...text.small, width: BAR, textAlign: 'center' },
  words: { ...text.small, flexShrink: 1 },
});
