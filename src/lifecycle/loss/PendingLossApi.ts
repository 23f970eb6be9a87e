import { get, getExportFile, LOADING, type Loading, type Paging } from '../../app/api';
import type { Student } from '../../students/Student';

/** For long without a lesson in the timetable, or without coming to one. */
export type LossKind = 'no_lesson' | 'no_attendance';

export interface LossFilter {
  filter_type: LossKind;
  /** So many days before today, or after it: "-14", "14". */
  filter_time?: string;
  /** Unix seconds, up to the first second after the last day. */
  start_date?: number;
  end_date?: number;
}

export interface PendingLoss {
  student: Pick<Student, 'id' | 'name' | 'avatar_uri' | 'pause'>;
  extra_note?: string;
  student_cards_name?: string;
  current_class_name?: string;
}
export const requestPendingLossList = (params: Paging & LossFilter, loading?: Loading) =>
  get<{ list?: PendingLoss[] }>('/students/pending_loss_list', params, loading);

export const requestPendingLossListExport = (params: LossFilter) =>
  getExportFile('/students/pending_loss_list/export', params, LOADING);
