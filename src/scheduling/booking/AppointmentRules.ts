/** How students book lessons. Classes in groups and one-to-one ones have rules of their own. */
export interface AppointmentRules {
  /** When booking begins and ends, before a lesson: "2h" or "3d@20:00". Their texts are the server's. */
  start_before?: string;
  start_before_desc?: string;
  /** From then on bookings can't be taken back. */
  lock_before?: string;
  lock_before_desc?: string;
  end_before?: string;
  end_before_desc?: string;

  /** A lesson with fewer students than this is cancelled when it is locked. */
  auto_cancel?: boolean;
  min_count?: number;
  can_appointment_wait?: boolean;
  /** How often one student may book; 0 is no limit. */
  student_appointment_count_by_day?: number;
  student_appointment_count_by_week?: number;
  /** Also with too little on the card. */
  no_remain_can_appointment?: boolean;

  /** The room of the class, or whichever is free. */
  classroom_allocate_strategy?: 'default' | 'auto';
  /** At the times of the org's timetable, or at any. */
  time_partition_strategy?: 'org_timeframe' | 'auto';
  /** Minutes between two lessons, and of a lesson. */
  buffer_duration?: number;
  lesson_duration?: number;
}

export type LimitRule = '' | 'day' | 'week';

/** What a change names: how often somebody may book is written in another way than it is read. */
export interface RuleChange
  extends Omit<
    AppointmentRules,
    | 'start_before_desc'
    | 'lock_before_desc'
    | 'end_before_desc'
    | 'student_appointment_count_by_day'
    | 'student_appointment_count_by_week'
  > {
  student_appointment_count_rule?: LimitRule;
  student_appointment_count?: number;
}

/** What a class goes by: its org's rules, or its own. */
export type RuleStrategy = 'org_default' | 'custom';

/** What rows of rules are given. */
export interface RuleRowsProps {
  rules: AppointmentRules;
  /** Saves at once. */
  change: (change: RuleChange) => Promise<void>;
}
