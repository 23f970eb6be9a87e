import type { StreamGroup } from '../MovementApi';

/** What steps into classes and out of them can be grouped by. */
export const STREAM_WAYS: { id: StreamGroup; name: string }[] = [
  { id: 'class_teacher', name: '按班级老师' },
  { id: 'class', name: '按班级' },
];
