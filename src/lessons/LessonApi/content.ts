import { get, LOADING, type Loading, type Paging, post } from '../../app/api';
import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import type { AttachmentParam } from '../../common/attachments/getParamsAttachments';

/** What is taught in a lesson. */
export interface TeachContent {
  id: number;
  topic?: string;
  content?: string;
  attachments?: AttachmentItem[];
}

export const getLessonContentDetail = (params: { lesson_id: number }, loading?: Loading) =>
  get<{ teach_content?: TeachContent; top_menu?: 'edit'[] }>('/lessons/content', params, loading);

/** Writes the whole content: without attachments it has none. */
export const requestEditLessonContent = (params: {
  lesson_id: number;
  topic: string;
  content: string;
  /** Tells the students. */
  send_wechat_notify: boolean;
  attachments?: AttachmentParam[];
}) => post('/teach_contents/update.json', params, LOADING);

export interface RecentLessonContent {
  lesson_id: number;
  lesson_no?: number;
  /** Unix seconds. */
  lesson_start_time: number;
  lesson_end_time: number;
  teach_content?: Pick<TeachContent, 'topic' | 'content' | 'attachments'>;
}
/** What the class did before this lesson. */
export const getLessonRecentContent = (params: { lesson_id: number }) =>
  get<{ lesson_content?: RecentLessonContent[] }>('/lesson/recent_content', params, LOADING);

/** A content that was written before. Times are Unix seconds. */
export interface PastContent extends TeachContent {
  user?: { name: string };
  create_time: number;
}
export const getLessonContentListByUser = (params: Paging & { kw?: string }, loading?: Loading) =>
  get<{ kw?: string; teach_contents?: PastContent[] }>(
    '/teach_contents/list/by_user',
    params,
    loading,
  );
