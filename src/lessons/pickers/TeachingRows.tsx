import { partition } from 'es-toolkit/array';
import { LocalizedString } from '../../app/LocalizationUtils';
import { useModal } from '../../app/useModal';
import type { ClassTeacher } from '../../classes/ClassTeacher';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { type Classroom, placeName } from '../../resources/Classroom';
import type { WantedTime } from '../LessonApi/scheduling';
import { ConflictSelectClassroomModal } from './ConflictSelectClassroomModal';
import { type ChosenTeacher, ConflictSelectTeacherModal } from './ConflictSelectTeacherModal';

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
export function TeachingRows({ value, room, assisted, query, onChange }: Props) {
  const openModal = useModal();
  const { teachers, assistants, classroom } = value;

  async function pickTeachers(is_assistant: boolean) {
    const chosen = is_assistant ? assistants : teachers;
    const picked = await openModal(ConflictSelectTeacherModal, { query, is_assistant, chosen });
    if (picked) onChange({ [is_assistant ? 'assistants' : 'teachers']: picked });
  }
  async function pickRoom() {
    const picked = await openModal(ConflictSelectClassroomModal, { query, classroom });
    if (picked) onChange({ classroom: picked.id === undefined ? undefined : picked });
  }

  return (
    <Rows>
      <PickedRow
        label={LocalizedString('授课老师')}
        value={namesOf(teachers)}
        placeholder={LocalizedString('选择授课老师')}
        onPress={() => pickTeachers(false)}
      />
      {assisted && (
        <PickedRow
          label={LocalizedString('助教老师')}
          value={namesOf(assistants)}
          placeholder={LocalizedString('选择助教老师')}
          onPress={() => pickTeachers(true)}
        />
      )}
      <PickedRow
        label={LocalizedString(room)}
        value={classroom && placeName(classroom) + (classroom.deleted ? '（已删除）' : '')}
        placeholder={LocalizedString(`选择${room}`)}
        onPress={pickRoom}
      />
    </Rows>
  );
}

const namesOf = (teachers: ChosenTeacher[]) =>
  teachers
    .map(({ name }) => name)
    .filter(Boolean)
    .join('、');

/** How people are sent: nobody is no list. */
export function idsOf(people: ChosenTeacher[]) {
  const ids = people.map(({ id }) => id).filter(Boolean);
  return ids.length ? ids : undefined;
}
