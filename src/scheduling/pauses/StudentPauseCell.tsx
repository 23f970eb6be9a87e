/*
 * Draws one pause as a row: its first day, an arrow with a number of days over it, and its end.
 * `endOf` decides from `finished` which end and which day count belong together, so the two
 * figures come from the same view of the pause; `dayOf` then writes both dates. Student, reason,
 * creation time and staff name go to `MovementRow`, which frames the dates.
 */
import MoveRight from 'lucide-react-native/icons/move-right';
import { StyleSheet, View } from 'react-native';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { MovementRow } from '../movements/MovementRow';
import type { StudentPause, StudentPauseRow } from '../PauseApi';

/**
 * Unset and 0 both give '？', so an open end still fills its place to the right of the arrow.
 */
const dayOf = (seconds?: number) => (seconds ? formatTime(seconds, 'YYYY-MM-DD') : '？');

/** Until when a pause lasts, and how many days that is: nobody may know yet. */
function endOf({ finished, cancel_pause_time, auto_cancel_pause_date, ...pause }: StudentPause) {
  if (finished) return { end: cancel_pause_time, days: pause.actual_pause_days };
  // Planned days count only along with a planned end. With `plan_pause_days` 30 but no end date,
  // `days` stays empty and the row shows '？' with no figure over the arrow.
  return { end: auto_cancel_pause_date, days: auto_cancel_pause_date && pause.plan_pause_days };
}

/** From when to when a student pauses. */
export function StudentPauseCell({ item }: { item: StudentPauseRow }) {
  const { student, student_pause: pause } = item;
  const { end, days } = endOf(pause);
  return (
    <MovementRow
      student={student}
      right={
        pause.finished ? (
          <Text style={styles.back}>已复课</Text>
        ) : (
          <Text style={styles.away}>已休学{pause.actual_pause_days ?? 0}天</Text>
        )
      }
      note={pause.reason}
      time={pause.create_time}
      by={pause.op_staff?.name}
    >
      <View style={styles.span}>
        <Text style={text.dayFigure}>{dayOf(pause.pause_time)}</Text>
        <View style={styles.days}>
          {!!days && <Text style={text.caption}>{days}天</Text>}
          <MoveRight {...icon.small} />
        </View>
        <Text style={text.dayFigure}>{dayOf(end)}</Text>
      </View>
    </MovementRow>
  );
}

const styles = StyleSheet.create({
  back: { ...text.state, color: color.blue },
  away: { ...text.state, color: color.amber },
  span: { flexDirection: 'row', alignItems: 'flex-end' },
  days: { width: 64, alignItems: 'center' },
});
