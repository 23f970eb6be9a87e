/*
 * Lays out one row of lessons side by side at a fixed height. How many share a row is up to
 * whoever builds the item; on a wide window a lone lesson gets an empty partner, so that its card
 * keeps half the width.
 */
import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { space, TABLET } from '../../app/look';
import type { RowProps } from '../../common/list/ListProps';
import type { Lesson } from '../Lesson';
import { CARD_HEIGHT, LessonCard } from './LessonCard';

/** A lesson, or on a tablet two beside one another. */
export const LessonRow = memo(({ item: lessons }: RowProps<Lesson[]>) => {
  const isWide = useWindowDimensions().width >= TABLET;
  return (
    <View style={[styles.row, isWide && styles.wide]}>
      {lessons.map((lesson) => (
        <LessonCard key={lesson.id} lesson={lesson} />
      ))}
      {isWide && lessons.length === 1 && <View style={styles.gap} />}
    </View>
  );
});

/**
 * Includes the gap below the card, so rows can follow one another without a margin.
 */
export const ROW_HEIGHT = CARD_HEIGHT + space.card;

const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, paddingHorizontal: space.card, gap: space.card, flexDirection: 'row' },
  wide: { paddingHorizontal: 24 },
  gap: { flex: 1, paddingHorizontal: space.inside }, // as wide as a card
});
