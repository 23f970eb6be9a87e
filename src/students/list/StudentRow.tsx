import { memo } from 'react';
import { type LetterPlace, LetterRow } from '../../common/list/LetterRow';
import type { Student } from '../Student';
import { StudentLine } from './StudentLine';

interface Props extends LetterPlace {
  student: Student;
  /** Where the text begins. */
  textAt: number;
  /** Left out, it only tells. */
  onPress?: (student: Student) => void;
}

/** A student under a letter. */
export const StudentRow = memo(({ student, onPress, ...place }: Props) => (
  <LetterRow {...place} onPress={onPress && (() => onPress(student))}>
    <StudentLine item={student} />
  </LetterRow>
));
