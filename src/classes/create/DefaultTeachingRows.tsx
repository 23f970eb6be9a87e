/*
 * Draws the rows for teachers, assistants and room over a single value held by the parent. A pick
 * goes up through onChange as a partial change and comes back down in the next value.
 */
import type { ReactNode } from 'react';
import { Rows } from '../../common/controls/Rows';
import { RoomRow } from '../../lessons/pickers/RoomRow';
import { TeachersRow } from '../../lessons/pickers/TeachersRow';
import { assistedBy, type ChosenTeaching, taughtBy } from '../../lessons/pickers/TeachingRows';
import type { AreaType } from '../../resources/Classroom';
import { roomWords } from './roomWords';

interface Props {
  value: ChosenTeaching;
  /**
   * Only decides the words of the room row.
   */
  area_type?: AreaType;
  /** The org has assistants. */
  assisted?: boolean;
  /**
   * Can hold just some of the fields, so the parent must merge it over its value, as in {
   * ...teaching, ...change }. Put in place of the value, a new room would wipe out the teachers.
   */
  onChange: (change: Partial<ChosenTeaching>) => void;
  /** Further rows. */
  children?: ReactNode;
}

/** Who teaches the lessons of a class and where, unless they say otherwise. */
export const DefaultTeachingRows = ({ value, assisted, onChange, ...props }: Props) => (
  <Rows>
    <TeachersRow
      label="默认授课老师"
      placeholder="选择老师(选填)"
      value={value.teachers}
      onChange={(teachers) => onChange(taughtBy(teachers, value))}
    />
    {assisted && (
      <TeachersRow
        is_assistant
        label="默认助教老师"
        placeholder="选择老师(选填)"
        value={value.assistants}
        onChange={(assistants) => onChange(assistedBy(assistants, value))}
      />
    )}
    <RoomRow
      {...roomWords(props.area_type)}
      value={value.classroom}
      onChange={(classroom) => onChange({ classroom })}
    />
    {props.children}
  </Rows>
);
