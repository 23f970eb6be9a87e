import { get, getExportFile, LOADING, type Loading, type ReadOnly } from '../app/api';
import type { CardType } from '../cards/CardType';
import type { Lesson } from '../lessons/Lesson';
import type { AreaType, Classroom } from '../resources/Classroom';
import type { NamedStudent, Student } from '../students/Student';
import type { SchoolClass } from './SchoolClass';

export interface ClassRooms {
  /** Bookings take one of these rooms instead of a default one. */
  distributable_courts?: Classroom[];
}

/** A class with all that its page shows. */
export interface ClassDetail extends SchoolClass, ClassRooms, ReadOnly {
  close_op_user?: { name: string };
  show_distributable_court?: boolean;
  /** Whoever holds one of these can book its lessons. */
  usable_card_types?: CardType[];
  /** Who is in it now. */
  students?: (NamedStudent & {
    stream_id?: number;
    remain_desc?: string;
  })[];
  /** Others are to join it or have left it: its list shows them, too. */
  has_other_students?: boolean;
  lessons?: Lesson[];
}

export const getClasseDetail = (params: { class_id: number }, loading?: Loading) =>
  get<{ class?: ClassDetail; area_type?: AreaType } & ReadOnly>('/classes/detail', params, loading);

/** Days are "YYYY-MM-DD", the last one included. Without them all lessons count. */
export interface ClassPeriod {
  class_id: number;
  start_date?: string;
  end_date?: string;
}
export const requestStaticsClasssignExcelExport = (params: ClassPeriod) =>
  getExportFile('/statics/classsign/excel_zh', params, LOADING);

export interface Attendance {
  student: Pick<Student, 'id' | 'name'>;
  sign_count?: number;
  /** The lessons that the rate is counted over. */
  lesson_count?: number;
  /** 1 is all of them. */
  attendance?: number;
}
export const getClassesSignStatics = (params: ClassPeriod, loading?: Loading) =>
  get<{ rows?: Attendance[] }>('/classes/sign_statics', params, loading);
