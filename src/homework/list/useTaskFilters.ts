/*
 * Opens the right dialog for each kind of filter and merges the answer into the present filters.
 * The returned record has one function per kind, which `TaskFilterBar` calls when a chip is
 * tapped. Each answer is turned into the shape of `ChosenFilters`, where undefined means that this
 * filter is off.
 */
import { delay } from 'es-toolkit/promise';
import { unlessLeft } from '../../app/api';
import { useModal } from '../../app/useModal';
import { SelectClassesModal } from '../../classes/SelectClassesModal';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { useCalendarRange } from '../../common/time/useCalendar';
import { SelectTeacherModal } from '../../org/SelectTeacherModal';
import type { TaskFilter } from '../AssignmentsApi';
import { OWN_DATE, SelectDateModal } from './SelectDateModal';
import type { ChosenFilters } from './TaskFilters';

/** Asks what a list is to be narrowed to. Nothing comes back when the user leaves it as it is. */
export function useTaskFilters(filters: ChosenFilters, onChange: (filters: ChosenFilters) => void) {
  const openModal = useModal();
  const askRange = useCalendarRange({ past: true });
  // Fresh keys win over the old ones, and an undefined value switches its filter off.
  const change = (fresh: ChosenFilters) => onChange({ ...filters, ...fresh });

  async function chooseTeacher() {
    const picked = await openModal(SelectTeacherModal, {
      selTeacher: filters.teacher,
      with_no_limit: true,
    });
    if (!picked) return;
    const { id, name } = picked;
    // The choice "no limit" comes without an id and clears the teacher.
    change({ teacher: id === undefined ? undefined : { id, name } });
  }
  async function chooseClasses() {
    const picked = await openModal(SelectClassesModal, {
      type: 'assignment',
      filters: true,
      chosen: filters.theclass,
    });
    // An empty selection is stored as undefined, because an empty array would still count as a
    // chosen filter.
    if (picked) change({ theclass: picked.length ? picked : undefined });
  }
  async function chooseTime() {
    // A range from the calendar is named after its two days, so it matches no option in the sheet
    // and none is marked.
    const picked = await openModal(SelectDateModal, { selDate: filters.lesson_time?.name });
    if (!picked) return;
    const { name, start_time, end_time } = picked;
    // This choice carries no times of its own and would otherwise clear the filter further down.
    if (name === OWN_DATE) {
      await unlessLeft(delay(500)); // by then the sheet has gone
      const { start_date, end_date } = await askRange();
      const [start, end] = [start_date, end_date].map((day) => dayjs(day).unix());
      const range = { name: `${start_date}至${end_date}`, start_time: start, end_time: end };
      return change({ lesson_time: range });
    }
    // A preset ends at the start of the following day, while the filter wants the last day itself.
    // "Yesterday" ends today at midnight, and a day less makes its end equal to its start.
    const last = end_time && dayjs.unix(end_time).subtract(1, 'day').unix();
    change({ lesson_time: start_time && last ? { name, start_time, end_time: last } : undefined });
  }

  const ask: Record<TaskFilter, () => void> = {
    teacher: chooseTeacher,
    theclass: chooseClasses,
    lesson_time: chooseTime,
  };
  return ask;
}
