/*
 * Shows the chosen teachers' names in a form row and opens the picker on a tap. The row keeps no
 * list of its own: the value goes into the picker, and its answer goes to onChange.
 */
import { LANGUAGE_IS_EN } from '../../app/LocalizationUtils';
import { useModal } from '../../app/useModal';
import type { FormLabelProps } from '../../common/form/FormLabel';
import { PickedRow } from '../../common/form/PickedRow';
import type { WantedTime } from '../LessonApi/scheduling';
import { type ChosenTeacher, ConflictSelectTeacherModal } from './ConflictSelectTeacherModal';

interface Props extends FormLabelProps {
  value: ChosenTeacher[];
  placeholder: string;
  is_assistant?: boolean;
  /** When they are wanted, as far as that is known. */
  query?: WantedTime;
  onChange: (teachers: ChosenTeacher[]) => void;
}

/** A row of a form that asks who teaches or assists. */
export function TeachersRow({ value, is_assistant, query, onChange, ...row }: Props) {
  const openModal = useModal();
  async function pick() {
    const options = { query, is_assistant, chosen: value };
    const picked = await openModal(ConflictSelectTeacherModal, options);
    // A picker closed without an answer gives undefined and changes nothing. An empty list is
    // truthy, so choosing nobody does get through.
    if (picked) onChange(picked);
  }
  return <PickedRow {...row} value={namesOf(value)} onPress={pick} />;
}

/**
 * People without a name are left out, so no separator stands alone: 宋老师 and 许老师 give "宋老师、许老师", or
 * a space between them in English.
 */
const namesOf = (teachers: ChosenTeacher[]) =>
  teachers
    .map(({ name }) => name)
    .filter(Boolean)
    .join(LANGUAGE_IS_EN ? ' ' : '、');
