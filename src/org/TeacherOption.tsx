import type { ReactNode } from 'react';
import { LocalizedString } from '../app/LocalizationUtils';
import { getUserNameStr } from '../common/CommonUtils/getUserNameStr';
import { Avatar } from '../common/controls/Avatar';
import { OptionRow } from '../common/controls/OptionRow';
import type { StaffMember } from './StaffMember';

/** The first row of a picker that may leave the teacher open: it has no id. */
export const NO_LIMIT = { name: '不限', id: undefined };
/** What is known of a teacher depends on the record that names them. */
type Teacher = Pick<StaffMember, 'id'> & Partial<StaffMember>;
export type TeacherChoice = StaffMember | typeof NO_LIMIT;

interface Props {
  teacher: Teacher | typeof NO_LIMIT;
  chosen: boolean;
  several?: boolean;
  /** Teachers who are taken: they show as chosen. */
  disabled_ids?: number[];
  right?: ReactNode;
  onPress: () => void;
}

/** A teacher in a picker. */
export function TeacherOption({ teacher, chosen, disabled_ids = [], ...row }: Props) {
  if (teacher.id === undefined)
    return <OptionRow heavy name={LocalizedString(teacher.name)} chosen={chosen} {...row} />;
  const taken = disabled_ids.includes(teacher.id);
  return (
    <OptionRow
      heavy
      left={<Avatar size={30} uri={teacher.avatar_uri} />}
      name={getUserNameStr(teacher)}
      note={teacher.mobile}
      chosen={chosen || taken}
      disabled={taken}
      {...row}
    />
  );
}
