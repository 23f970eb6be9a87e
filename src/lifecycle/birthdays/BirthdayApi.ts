import { get, LOADING, type Loading, post, type ReadOnly } from '../../app/api';
import type { NamedStudent } from '../../students/Student';

export interface BirthdayStudent extends NamedStudent {
  /** "YYYY-MM-DD": the day in the period, not the day of birth. */
  birthday?: string;
  /** What they turn. */
  age?: number;
  /** Days until then. */
  count_down?: number;
}
export const getOrgStudentsBirthday = (
  params: {
    /** Unix seconds, up to the first second after the last day. */
    start_time: number;
    end_time: number;
    /** Of a named range. */
    name?: string;
  },
  loading?: Loading,
) =>
  get<
    {
      students?: BirthdayStudent[];
      /** The school congratulates by itself. */
      birthday_notify?: boolean;
      /** What it writes. */
      notify_content?: string;
    } & ReadOnly
  >('/students/birthday', params, loading);

export const requestChangeBirthdayNotify = (birthday_notify: boolean) =>
  post<{ birthday_notify?: boolean }>(
    '/students/birthday_notify.json',
    { birthday_notify },
    LOADING,
  );
