/*
 * Draws the coloured face of a student's card: the type's name and category on top, what is left
 * below, then whatever the caller nests inside. `isClosed` decides both the grey look and whether
 * the note on the remainder appears, so an open card never shows its note.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../app/look';
import { Text } from '../app/Text';
import { WithFigures } from '../common/controls/WithFigures';
import { CategoryTag } from './CategoryTag';
import { isClosed, type StudentCard } from './StudentCard';

interface Props {
  /**
   * Partial, so a card can be drawn before all of it is known; one without a status counts as
   * open.
   */
  card: Partial<StudentCard>;
  children?: ReactNode;
}

/** What a student's card is, and what is left on it. A closed one is grey. */
export const CardFace = ({ card, children }: Props) => {
  const { card_type, card_remain, card_remain_note } = card;
  // `closed` has to come after `face`, since the later style wins. It replaces the gradient as
  // well as the colour, because the gradient is painted over the colour.
  return (
    <View style={[styles.face, isClosed(card) && styles.closed]}>
      <View style={styles.top}>
        <Text style={styles.name} numberOfLines={1}>
          {card_type?.name}
        </Text>
        <CategoryTag category={card_type?.category} />
      </View>
      <WithFigures style={styles.remain} figure={styles.figure}>
        {card_remain}
      </WithFigures>
      {isClosed(card) && !!card_remain_note && <Text style={styles.note}>{card_remain_note}</Text>}
      {children}
    </View>
  );
};

/**
 * White at 80% opacity: CC is 204 of 255.
 */
const FAINT = '#FFFFFFCC';

const styles = StyleSheet.create({
  face: {
    paddingHorizontal: space.inside,
    paddingVertical: 16,
    backgroundColor: '#4B5B78',
    backgroundImage: 'linear-gradient(120deg, #5C6E8E, #3D4B66)',
  },
  closed: {
    backgroundColor: '#78839B',
    backgroundImage: 'linear-gradient(120deg, #8A95AB, #6C7790)',
  },
  top: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { ...text.small, flex: 1, color: FAINT },
  remain: { ...text.name, marginTop: 4, color: color.card },
  note: { ...text.small, color: FAINT },
  figure: { ...text.lessonTime, color: color.card },
});
