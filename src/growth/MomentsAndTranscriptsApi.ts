import { get, LOADING, type Loading, post } from '../app/api';
import type { AttachmentParam } from '../common/attachments/getParamsAttachments';
import type { MomentItem } from './MomentItem';
import type { MenuKey } from './RecordMenu';
import type { ScoreCategory } from './scores/ScoreCategory';
import type { Transcript } from './scores/Transcript';

interface Feed {
  cpp: number;
  /** The time of the last one shown. */
  cursor?: number;
  teacher_id?: number;
  /** Unix seconds, up to the first one after it. */
  start_time?: number;
  end_time?: number;
}
/** All reviews and works of the org, the newest first. Only an empty page ends them. */
export const getMoments = (params: Feed, loading?: Loading) =>
  get<{
    moments?: MomentItem[];
    /** The user may filter by teacher. */
    can_view_staff?: boolean;
  }>('/moments', params, loading);

/** What a lesson has left behind for a student. */
export const getStudentGrowRecordList = (
  params: { lesson_id: number; student_id: number },
  loading?: Loading,
) => get<{ student_moments?: MomentItem[] }>('/moments/v2/student', params, loading);

export const getScoreCategoryList = (loading?: Loading) =>
  get<{ list?: ScoreCategory[] }>('/score/category/list', {}, loading);
type WrittenCategory = Required<Pick<ScoreCategory, 'title' | 'total_score'>>;
export const requestCreateScoreCategory = (params: WrittenCategory) =>
  post('/score/category/create.json', params, LOADING);
export const requestEditScoreCategory = (params: WrittenCategory & { score_category_id: number }) =>
  post('/score/category/edit.json', params, LOADING);
export const requestDeleteScoreCategory = (params: { score_category_id: number }) =>
  post('/score/category/delete.json', params, LOADING);

export const getTranscripts = (params: { transcripts_id: number }, loading?: Loading) =>
  get<{ transcripts?: Transcript; menu?: MenuKey[] }>('/transcripts', params, loading);
export const requestDeleteTranscripts = (params: { transcripts_id: number }) =>
  post('/transcripts/delete.json', params, LOADING);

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
