/*
 * Renders one scan as a row: the photo, the name with a status tag and the time, then whichever
 * details the record has. Each detail line is left out when its value is empty, so rows differ in
 * height. Lessons matched to the scan are drawn by Linked, one line each, with a mark for whether
 * signing in worked.
 */
import Check from 'lucide-react-native/icons/check';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import Clock from 'lucide-react-native/icons/clock';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Avatar } from '../../common/controls/Avatar';
import { Tag } from '../../common/controls/Tag';
import { type FaceScanRecordItem, type FaceScanRelatedLesson, statusOf } from '../FaceScan';

/** Whom a device has seen, when, and what came of it. */
export function ScanRow({ item }: { item: FaceScanRecordItem }) {
  // Lessons may be absent and then count as none. The student may not: the name is read without a
  // check.
  const { face_scan_record: scan, student, related_lessons: lessons = [] } = item;
  // The tone does two jobs. It colours the tag, and blue is also one of the conditions for the
  // 无排课安排 line, next to training mode and an empty list of lessons. Changing a tone in statusOf
  // therefore changes which rows show that line.
  const { tag, tone } = statusOf(scan.status);
  return (
    <View style={styles.row}>
      <Avatar size={40} uri={scan.photo_image} />
      <View style={styles.texts}>
        <View style={styles.first}>
          <Text style={styles.name} numberOfLines={1}>
            {student.name}
          </Text>
          {!!tag && <Tag tone={tone} title={tag} />}
          <View style={styles.gap} />
          {!!scan.create_time && (
            <Text style={styles.time}>{formatTime(scan.create_time, 'HH:mm')}</Text>
          )}
        </View>
        {!!scan.duration_desc && (
          <View style={styles.line}>
            <Clock {...icon.note} />
            <Text style={text.small}>{scan.duration_desc}</Text>
          </View>
        )}
        {lessons.map((one) => (
          <Linked key={one.lesson.id} {...one} />
        ))}
        {!lessons.length && scan.mode === 'training' && tone === 'blue' && (
          <Text style={styles.noLesson}>无排课安排</Text>
        )}
        {!!scan.note && <Text style={styles.note}>{scan.note}</Text>}
        {scan.status === 'error' && !!scan.error_msg && (
          <Text style={styles.error}>{scan.error_msg}</Text>
        )}
      </View>
    </View>
  );
}

/**
 * The icon alone tells success from failure, so each one carries a spoken label. The class may be
 * missing, which leaves the name blank, and the hours appear only when both start and end are set,
 * so half a range is never shown.
 */
const Linked = ({ lesson, sign_success }: FaceScanRelatedLesson) => (
  <View style={styles.line}>
    {sign_success ? (
      <Check {...icon.note} strokeWidth={2.4} aria-label={LocalizedString('已签到')} />
    ) : (
      <CircleAlert
        {...icon.note}
        strokeWidth={2.4}
        color={color.red}
        aria-label={LocalizedString('未签到')}
      />
    )}
    <Text style={styles.lesson} numberOfLines={1}>
      {lesson.class?.name}
    </Text>
    {!!lesson.start_time && !!lesson.end_time && (
      <Text style={text.small}>
        {formatTime(lesson.start_time, 'HH:mm')} - {formatTime(lesson.end_time, 'HH:mm')}
      </Text>
    )}
  </View>
);

/**
 * `gap` is an empty stretching view that pushes the time to the right edge. The name may shrink,
 * so a long one is cut to a line instead of pushing the tag and the time out of the row.
 */
const styles = StyleSheet.create({
  row: { minHeight: 44, gap: 12, flexDirection: 'row' },
  texts: { flex: 1, gap: 2 },
  first: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  name: { ...text.name, flexShrink: 1 },
  gap: { flex: 1 },
  time: { ...text.amount, color: color.ink2 },
  line: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  lesson: { ...text.small, flexShrink: 1 },
  noLesson: { ...text.small, color: color.leave },
  note: { ...text.small, color: color.ink },
  error: { ...text.small, color: color.absent },
});
