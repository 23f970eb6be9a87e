import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, fontMediumBold, radius } from '../../app/look';
import { Text } from '../../app/Text';
import type { PlacedLesson } from './handleLessonData';

interface Props extends PlacedLesson {
  /** How wide its day is. */
  dayWidth: number;
  /** On a tablet. */
  isLarge: boolean;
  onPress: (lesson_id: number) => void;
}

const GAP = 2;
/** Lower blocks hold one line, without space around it. */
const LOW = 20;
/** Narrower blocks hold a few characters a line. */
const NARROW = 30;
/** Narrower ones have no room for a teacher. */
const SLIM = 50;

/** A lesson in a timetable, as high as it is long. */
export function LessonBlockView({ lesson, dayWidth, isLarge, onPress, ...placed }: Props) {
  const { id, class_name, teacher_name, suspended, color: ink } = lesson;
  const { start_minute: top, end_minute, column, columns } = placed;
  const height = end_minute - top - 1; // apart from the next one
  const width = dayWidth / columns - GAP;
  const size = isLarge ? styles.large : styles.small;
  const padding = height <= LOW ? 0 : isLarge ? 5 : 3;
  const lines = Math.max(1, Math.floor((height - padding) / size.lineHeight));
  const bar = width < NARROW ? 2 : 3;
  const struck = suspended && styles.struck;

  return (
    <CustomButton
      style={[
        styles.block,
        { top, height, width, left: (column * dayWidth) / columns, paddingTop: padding },
        { paddingLeft: width < NARROW ? 3 : isLarge ? 9 : 7 },
      ]}
      onPress={() => onPress(id)}
    >
      {suspended ? (
        <View style={[styles.outline, { borderColor: ink }]} />
      ) : (
        <>
          <View style={[styles.tint, { backgroundColor: ink }]} />
          <View style={[styles.bar, { width: bar, backgroundColor: ink }]} />
        </>
      )}
      <View style={[styles.texts, { height: lines * size.lineHeight }]}>
        <Text style={[size, styles.name, struck]} numberOfLines={lines}>
          {class_name}
        </Text>
        {!!teacher_name && width >= SLIM && (
          <View style={styles.teacher}>
            <Text style={[size, styles.second, struck]}>{'老师: '}</Text>
            <Text style={[size, styles.second, struck]}>{teacher_name}</Text>
          </View>
        )}
      </View>
    </CustomButton>
  );
}

const cover = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const;

const styles = StyleSheet.create({
  block: {
    position: 'absolute',
    overflow: 'hidden',
    borderRadius: radius.picture,
    backgroundColor: color.card,
  },
  tint: { ...cover, opacity: 0.15 },
  outline: { ...cover, borderWidth: 1, borderRadius: radius.picture, opacity: 0.5 },
  bar: { position: 'absolute', top: 0, bottom: 0, left: 0 },
  /** What doesn't fit under the name wraps to a second column, which is out of sight. */
  texts: { flexWrap: 'wrap', overflow: 'hidden' },
  small: { fontSize: 11, lineHeight: 14 },
  large: { fontSize: 13, lineHeight: 18 },
  name: { ...fontMediumBold(), width: '100%', color: color.ink },
  teacher: { width: '100%', flexDirection: 'row', flexWrap: 'wrap' },
  second: { color: color.ink2 },
  struck: { textDecorationLine: 'line-through', color: color.ink2 },
});
