/*
 * Draws one course as a row of a picker: its name, a tag if it is shared, and its note in small
 * text if it has one. The choice state and the press handler go on to the row unchanged.
 */
import { text } from '../app/look';
import { Text } from '../app/Text';
import { NameLine } from '../common/controls/NameLine';
import { OptionRow } from '../common/controls/OptionRow';
import { Tag } from '../common/controls/Tag';
import type { Course } from './Course';

interface Props {
  course: Course;
  chosen: boolean;
  several?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** A course in a picker. */
export const CourseOption = ({ course: { name, note, shared }, ...row }: Props) => (
  <OptionRow {...row}>
    <NameLine name={name}>{shared && <Tag title="共享" tone="blue" />}</NameLine>
    {!!note && <Text style={text.small}>{note}</Text>}
  </OptionRow>
);
