/*
 * Draws one missed lesson as a row that can be ticked. The row gets only its item from the list;
 * whether it is chosen comes through the ChosenMisses context, which the page around the list
 * provides.
 */
import { createContext, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { AbsenceTag } from '../../lessons/AbsenceTag';
import type { NoSignLesson } from '../../lessons/LessonApi/makeups';
import { dayOf, spanOf, titleOf } from './Miss';

/** Tells which of the missed lessons are chosen. */
export const ChosenMisses = createContext<(miss: NoSignLesson) => boolean>(() => false);

/** A missed lesson to choose. */
export function MissCell({ item }: { item: NoSignLesson }) {
  // Reading the context redraws the row when the page provides a new function, even though its
  // item is the same. Without a provider the default answers false, and the row stays unticked.
  const isChosen = use(ChosenMisses)(item);
  return (
    <View style={styles.cell}>
      <CheckDisc on={isChosen} />
      <View style={styles.texts}>
        <Text style={text.name} numberOfLines={2}>
          {titleOf(item)}
        </Text>
        <Text style={text.body}>{dayOf(item)}</Text>
        <Text style={text.small}>{spanOf(item)}</Text>
      </View>
      <AbsenceTag tag={item.tag} />
      {!!item.used_count && <Text style={styles.used}>-{item.used_count}</Text>}
    </View>
  );
}

/**
 * The texts take up the spare width, which keeps the tag and the count at the right edge.
 */
const styles = StyleSheet.create({
  cell: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: 2 },
  used: { ...text.amount, color: color.red },
});
