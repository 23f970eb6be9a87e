import { get, LOADING, type Loading, type Paging } from '../../app/api';
import type { AttachmentItem } from '../../common/attachments/AttachmentItem';

/** What is taught in a lesson. */
export interface TeachContent {
  id: number;
  topic?: string;
  content?: string;
  attachments?: AttachmentItem[];
}

export const getLessonContentDetail = (params: { lesson_id: number }) =>
  get<{ teach_content?: TeachContent; top_menu?: 'edit'[] }>('/lessons/content', params, LOADING);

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
