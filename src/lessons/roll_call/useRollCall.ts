/*
 * Supplies useLessonDays with the requests behind the roll call and decides when a day is loaded
 * again: when the tab shows again and when the date changes. A filter of teachers becomes a
 * parameter of both requests.
 */
import { useEffect, useRef } from 'react';
import { useEvent } from '../../app/events';
import { hideLoading, showLoading, writeLog } from '../../app/NativeUtils/feedback';
import { useStable } from '../../app/useStable';
import { useShownAgain } from '../../common/load/useShownAgain';
import { useToday } from '../../common/time/useToday';
import type { StaffMember } from '../../org/StaffMember';
import { requestLessonsByDay, requestLessonTimetable } from '../LessonApi/timetable';
import { useLessonDays } from './useLessonDays';

const ALL: StaffMember[] = [];
/**
 * Without teachers the parameter is left out altogether; the ids 3 and 8 become '3,8'.
 */
const taughtBy = (teachers: StaffMember[]) =>
  teachers.length ? { teacher_ids: teachers.map(({ id }) => id).join() } : {};

/** The lessons of a day, narrowed down to some teachers. They are loaded anew when the tab shows again. */
export function useRollCall() {
  // A ref, so that a load started by an older render still sees the change.
  const hasLeft = useRef(false);
  useEvent('quit_org', () => {
    hasLeft.current = true;
  });
  const days = useLessonDays({
    filter: ALL,
    getLessons({ date, filter: teachers }, loading) {
      // The promise never settles, so the load that awaits it brings neither a list nor an error
      // on screen.
      if (hasLeft.current) return new Promise(() => {}); // the screen is about to go
      const reply = requestLessonsByDay({ date, ...taughtBy(teachers) }, 'lessons');
      return loading ? overlaid(reply) : reply;
    },
    getTimetable: (period, teachers) =>
      requestLessonTimetable({ ...period, ...taughtBy(teachers) }, 'lessons'),
  });
  useShownAgain(days.refresh);
  useNewDay(days.refresh);
  useEffect(() => log('进入点名页面'), []);
  return days;
}

const log = (text: string) => writeLog('sign', text);

async function overlaid<Reply>(request: Promise<Reply>) {
  log('显示loading');
  showLoading('请求中...');
  try {
    const reply = await request;
    log('请求成功隐藏loading');
    return reply;
  } catch (error) {
    log('请求失败隐藏loading');
    log(`error:${error}`);
    // Thrown on, because useLessonDays keeps the error as the outcome of that day.
    throw error;
  } finally {
    hideLoading();
  }
}

/** Runs when the app finds itself on another day than before. */
function useNewDay(action: () => void) {
  const today = useToday();
  // Begins as today, so nothing runs on mounting, when useLessonDays does the first load itself.
  const last = useRef(today);
  const run = useStable(action);
  useEffect(() => {
    if (last.current !== today) run();
    last.current = today;
  }, [today, run]);
}
