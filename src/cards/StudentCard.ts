import type { Student } from '../students/Student';
import type { CardType } from './CardType';

/** A student's card; everything bought of one card type is on it. */
export interface StudentCard {
  id: number;
  /** These two close it; any other status is an open card. */
  status?: 'refunded' | 'terminated' | 'in_progress';
  student?: Pick<Student, 'id' | 'name' | 'avatar_uri' | 'pause'>;
  card_type?: CardType;
  /** What is left, as the server words it. */
  card_remain?: string;
  card_remain_note?: string;
  /** The same as a number of class hours, days or yuan. */
  remain_count?: number;
  /** It is about to run out. */
  renew_notify?: boolean;
  /** The names of the classes that it pays. */
  in_progress_class?: string;
  /** Among cards to choose from: false when it can't pay for what is asked. */
  can_bind?: boolean;
}

/** It can neither be renewed nor pay for classes. */
export const isClosed = ({ status }: Pick<StudentCard, 'status'>) =>
  status === 'refunded' || status === 'terminated';
