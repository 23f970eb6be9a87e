import type { ReadOnly } from '../app/api';

export interface Student extends ReadOnly {
  id: number;
  name: string;
  /** How the name is read: "chen siyuan". */
  pinyin_name?: string;
  /** An address, or the text of a text avatar. */
  avatar_uri?: string;
  sex?: '男' | '女';
  /** "YYYY-MM-DD" */
  birthday?: string;
  age?: number;
  /** Read when there is neither a birthday nor an age. */
  age_desc?: string;
  school?: string;
  grade?: string;
  tags?: string[];
  /** Anything but "history" and "suspect" is a student of today. */
  new_status?: 'in_progress' | 'history' | 'suspect';
  default_mobile?: string;
  mobiles?: { mobile: string; relation: string }[];
  /** A parent reads the school's messages in WeChat. */
  bind_wechat?: boolean;
  /** A campus other than the user's. */
  org_name?: string;
  pause?: boolean;
  note?: string;
  total_reward_point?: number;
  aliases?: string[];
  /** The colleague whose lead they are until they enrol: the user can't open their page. */
  followed_by?: string;
  /** The staff member in charge of the student. */
  server?: { id: number; name: string; mobile: string };
}

/** Who a student is, as most records name them. */
export type NamedStudent = Pick<Student, 'id' | 'name' | 'avatar_uri' | 'followed_by'>;
