/*
 * Holds the shape of the chosen filters and turns it into request parameters and into the words on
 * the chips.
 */
import { LocalizedString } from '../../app/LocalizationUtils';
import type { ChosenClass } from '../../classes/SelectClassesModal';
import type { TaskFilter, TaskFilters } from '../AssignmentsApi';

/** What a list is narrowed to, by name. */
export interface ChosenFilters {
  teacher?: { id: number; name: string };
  theclass?: ChosenClass[];
  /** Both days count, each by its first second. */
  lesson_time?: { name: string; start_time: number; end_time: number };
}

/**
 * Filters that are not set add no key. Classes 3 and 5 become "3,5". An empty class list would
 * still count as set, so no choice has to be undefined, as `useTaskFilters` stores it.
 */
export const paramsOf = ({ teacher, theclass, lesson_time }: ChosenFilters): TaskFilters => ({
  ...(teacher && { teacher_id: teacher.id }),
  ...(theclass && { class_ids: theclass.map(({ id }) => id).join() }),
  ...(lesson_time && { start_time: lesson_time.start_time, end_time: lesson_time.end_time }),
});

/**
 * Several class names are joined into one text for the chip.
 */
export const nameIn = ({ teacher, theclass, lesson_time }: ChosenFilters, filter: TaskFilter) =>
  ({
    teacher: teacher?.name,
    theclass: theclass?.map(({ name }) => name).join('、'),
    lesson_time: LocalizedString(lesson_time?.name),
  })[filter];
