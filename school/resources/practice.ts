import type { PracticeTask } from '../../src/homework/AssignmentDetailApi';

export type { PracticeTask };

/** What is practised on one day. */
export interface TaskGroup {
  eid: string;
  /** Its number within the topic, from 1. */
  group_index: number;
  tasks: PracticeTask[];
}
