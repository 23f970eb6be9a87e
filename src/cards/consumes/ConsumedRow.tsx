/*
 * Lays out one deduction for the consumption lists: an optional marker, a title with an optional
 * note, the signs of attendance, and the amount. The parts other than the title leave no gap when
 * they are empty, so lessons, bookings and plain deductions can share the row.
 */
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { Tag } from '../../common/controls/Tag';
import { AbsenceTag } from '../../lessons/AbsenceTag';
import type { CardSignRecord } from '../CardSignRecord';

interface Props {
  title?: string;
  note?: string;
  /** How the student came into the lesson, in one letter. */
  marker?: string;
  /** How the lesson went, if it was one. */
  sign?: Pick<CardSignRecord, 'signed' | 'tag' | 'makeup'>;
  /** "-1.5" */
  amount: string;
  /**
   * Passed through LocalizedString here, so callers hand over the untranslated word.
   */
  unit?: string;
}

/** Something that was taken off a card. */
export const ConsumedRow = ({ title, note, marker, sign, amount, unit }: Props) => (
  <View style={styles.row}>
    {!!marker && <Tag title={marker} tone="blue" />}
    <View style={styles.texts}>
      <Text style={note ? text.name : text.row} numberOfLines={2}>
        {title}
      </Text>
      {!!note && <Text style={text.small}>{note}</Text>}
    </View>
    {sign?.signed && <CheckDisc on />}
    <AbsenceTag {...sign} />
    {!!amount && (
      <Text style={text.small}>
        <Text style={text.amount}>{amount}</Text>
        {!!unit && ` ${LocalizedString(unit)}`}
      </Text>
    )}
  </View>
);

/**
 * The texts take the spare width, which keeps the tick, tag and amount at the right edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 1, gap: 2 },
});
