import { get, LOADING, type Loading, post } from '../app/api';
import type { AttachmentParam } from '../common/attachments/getParamsAttachments';
import type { MomentItem } from './MomentItem';
import type { ScoreCategory } from './scores/ScoreCategory';

/** What a lesson has left behind for a student. */
export const getStudentGrowRecordList = (
  params: { lesson_id: number; student_id: number },
  loading?: Loading,
) => get<{ student_moments?: MomentItem[] }>('/moments/v2/student', params, loading);

export const getScoreCategoryList = (loading?: Loading) =>
  get<{ list?: ScoreCategory[] }>('/score/category/list', {}, loading);

export interface ScoreRow {
  id: number;
  name: string;
  score?: number;
}
/** The students of a lesson, with the scores that they have in a transcript. */
export const getTranscriptsStudentList = (params: { lesson_id: number; transcripts_id?: number }) =>
  get<{ class_name?: string; student_list?: ScoreRow[] }>(
    '/transcripts/student_list',
    params,
    LOADING,
  );

/** The whole transcript of a lesson: whoever or whatever is left out isn't in it. */
export interface BatchTranscript {
  lesson_id: number;
  title: string;
  student_score: { student: number; score: number }[];
  total_score: number;
  org_only_visible: boolean;
  score_category_id?: number;
  content?: string;
  attachments?: AttachmentParam[];
}
export const requestBatchCreateTranscripts = (params: BatchTranscript) =>
  post('/transcripts/batch/create.json', params, LOADING);
export const requestBatchEditTranscripts = (params: BatchTranscript & { transcript_id: number }) =>
  post('/transcripts/batch/edit.json', params, LOADING);
