/*
 * Draws one lesson as a square cell with its number or state, its date and its weekday. The
 * booking state and the suspension pick one of three looks, and being chosen decides how much of
 * that look is applied. The cell holds no state: the slider around it says which lesson is chosen
 * and what a press does.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LANGUAGE_IS_EN, LocalizedString } from '../../app/LocalizationUtils';
import { color, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import type { Lesson } from '../../lessons/Lesson';

interface Props {
  lesson: Lesson;
  chosen: boolean;
  onPress: () => void;
}

/** A lesson in the slider of its class. */
export function LessonCell({ lesson, chosen, onPress }: Props) {
  const { start_time, suspended, appointment_status } = lesson;
  const isOpen = appointment_status === 'in_progress';
  // Open booking comes first, so a suspended lesson that can be booked is amber and not grey.
  const isGrey = !isOpen && (suspended || appointment_status === 'not_started');
  const look = isOpen ? looks.open : isGrey ? looks.grey : looks.usual;
  // Colours the whole text of a chosen or grey cell. Otherwise it is false, which a style list
  // ignores, and an open lesson then has its name alone in amber, with the date in the usual ink.
  const marked = (chosen || isGrey) && { color: look.ink };
  const day = formatTime(start_time, 'DD');
  const month = formatTime(start_time, 'MM');

  return (
    <CustomButton
      style={[styles.cell, chosen && { borderColor: look.ink, backgroundColor: look.ground }]}
      aria-selected={chosen}
      onPress={onPress}
    >
      <Text style={[text.state, styles.quiet, marked || (isOpen && { color: look.ink })]}>
        {nameOf(lesson)}
      </Text>
      <Text style={[styles.date, marked]}>
        {LANGUAGE_IS_EN ? (
          `${day}/${month}`
        ) : (
          <>
            {month}
            <Text style={[text.caption, styles.unit, marked]}>月</Text>
            {day}
            <Text style={[text.caption, styles.unit, marked]}>日</Text>
          </>
        )}
      </Text>
      <View>
        <Text style={[text.small, marked]}>{LocalizedString(formatTime(start_time, '周dd'))}</Text>
      </View>
    </CustomButton>
  );
}

/**
 * The booking state goes before the suspension, in the same order as the looks, so words and
 * colour agree for an open lesson. A lesson that is both suspended and not yet open for booking
 * shows the booking text.
 */
function nameOf({ appointment_status: booking, suspended, lesson_no, ...lesson }: Lesson) {
  if (booking === 'not_started' || booking === 'in_progress') return lesson.appointment_status_desc;
  if (suspended) return LANGUAGE_IS_EN ? 'stopped' : '已停课';
  return LANGUAGE_IS_EN ? lesson_no : `第${lesson_no}节`;
}

const looks = {
  open: { ink: color.amber, ground: color.leaveTint },
  grey: { ink: color.mute, ground: color.bg },
  usual: { ink: color.blue, ground: color.blueTint },
};

/**
 * The width of 90 and a margin of 10 on both sides make 110, the STEP by which
 * LessonsHorizontalSlideList scrolls and finds the middle lesson. Change them together, or the
 * slider will settle beside its cells.
 */
const styles = StyleSheet.create({
  cell: {
    width: 90,
    height: 90,
    marginHorizontal: 10,
    borderWidth: 1,
    borderColor: color.bg,
    borderRadius: radius.card,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
  quiet: { color: color.ink2 },
  date: { ...text.dayFigure, lineHeight: 26, color: color.ink },
  unit: { color: color.ink },
});
