/*
 * Wraps the student chooser in a page and hands the chosen students to a callback that the opening
 * page passes along, as SendLessonNotify does with its state setter.
 */
import { Page } from '../../app/Page';
import { FewStudents } from '../../students/choose/FewStudents';
import type { Receiver } from './ReceiversRow';

interface Props {
  students: Receiver[];
  selectStudents: Receiver[];
  selectStudentFinish: (students: Receiver[]) => void;
}

/** Picks who of a lesson's students gets a notice. */
export default function SelectSendLessonNotifyList({
  students,
  selectStudents,
  selectStudentFinish,
}: Props) {
  return (
    <Page>
      <FewStudents students={students} selected={selectStudents} onDone={selectStudentFinish} />
    </Page>
  );
}
