/*
 * Picks teachers and classes, singly and several at once, and takes a typed number of hours. Most
 * handlers hand the current choice to the modal, so it can open with that choice, and use `??` to
 * keep it if nothing comes back. The single class and the hours are kept as plain text and change
 * only on a truthy answer.
 */
import { useState } from 'react';
import { useModal } from '../app/useModal';
import { type ChosenClass, SelectClassesModal } from '../classes/SelectClassesModal';
import { SelectClassModal } from '../classes/SelectClassModal';
import { getUserNameStr } from '../common/CommonUtils/getUserNameStr';
import { Rows } from '../common/controls/Rows';
import { PickedRow } from '../common/form/PickedRow';
import { CommonAlertInput } from '../common/sheet/CommonAlertInput';
import { SelectTeacherModal } from '../org/SelectTeacherModal';
import { SelectTeachersModal } from '../org/SelectTeachersModal';
import type { StaffMember } from '../org/StaffMember';

/**
 * Joins names for the rows that take several: two people give 'A、B', and an empty list gives ''.
 */
const names = (people: { name: string }[]) => people.map(({ name }) => name).join('、');

export function Pickers() {
  const openModal = useModal();
  // `id` is optional, so a choice that has only a name, with no particular person behind it, also
  // fits.
  const [teacher, setTeacher] = useState<{ id?: number; name: string }>();
  const [teachers, setTeachers] = useState<StaffMember[]>([]);
  const [className, setClassName] = useState('');
  const [classes, setClasses] = useState<ChosenClass[]>([]);
  const [hours, setHours] = useState('1.5');

  return (
    <Rows>
      <PickedRow
        label="老师"
        value={teacher && getUserNameStr(teacher)}
        placeholder="选择老师"
        onPress={async () => {
          const options = { selTeacher: teacher, with_no_limit: true };
          setTeacher((await openModal(SelectTeacherModal, options)) ?? teacher);
        }}
      />
      <PickedRow
        label="多位老师"
        value={names(teachers)}
        placeholder="不限"
        onPress={async () => {
          const options = { chosen: teachers, with_no_limit: true };
          // An empty array passes through `??` and clears the teachers; only null or undefined
          // keeps the old ones.
          setTeachers((await openModal(SelectTeachersModal, options)) ?? teachers);
        }}
      />
      <PickedRow
        label="班级"
        value={className}
        placeholder="选择班级"
        onPress={async () => {
          // Opened without the current class, since only the name is kept here and there is no id
          // to pass.
          const chosen = await openModal(SelectClassModal);
          if (chosen) setClassName(chosen.name);
        }}
      />
      <PickedRow
        label="多个班级"
        value={names(classes)}
        placeholder="选择班级"
        onPress={async () =>
          setClasses((await openModal(SelectClassesModal, { chosen: classes })) ?? classes)
        }
      />
      <PickedRow
        label="课时"
        value={hours}
        onPress={async () => {
          const typed = await openModal(CommonAlertInput, {
            title: '请输入课时数',
            text: hours,
            placeholder: '输入课时数',
            keyboardType: 'decimal-pad',
            dot_num: 2,
          });
          // An empty answer keeps the old hours. '0' is a non-empty string, so it is stored.
          if (typed) setHours(typed);
        }}
      />
    </Rows>
  );
}
