/*
 * Shows the booking status as a coloured line of text with an arrow, and opens the `view_log` page
 * for the lesson when pressed. The status picks the colours, while the words come ready-made with
 * the lesson.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../../app/CustomButton';
import { color, text } from '../../../app/look';
import { jumpPage } from '../../../app/navigation';
import { Text } from '../../../app/Text';
import { Arrow } from '../../../common/controls/Arrow';
import type { Lesson } from '../../Lesson';

/**
 * Keyed by `appointment_status`. Text and arrow have separate colours because they differ for
 * `not_started` and `cancelled`.
 */
const LOOKS = {
  not_started: { ink: '#9D9E9E', arrow: color.arrow },
  in_progress: { ink: color.amber, arrow: color.amber },
  finished: { ink: color.booked, arrow: color.booked },
  cancelled: { ink: color.mute, arrow: color.arrow },
  locking: { ink: color.booked, arrow: color.booked },
};

/** How far the booking of the lesson is. It opens what has been booked. */
export function BookingState({ lesson }: { lesson: Lesson }) {
  const navigation = useNavigation();
  const { appointment_status, appointment_status_desc } = lesson;
  // Stays undefined when the lesson has no status or one that is not in the table.
  const look = appointment_status && LOOKS[appointment_status];
  // Both a known look and a text are needed; with either missing, the header shows no booking
  // line.
  if (!look || !appointment_status_desc) return null;
  return (
    <CustomButton
      style={styles.line}
      hitSlop={7}
      onPress={() =>
        jumpPage(navigation, 'view_log', { lesson_id: lesson.id, is_appointment: true })
      }
    >
      <Text style={[text.bodyName, { color: look.ink }]}>{appointment_status_desc}</Text>
      <Arrow color={look.arrow} />
    </CustomButton>
  );
}

/**
 * `alignSelf` keeps the button as wide as its content, so the empty space to its right does not
 * react to a press.
 */
const styles = StyleSheet.create({
  line: {
    marginTop: 8,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
  },
});
