import { pick } from 'es-toolkit/object';
import { createContext, useEffect, useRef } from 'react';
import { useStable } from '../../app/useStable';
import { useDebounce } from '../../common/CommonUtils/useDebounce';
import { getLessonsCardRemainInfo } from '../LessonApi/detail';
import type { LessonStudent } from '../LessonStudent';
import { type Edit, tellRemain } from './roster';

/** Asks what is left on a student's card: every row calls it that is drawn without. */
export const AskCardRemain = createContext<(student: LessonStudent) => void>(() => {});

const PAUSE = 300;
const MOST = 30;

/** Gathers the students who are asked for, and asks the school for all of them at once. */
export function useCardRemain(lesson_id: number, edit: (fresh: Edit) => void) {
  const waiting = useRef<LessonStudent[]>([]);
  /** The rows for which a text is on its way. */
  const asked = useRef(new Map<number, LessonStudent>());
  /** Without an answer: nobody is asked for twice. */
  const unknown = useRef(new Set<number>());

  const send = useDebounce(async () => {
    const rows = waiting.current;
    if (!rows.length) return;
    waiting.current = [];
    for (const row of rows) asked.current.set(row.id, row);
    /** Whoever is asked for anew may have been signed in meanwhile. */
    const settle = () => {
      const open = rows.filter((row) => asked.current.get(row.id) === row);
      for (const { id } of open) asked.current.delete(id);
      return open;
    };
    try {
      const student_ids = rows.map(({ id }) => id).join();
      const { card_remain_infos = [] } = await getLessonsCardRemainInfo({ lesson_id, student_ids });
      for (const { id } of settle()) {
        const card = card_remain_infos.find(({ student_id }) => Number(student_id) === id);
        if (card?.remain_desc === undefined) unknown.current.add(id);
        else edit(tellRemain(id, pick(card, ['remain_desc', 'need_renew'])));
      }
    } catch {
      waiting.current = [...settle(), ...waiting.current].slice(-MOST);
    }
  }, PAUSE);

  useEffect(
    () => () => {
      waiting.current = []; // the page has closed
    },
    [],
  );

  return useStable((student: LessonStudent) => {
    const { id } = student;
    if (unknown.current.has(id) || asked.current.get(id) === student) return;
    asked.current.delete(id);
    const others = waiting.current.filter((one) => one.id !== id);
    waiting.current = [...others, student].slice(-MOST); // older ones have been scrolled past
    send();
  });
}
