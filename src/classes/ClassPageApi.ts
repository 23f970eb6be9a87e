import { get, getExportFile, LOADING, type Loading } from '../app/api';
import type { CardType } from '../cards/CardType';
import type { Lesson } from '../lessons/Lesson';
import type { Classroom } from '../resources/Classroom';
import type { Student } from '../students/Student';
import type { SchoolClass } from './SchoolClass';

/** A class with all that its page shows. */
export interface ClassDetail extends SchoolClass {
  close_op_user?: { name: string };
  /** Bookings take one of these rooms instead of a default one. */
  show_distributable_court?: boolean;
  distributable_courts?: Classroom[];
  /** Whoever holds one of these can book its lessons. */
  usable_card_types?: CardType[];
  /** Who is in it now. */
  students?: (Pick<Student, 'id' | 'name' | 'avatar_uri'> & {
    stream_id: number;
    remain_desc?: string;
  })[];
  lessons?: Lesson[];
}

export const getClasseDetail = (params: { class_id: number }, loading?: Loading) =>
  get<{ class?: ClassDetail; area_type?: 'court' | 'classroom' }>(
    '/classes/detail',
    params,
    loading,
  );

/** Days are "YYYY-MM-DD", the last one included. */
export const requestStaticsClasssignExcelExport = (params: {
  class_id: number;
  start_date?: string;
  end_date?: string;
}) => getExportFile('/statics/classsign/excel_zh', params, LOADING);
