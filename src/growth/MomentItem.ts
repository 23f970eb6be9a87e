import type { ReadOnly } from '../app/api';
import type { AttachmentItem } from '../common/attachments/AttachmentItem';
import type { CommentItem, PraiseItem } from './comments/CommentItem';

export type MomentType = 'teacher_review' | 'student_works' | 'student_activity';

/** What is said of a student or shown by them: a review, a work or a follow-up record. */
export interface MomentItem extends ReadOnly {
  /** Items of two types may share one. */
  id: number;
  type: MomentType;
  content?: string;
  attachments?: AttachmentItem[];
  student: { id: number; name: string };
  /** Who wrote it. */
  user?: { name?: string };
  /** Unix seconds. */
  create_time: number;
  lesson?: { id: number };
  format_class_name?: string;
  /** Over the text, where the item is shared as a picture. */
  title?: string;
  class_name?: string;
  /** The parents have seen it. */
  read?: boolean;
  praises?: PraiseItem[];
  comments?: CommentItem[];
  /** The user may open the student's record. */
  view_student_detail?: boolean;
  /** "all" shows it on the org's home page, too. */
  visual_range?: 'org' | 'all';
}

/** Tells an item of a list from all others. */
export const momentKey = ({ type, id }: Pick<MomentItem, 'type' | 'id'>) => `${type} ${id}`;

/** What becomes of an item. It may have changed since the change was asked for. */
export type MomentChange = (item: MomentItem) => Partial<MomentItem>;

export const MOMENT_NAMES: Record<MomentType, string> & Record<string, string> = {
  teacher_review: '课堂点评',
  student_works: '学员作品',
  student_activity: '跟进记录',
  // What else the org's website may show: it has no page of this kind.
  transcript: '成绩',
  student_score: '成绩',
  assignment: '作业',
};

const ID_NAMES = {
  teacher_review: 'review_id',
  student_works: 'student_works_id',
  student_activity: 'student_activity_id',
} as const;

/** Whether it has a page of its own. */
export const isMoment = ({ type }: Pick<MomentItem, 'type'>) => Object.hasOwn(ID_NAMES, type);

/** The id of an item, as requests name it. */
export type MomentId = Partial<Record<(typeof ID_NAMES)[MomentType], number>>;
export const momentId = ({ type, id }: Pick<MomentItem, 'type' | 'id'>): MomentId => ({
  [ID_NAMES[type]]: id,
});
