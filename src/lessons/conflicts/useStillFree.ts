/*
 * Asks whether the chosen teachers, assistants and room are free at the wanted time, and shows the
 * sheet of clashes if some are not. Both requests run side by side for the same time. Their
 * answers are narrowed to the people and the room that were chosen, and each busy one becomes a
 * row. The caller gets `true` if nothing clashes or the user goes on all the same.
 */
import { useModal } from '../../app/useModal';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import {
  requestClassroomsCheckConflict,
  requestTeachersCheckConflict,
  type WantedTime,
} from '../LessonApi/scheduling';
import type { ChosenTeaching } from '../pickers/TeachingRows';
import { momentText } from './conflictTexts';
import { LessonTimeConflictModal } from './LessonTimeConflictModal';

interface Wish extends Pick<ChosenTeaching, 'teachers' | 'classroom'> {
  assistants?: ChosenTeaching['assistants'];
  /** Unix seconds. */
  start_ts: number;
  end_ts: number;
}

/**
 * For a lesson of no class, before it is sent: its time may have changed since its teachers and
 * its room were chosen. Resolves with whether to go on.
 */
export function useStillFree() {
  const openModal = useModal();
  return async (
    { teachers, assistants = [], classroom, start_ts, end_ts }: Wish,
    place: Pick<WantedTime, 'dest_org_id'> = {},
  ) => {
    const chosen = [...teachers, ...assistants];
    // With nobody and no room chosen nothing can clash, so no request goes out.
    if (!chosen.length && !classroom) return true;
    const [start_time, end_time] = [start_ts, end_ts].map((time) =>
      formatTime(time, 'YYYY-MM-DD HH:mm'),
    );
    const wanted = { start_time, end_time, ...place };
    const [{ teachers: people = [] }, { classrooms: rooms = [] }] = await Promise.all([
      requestTeachersCheckConflict(wanted),
      requestClassroomsCheckConflict(wanted),
    ]);
    // Someone the reply doesn't list counts as free.
    const isBusy = (all: { id: number; conflict?: boolean }[], id?: number) =>
      all.some((one) => one.id === id && one.conflict);
    const time = momentText({ start_time: start_ts, end_time: end_ts });
    const clash = (title: string, reason: string) => ({ title, time, reason, lesson: {} });
    const conflicts = [
      ...chosen
        .filter(({ id }) => isBusy(people, id))
        .map(({ name }) => clash(name, '老师时间冲突')),
      ...(classroom && isBusy(rooms, classroom.id) ? [clash(classroom.name, '教室时间冲突')] : []),
    ];
    return !conflicts.length || !!(await openModal(LessonTimeConflictModal, { conflicts }));
  };
}
