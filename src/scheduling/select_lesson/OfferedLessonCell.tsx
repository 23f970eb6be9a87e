/*
 * Draws a lesson in one of two ways, for picking several or for joining at once; `chosen` alone
 * decides which.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { CheckDisc } from '../../common/controls/CheckDisc';
import type { Lesson } from '../../lessons/Lesson';
import { LessonFacts } from '../../lessons/LessonFacts';

/**
 * False and undefined differ for `chosen`: false draws an empty disc, undefined draws no disc but
 * the word '加入' at the end.
 */
export interface OfferedLesson {
  lesson: Lesson;
  /** Left out where a tap joins the lesson. */
  chosen?: boolean;
}

/** A lesson to pick. */
export const OfferedLessonCell = ({ item: { lesson, chosen } }: { item: OfferedLesson }) => (
  <View style={styles.cell}>
    {chosen !== undefined && <CheckDisc on={chosen} />}
    <LessonFacts lesson={lesson} />
    {chosen === undefined && <Text style={styles.join}>加入</Text>}
  </View>
);

const styles = StyleSheet.create({
  cell: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  join: { ...text.name, color: color.blue },
});
