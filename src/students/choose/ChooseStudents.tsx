import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ParabolicBase } from '../../common/flight/ParabolicBase';
import type { FilterOptions } from '../filters/StudentFilterSection';
import { StudentLetterList } from '../list/StudentLetterList';
import { StudentChoice } from '../list/StudentLine';
import type { OrgStudents } from '../list/useOrgStudents';
import type { Student } from '../Student';
import type { StudentSearch } from '../StudentApi/lists';
import type { ChosenStudent } from './ChosenStudent';
import { SelectStudentBottomView } from './SelectStudentBottomView';
import { useFlights } from './useFlights';

/** A student with what was chosen for them. */
export interface Picked<Answer> {
  student: Student;
  answer: Answer;
}

interface Props<Answer> {
  list: OrgStudents<{ selected_ids?: number[] }>;
  sections?: FilterOptions;
  searchParams?: Pick<StudentSearch, 'class_id' | 'lesson_id'>;
  /** The question for each student: their card, say. Without an answer they are not chosen. */
  ask: (student: Student) => Promise<Answer | undefined>;
  /** What the list of those chosen says of the answer, and of the student's campus. */
  tell: (picked: Picked<Answer>) => Pick<ChosenStudent, 'org_name' | 'note'>;
  confirm: (picked: Picked<Answer>[]) => void;
}

/**
 * Chooses any number of the org's students, with a question for each. Filters narrow the list only:
 * whoever has been chosen stays so.
 */
export function ChooseStudents<Answer>({
  list,
  sections,
  searchParams,
  ask,
  tell,
  confirm,
}: Props<Answer>) {
  const [picked, setPicked] = useState<Picked<Answer>[]>([]);
  const { sky, goal, avatars, fly } = useFlights();

  const taken = list.data?.reply.selected_ids;
  const choice = useMemo(() => {
    const [others, own] = [new Set(taken), new Set(picked.map(({ student }) => student.id))];
    return {
      avatars,
      markOf: (id: number) => (others.has(id) ? 'taken' : own.has(id) ? 'chosen' : 'free'),
    } as const;
  }, [taken, picked, avatars]);

  const remove = (id: number) =>
    setPicked((before) => before.filter(({ student }) => student.id !== id));

  async function press(student: Student, done: () => void) {
    const mark = choice.markOf(student.id);
    if (mark === 'taken') return;
    if (mark === 'chosen') return remove(student.id);
    const answer = await ask(student);
    if (answer === undefined) return;
    done();
    setPicked((before) => [
      ...before.filter((one) => one.student.id !== student.id),
      { student, answer },
    ]);
    fly(student);
  }

  return (
    <View ref={sky} style={styles.page} collapsable={false}>
      <StudentChoice value={choice}>
        <StudentLetterList
          list={list}
          sections={sections}
          searchParams={searchParams}
          allCampuses
          onPress={press}
        >
          <SelectStudentBottomView
            ref={goal}
            selected_list={picked.map((one) => ({ ...one.student, ...tell(one) }))}
            onRemove={remove}
            confirmSelect={() => confirm(picked)}
          />
        </StudentLetterList>
      </StudentChoice>
      <ParabolicBase />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
