/*
 * Keeps the targets in state and merges in what other pages hand back as new props. The first
 * target is read once; later lessons and students arrive through effects.
 */
import { useEffect, useState } from 'react';
import { useStable } from '../../app/useStable';
import type { Lesson } from '../../lessons/Lesson';
import type { HandedStudents } from '../select_students/SelectStudentAlphaList';
import {
  type AssignmentTarget,
  type ClassTarget,
  isClass,
  kept,
  keyOf,
  type LessonTarget,
} from './AssignmentTarget';

/** What the editor is opened for, and what the pages for lessons and students hand back. */
export interface GivenTargets extends HandedStudents {
  lesson?: LessonTarget;
  classes?: ClassTarget;
  select_lessons_page_data?: Lesson[];
}

/** Whom a new assignment is for. */
export function useTargets({ lesson, classes, ...handed }: GivenTargets) {
  // A lesson goes before a class if both are given. With neither, the list starts empty.
  const [targets, setTargets] = useState<AssignmentTarget[]>(() =>
    [lesson ?? classes].flatMap((one) => one ?? []),
  );

  const { select_lessons_page_data: lessons, select_students: students } = handed;
  useEffect(() => {
    if (!lessons) return;
    const chosen = lessons.map(
      ({ id, start_time, end_time, class: of }): LessonTarget => ({
        id,
        start_time,
        end_time,
        class: { id: of.id, name: of.name },
      }),
    );
    // Picked lessons replace the old ones, while classes stay, since the lesson page knows nothing
    // of them.
    setTargets((old) => [...kept(chosen, old), ...old.filter(isClass)]);
  }, [lessons]);

  const takeStudents = useStable(() => {
    // Has the form of `keyOf`, as in `lesson 12`, so a class 12 is left alone.
    const key = `${handed.select_students_type} ${handed.select_students_refer_id}`;
    // Everyone is stored as an empty list, so the request names no students.
    const selectedStudents = handed.select_students_isAll ? [] : students;
    setTargets((old) =>
      old.map((one) => (keyOf(one) === key ? { ...one, selectedStudents } : one)),
    );
  });
  useEffect(() => {
    if (students) takeStudents();
  }, [students, takeStudents]);

  return [targets, setTargets] as const;
}
