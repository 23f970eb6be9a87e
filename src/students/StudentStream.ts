import type { Student } from './Student';

/** A class that a card pays. */
export interface CardStream {
  id: number;
  current_class?: { name: string; deleted?: boolean; closed?: boolean };
  /** The student has left the class. */
  last_action_type?: 'quit';
  /** A campus other than the user's. */
  org_name?: string;
  progress_desc?: string;
}

/** A student who came into a class or changed it, in the lists of such moves. Times are Unix seconds. */
export interface StudentStream {
  stream_id: number;
  student: Pick<Student, 'name' | 'avatar_uri'>;
  /** The class joined, or those left and joined. */
  class_name?: string;
  from_class_name?: string;
  to_class_name?: string;
  student_card_name?: string;
  transfer_time?: number;
  add_time?: number;
  create_time?: number;
  op_staff?: { name: string };
  note?: string;
}
