import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { layout, radius, space } from '../../app/look';
import type { Student } from '../Student';
import { StudentLine } from './StudentLine';

interface Props {
  student: Student;
  /** Under a letter. */
  first: boolean;
  last: boolean;
  /** Where the text begins. */
  textAt: number;
  onPress: (student: Student) => void;
}

/** A student under a letter. The letters at the edge stand beside the card. */
export const StudentRow = memo(({ student, first, last, textAt, onPress }: Props) => (
  <View style={layout.column}>
    <CustomButton
      style={[styles.row, first && styles.first, last && styles.last]}
      onPress={() => onPress(student)}
    >
      {!first && <View style={[styles.hairline, { left: textAt }]} />}
      <StudentLine item={student} />
    </CustomButton>
  </View>
));

const { marginBottom, ...card } = layout.card;

const styles = StyleSheet.create({
  row: {
    ...card,
    marginRight: 28,
    paddingVertical: 16,
    paddingHorizontal: space.inside,
    borderRadius: 0,
  },
  first: { borderTopLeftRadius: radius.card, borderTopRightRadius: radius.card },
  last: { borderBottomLeftRadius: radius.card, borderBottomRightRadius: radius.card },
  hairline: { ...layout.hairline, position: 'absolute', top: 0, right: space.inside },
});
