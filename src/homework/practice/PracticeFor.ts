import type { ClassTarget, LessonTarget } from '../editor/AssignmentTarget';

declare module '../../app/events' {
  interface AppEvents {
    /** Other tasks have been picked for the practice that is being edited. */
    edit_assignment_practice_tasks: { task_group_eids: string[] };
  }
}

/** What tasks are picked for: all pages of the picker hand it on. */
export interface PracticeFor {
  /** The editor asks for other tasks. Otherwise it is opened with them. */
  is_edit_assignment?: boolean;
  lesson?: LessonTarget;
  classes?: ClassTarget;
}
