/*
 * Draws the days of a task as a sideways strip, with a button beside it that opens the full list.
 * The chosen day comes in from the page and isn't kept here: a press only calls `chooseDay`, and
 * the strip moves once the page hands down another `assignment_instance`. Its one piece of state
 * is its own measured width, which the centring needs.
 */
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import { useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, radius, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { ProgressRing } from '../../common/attachments/ProgressRing';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import type { AssignmentInstance } from '../Assignment';
import type { AssignmentDetail, TaskDay } from '../AssignmentDetailApi';
import { SelectAssignmentInstanceModal } from './SelectAssignmentInstanceModal';

/**
 * The whole detail is accepted, but `timetable` is narrowed to be required, so the caller has to
 * check first that there is one.
 */
interface Props extends AssignmentDetail {
  timetable: TaskDay[];
  chooseDay: (day: AssignmentInstance) => void;
  remove?: () => void;
}

/**
 * Both the styles and the scroll arithmetic use these two sizes; a day drawn at another width or
 * gap would no longer land in the middle.
 */
const WIDTH = 54;
const GAP = 8;

/** In percent, rounded down. */
const shareOf = ({ submit_count = 0, not_submit_count = 0 }: TaskDay) =>
  Math.floor((submit_count / (submit_count + not_submit_count || 1)) * 100);

/** The days of a task, with how many have done it. The chosen one stands in the middle. */
export function DayStrip({ assignment, assignment_instance, timetable, chooseDay, remove }: Props) {
  const openModal = useModal();
  const strip = useRef<ScrollViewInstance>(null);
  const [width, setWidth] = useState(0);
  // When no day matches this is -1: nothing is highlighted and the strip stays where it is.
  const chosen = timetable.findIndex(
    (day) => day.assignment_instance.id === assignment_instance?.id,
  );
  // False until the first scroll, so that the strip opens at the chosen day with a jump and glides
  // only for later choices.
  const wasShown = useRef(false);
  useLayoutEffect(() => {
    // The width is 0 until `onLayout` has measured the strip, and its arrival runs this effect
    // again.
    if (!width || chosen < 0) return;
    // The middle of the chosen day, less half the strip. For place 10 in a strip 300 wide: 10 × 62
    // + 27 − 150 = 497, plus the padding. Early days would come out negative, so they stop at 0.
    const x = Math.max(0, space.card + chosen * (WIDTH + GAP) + WIDTH / 2 - width / 2);
    strip.current?.scrollTo({ x, animated: wasShown.current });
    wasShown.current = true;
  }, [width, chosen]);

  async function chooseFromAll() {
    const picked = await openModal(SelectAssignmentInstanceModal, {
      assignment,
      timetable,
      deletes: !!remove,
    });
    // The sheet only reports the choice; the deletion, with its question, is the page's `remove`.
    // A sheet closed without a choice changes nothing.
    if (picked === 'delete') remove?.();
    else if (picked) chooseDay(picked.assignment_instance);
  }

  return (
    <View style={styles.place}>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.days}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        {timetable.map((day, place) => {
          const { timestamp, week_desc, assignment_instance: instance } = day;
          const isChosen = place === chosen;
          // `timestamp` is in seconds, the clock in milliseconds. Only a day that has begun gets a
          // ring: 2 of 3 students show as 66 percent, and a day with no counts as 0.
          const begun = timestamp <= Date.now() / 1000;
          return (
            <CustomButton
              key={instance.id}
              style={[styles.day, isChosen && styles.chosen, !begun && !isChosen && styles.toCome]}
              aria-selected={isChosen}
              onPress={() => chooseDay(instance)}
            >
              <Text style={text.amount}>{formatTime(timestamp, 'MM-DD')}</Text>
              <Text style={text.caption}>{LocalizedString(week_desc)}</Text>
              {begun && (
                <ProgressRing
                  bare
                  percent={shareOf(day)}
                  radius={7}
                  width={3}
                  track={color.edge}
                  ink={isChosen ? color.blue : color.mute}
                />
              )}
            </CustomButton>
          );
        })}
      </ScrollView>
      <CustomButton style={styles.all} onPress={chooseFromAll}>
        <CalendarDays {...icon.small} />
        <Text style={styles.name}>{LocalizedString('列表')}</Text>
      </CustomButton>
    </View>
  );
}

/**
 * An unchosen day has a border too, in the card's own colour, so choosing it changes colours but
 * never its size.
 */
const styles = StyleSheet.create({
  place: { marginBottom: space.card, flexDirection: 'row' },
  days: { paddingHorizontal: space.card, gap: GAP },
  day: {
    width: WIDTH,
    height: 74,
    paddingTop: 8,
    gap: 2,
    alignItems: 'center',
    borderRadius: radius.card,
    borderWidth: 1,
    borderColor: color.card,
    backgroundColor: color.card,
  },
  chosen: { borderColor: color.blue, backgroundColor: color.blueTint },
  toCome: { opacity: 0.6 },
  all: { width: 60, gap: 4, alignItems: 'center', justifyContent: 'center' },
  name: { ...text.caption, color: color.ink },
});
