import { get, LOADING, type Loading, post, type ReadOnly } from '../app/api';
import type { AttachmentParam } from '../common/attachments/getParamsAttachments';
import type { CommentContent } from '../growth/CommentApi';
import type { AssignmentType } from './Assignment';
import type { HomeworkScoreRule } from './HomeworkScoreRule';
import type { HomeworkCorrection, HomeworkSubmission } from './HomeworkSubmission';

declare module '../app/events' {
  interface AppEvents {
    /** A homework was marked in a window of its own. */
    refreshHomeworkDetail: undefined;
  }
}

export interface HomeworkReply {
  homework: HomeworkSubmission;
  correction?: HomeworkCorrection;
  assignment?: { assignment_type?: AssignmentType };
  /** How the assignment is scored. */
  score_setting?: HomeworkScoreRule;
}
type Named = { homework_id: number };

export const getHomeworkDetail = (params: Named, loading?: Loading) =>
  get<HomeworkReply & ReadOnly>('/assignments/homework/detail', params, loading);

/** What is left out is none from now on. */
export interface CorrectionParams
  extends Named,
    Pick<HomeworkScoreRule, 'score_type' | 'full_score' | 'level_range'> {
  content?: string;
  attachments?: AttachmentParam[];
  /** Points, the number of stars or the name of a level. */
  score?: string;
}
export const requestHomeworkCorrection = (params: CorrectionParams) =>
  post('/assignments/homework/correction/v2/update.json', params, LOADING);
export const requestDeleteHomeworkCorrection = (params: Named) =>
  post('/assignments/homework/correction/deleted.json', params, LOADING);

/** The student is to hand it in once more. */
export const requestReturnHomework = (params: Named & { reason: string }) =>
  post('/homework/return.json', params, LOADING);
export const requestEditReturnHomeworkReason = (params: Named & { reason: string }) =>
  post('/homework/return/change_reason.json', params, LOADING);
export const requestCancelReturnHomework = (params: Named) =>
  post('/homework/return/cancel.json', params, LOADING);

/** `add` false takes the user's praise back. */
export const requestPraiseHomework = (params: Named & { add: boolean }) =>
  post('/assignments/homework_praise.json', params, LOADING);
export const requestAddAssignmentsComment = (params: Named & CommentContent) =>
  post('/assignments/add_homework_comment.json', params, LOADING);
