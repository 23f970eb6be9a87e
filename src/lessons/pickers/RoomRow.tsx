import { useModal } from '../../app/useModal';
import type { FormLabelProps } from '../../common/form/FormLabel';
import { PickedRow } from '../../common/form/PickedRow';
import { type Classroom, placeText } from '../../resources/Classroom';
import type { WantedTime } from '../LessonApi/scheduling';
import { ConflictSelectClassroomModal } from './ConflictSelectClassroomModal';

interface Props extends FormLabelProps {
  value?: Classroom;
  placeholder: string;
  /** When it is wanted, as far as that is known. */
  query?: WantedTime;
  onChange: (classroom?: Classroom) => void;
}

/** A row of a form that asks for a classroom or venue. */
export function RoomRow({ value: classroom, query, onChange, ...row }: Props) {
  const openModal = useModal();
  async function pick() {
    const picked = await openModal(ConflictSelectClassroomModal, { query, classroom });
    if (picked) onChange(picked.id === undefined ? undefined : picked);
  }
  return <PickedRow {...row} value={classroom && placeText(classroom)} onPress={pick} />;
}
