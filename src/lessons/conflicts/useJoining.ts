import { useMemo } from 'react';
import { useModal } from '../../app/useModal';
import { sendConfirmed } from '../../common/load/sendConfirmed';
import type { LessonConflict } from '../LessonConflict';
import { ConfirmNeedMoreInfoModal } from './ConfirmNeedMoreInfoModal';
import { conflictTexts } from './conflictTexts';
import { LessonTimeConflictModal } from './LessonTimeConflictModal';

/**
 * The two questions that can come before students join a lesson or a class:
 *
 *   const { accepts, add } = useJoining();
 *   if (!(await accepts(await requestLessonsAddStudentConfilict(…)))) return;
 *   const added = await add((more) => requestAddMakeup({ …, confirm_add: false, ...more }));
 *   if (added) goBack();
 */
export function useJoining() {
  const openModal = useModal();
  return useMemo(
    () => ({
      /** Whether to go on: nothing clashes, or the user has seen what does. */
      accepts: async (reply: { conflicts?: LessonConflict[] }) => {
        const conflicts = conflictTexts(reply.conflicts);
        return !conflicts.length || !!(await openModal(LessonTimeConflictModal, { conflicts }));
      },
      /** Sends, if need be once more with `confirm_add`. Resolves with nothing if the user gave up. */
      add: <Reply extends { need_more_info?: { title?: string; content?: string } }>(
        send: (more: { confirm_add?: true }) => Promise<Reply>,
      ) => sendConfirmed(send, (info) => openModal(ConfirmNeedMoreInfoModal, info)),
    }),
    [openModal],
  );
}
