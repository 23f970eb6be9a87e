import { differenceBy, partition } from 'es-toolkit/array';
import type { ClassTeacher } from '../../classes/ClassTeacher';
import { Rows } from '../../common/controls/Rows';
import { keepTheirChoice } from '../../common/form/keepTheirs';
import type { Classroom } from '../../resources/Classroom';
import type { WantedTime } from '../LessonApi/scheduling';
import type { ChosenTeacher } from './ConflictSelectTeacherModal';
import { RoomRow } from './RoomRow';
import { TeachersRow } from './TeachersRow';

/** Who teaches lessons, who assists, and where. */
export interface ChosenTeaching {
  teachers: ChosenTeacher[];
  assistants: ChosenTeacher[];
  classroom?: Classroom;
}

/** From how a class, a rule or a reply names them. */
export function teachingOf(teachers: ClassTeacher[] = [], classroom?: Classroom): ChosenTeaching {
  const [main, assistants] = partition(teachers, ({ teacher_type }) => teacher_type === 'main');
  return { teachers: main, assistants, classroom: classroom?.id ? classroom : undefined };
}

export type Staffing = Pick<ChosenTeaching, 'teachers' | 'assistants'>;

const without = (people: ChosenTeacher[], others: ChosenTeacher[]) =>
  differenceBy(people, others, ({ id }) => id);

/** Nobody does both: whoever is chosen to teach gives up assisting. */
export const taughtBy = (
  teachers: ChosenTeacher[],
  { assistants }: Pick<Staffing, 'assistants'>,
): Staffing => ({
  teachers,
  assistants: without(assistants, teachers),
});
export const assistedBy = (assistants: ChosenTeacher[], { teachers }: Staffing): Staffing => ({
  teachers: without(teachers, assistants),
  assistants,
});

/** Whoever was neither added nor taken away here stays as a colleague has them by now. */
export function keepTheirStaff(chosen: Staffing, given: Staffing, now: Staffing): Staffing {
  const kept = (part: keyof Staffing) =>
    keepTheirChoice(chosen[part], given[part], now[part], ({ id }) => id);
  return taughtBy(kept('teachers'), { assistants: kept('assistants') });
}

interface Props {
  value: ChosenTeaching;
  /** What the room is called: "教室" or "场地". */
  room: string;
  /** The org has assistants. */
  assisted?: boolean;
  /** When they are wanted, as far as that is known. */
  query: WantedTime;
  onChange: (change: Partial<ChosenTeaching>) => void;
}

/** Rows of a form that ask for teachers, assistants and a room, and know who and what is taken. */
export const TeachingRows = ({ value, room, assisted, query, onChange }: Props) => (
  <Rows>
    <TeachersRow
      label="授课老师"
      placeholder="选择授课老师"
      value={value.teachers}
      query={query}
      onChange={(teachers) => onChange(taughtBy(teachers, value))}
    />
    {assisted && (
      <TeachersRow
        is_assistant
        label="助教老师"
        placeholder="选择助教老师"
        value={value.assistants}
        query={query}
        onChange={(assistants) => onChange(assistedBy(assistants, value))}
      />
    )}
    <RoomRow
      label={room}
      placeholder={`选择${room}`}
      value={value.classroom}
      query={query}
      onChange={(classroom) => onChange({ classroom })}
    />
  </Rows>
);

/** How people are sent: nobody is no list. */
export function idsOf(people: ChosenTeacher[]) {
  const ids = people.map(({ id }) => id).filter(Boolean);
  return ids.length ? ids : undefined;
}
