import type { AttachmentItem } from '../../src/common/attachments/AttachmentItem';
import type { MomentType } from '../../src/growth/MomentItem';
import type { ScoreCategory } from '../../src/growth/scores/ScoreCategory';
import type { Act, Deduction } from '../books/Books';
import type { LessonRecord, StudentRecord } from '../School';

/** What becomes of the students: what is said of them, what they show, and what they score. */
export interface Growth {
  moments: Record<MomentType, MomentRecord[]>;
  comments: CommentRecord[];
  transcripts: TranscriptRecord[];
  scoreCategories: (ScoreCategory & { org_id: number })[];
  /** The sentences that the AI has written, by the id of the request. */
  aiReviews: Map<string, string[]>;
}
declare module '../School' {
  interface School extends Growth {}
}

/** Somebody of the staff did it, or else a parent. */
export interface Said extends Act {
  parent?: string;
}

export interface MomentRecord extends Act {
  id: number;
  org_id: number;
  type: MomentType;
  student: StudentRecord;
  lesson?: LessonRecord;
  /** What it is about, if it was a deduction without a lesson. */
  deduction?: Deduction;
  content: string;
  attachments: AttachmentItem[];
  /** The parents have seen it. */
  read?: boolean;
  /** "all" shows it on the org's home page, too. */
  visual_range?: 'org' | 'all';
  /** Of a follow-up record: how people were in touch, and whether parents can read it. */
  contact_method?: string;
  save_to_moment?: boolean;
  praises: Said[];
  /** The students whose reviews were sent with it. */
  batch?: string;
}

export interface CommentRecord extends Said {
  id: number;
  org_id: number;
  /** What it stands under: a moment, a homework. */
  under: object;
  /** What it answers. */
  to?: CommentRecord;
  content: string;
  attachments: AttachmentItem[];
  reviewed?: boolean;
}

export interface TranscriptRecord extends Act {
  id: number;
  org_id: number;
  lesson?: LessonRecord;
  title: string;
  category?: ScoreCategory;
  total_score: number;
  scores: { student: StudentRecord; score: number }[];
  org_only_visible: boolean;
  content: string;
  attachments: AttachmentItem[];
}
