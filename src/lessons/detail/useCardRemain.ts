import { createContext, useEffect, useRef } from 'react';
import { useStable } from '../../app/useStable';
import { useDebounce } from '../../common/CommonUtils/useDebounce';
import { getLessonsCardRemainInfo } from '../LessonApi/detail';
import { type Edit, tellRemain } from './roster';

/** Asks what is left on a student's card: every row calls it that is drawn without. */
export const AskCardRemain = createContext<(student_id: number) => void>(() => {});

const PAUSE = 300;
const MOST = 30;

/** Gathers the students who are asked for, and asks the school for all of them at once. */
export function useCardRemain(lesson_id: number, edit: (fresh: Edit) => void) {
  const waiting = useRef<number[]>([]);
  /** On their way, or without an answer: nobody is asked for twice. */
  const asked = useRef(new Set<number>());

  const send = useDebounce(async () => {
    const ids = waiting.current;
    if (!ids.length) return;
    waiting.current = [];
    for (const id of ids) asked.current.add(id);
    try {
      const student_ids = ids.join();
      const { card_remain_infos = [] } = await getLessonsCardRemainInfo({ lesson_id, student_ids });
      for (const { student_id, ...card } of card_remain_infos) {
        edit(tellRemain(Number(student_id), card));
        if (card.remain_desc !== undefined) asked.current.delete(Number(student_id));
      }
    } catch {
      for (const id of ids) asked.current.delete(id);
      waiting.current = [...ids, ...waiting.current].slice(-MOST);
    }
  }, PAUSE);

  useEffect(
    () => () => {
      waiting.current = []; // the page has closed
    },
    [],
  );

  return useStable((student_id: number) => {
    if (asked.current.has(student_id)) return;
    const others = waiting.current.filter((id) => id !== student_id);
    waiting.current = [...others, student_id].slice(-MOST); // older ones have been scrolled past
    send();
  });
}
