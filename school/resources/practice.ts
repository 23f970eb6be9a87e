/** Something to do online. */
export interface PracticeTask {
  task_type: 'video' | 'audio' | 'quiz' | 'practice' | 'assignment' | 'page';
  title: string;
}

/** What is practised on one day. */
export interface TaskGroup {
  eid: string;
  /** Its number within the topic, from 1. */
  group_index: number;
  tasks: PracticeTask[];
}
