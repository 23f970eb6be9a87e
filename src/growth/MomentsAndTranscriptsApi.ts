import { get, LOADING, type Loading, post, type ReadOnly } from '../app/api';
import type { AttachmentParam } from '../common/attachments/getParamsAttachments';
import type { Cursor } from '../common/list/usePagedList';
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

/**
 * What a lesson has left behind for a student, or without one all that parents find in the growth
 * record, the newest first. Only an empty page ends that.
 */
export const getStudentGrowRecordList = (
  params: { student_id: number } & ({ lesson_id: number } | Pick<Feed, 'cpp' | 'cursor'>),
  loading?: Loading,
) => get<{ student_moments?: MomentItem[] }>('/moments/v2/student', params, loading);

export const getScoreCategoryList = (loading?: Loading) =>
  get<{ list?: ScoreCategory[] } & ReadOnly>('/score/category/list', {}, loading);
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

/** A transcript is written as a whole: what is left out isn't in it. */
export interface WrittenTranscript {
  title: string;
  total_score: number;
  org_only_visible: boolean;
  score_category_id?: number;
  content?: string;
  attachments?: AttachmentParam[];
}
interface SingleTranscript extends WrittenTranscript {
  student_id: number;
  score: number;
}
export const requestSingleCreateTranscripts = (params: SingleTranscript) =>
  post('/transcripts/single/create.json', params, LOADING);
export const requestSingleEditTranscripts = (
  params: SingleTranscript & { transcript_id: number },
) => post('/transcripts/single/edit.json', params, LOADING);

/** Whoever is left out has no score. */
interface BatchTranscript extends WrittenTranscript {
  lesson_id: number;
  student_score: { student: number; score: number }[];
}
export const requestBatchCreateTranscripts = (params: BatchTranscript) =>
  post('/transcripts/batch/create.json', params, LOADING);
export const requestBatchEditTranscripts = (params: BatchTranscript & { transcript_id: number }) =>
  post('/transcripts/batch/edit.json', params, LOADING);

/** One score of a student, as lists show it. */
export interface StudentScoreItem {
  transcript_id: number;
  transcript_title: string;
  /** "single", or else it was given in a lesson. */
  transcript_score_scope: string;
  score_category?: Pick<ScoreCategory, 'title'>;
  score: number;
  total_score: number;
  /** Unix seconds. */
  create_time: number;
}
/** All scores of a student, the newest first, and what they have been given for. */
export const getStudentScoreList = (params: Cursor & { student_id: number }, loading?: Loading) =>
  get<
    {
      list?: StudentScoreItem[];
      next_cursor?: string;
      score_categories?: ScoreCategory[];
    } & ReadOnly
  >('/scores/student/list', params, loading);

export interface ScoreCurvePoint {
  /** Its place among the scores. */
  index: number;
  percentage: number;
  score: number;
  total_score: number;
  /** Unix seconds. */
  create_time: number;
}
interface Curve {
  student_id: number;
  score_category_id: number;
  /** Unix seconds. The last one names a day by its first, and the day counts. */
  start_ts?: number;
  end_ts?: number;
}
/** What a student has scored for one thing, the oldest first. */
export const getStudentScoreCurve = (params: Curve, loading?: Loading) =>
  get<{ points?: ScoreCurvePoint[] }>('/scores/student/curve', params, loading);
