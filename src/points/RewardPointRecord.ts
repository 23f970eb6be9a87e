/** A change of a student's reward points. */
export interface RewardPointRecord {
  /** Below zero where points go. */
  point: number;
  reward_desc?: string;
  /** "add" and "reduce" were done by hand. Others than these may come. */
  refer_type:
    | 'add'
    | 'reduce'
    | 'student_order'
    | 'cancel_student_order'
    | 'convert_student_order'
    | 'cancel_convert_student_order'
    | 'homework'
    | 'sign'
    | 'cancel_sign'
    | 'bind_wechat'
    | 'share_moments'
    | 'redeem'
    | 'clear';
  op_user?: { name?: string; mobile?: string };
  /** Unix seconds. */
  create_time: number;
  /** Where it came from. */
  extra?: {
    student_order_id?: number;
    homework_id?: number;
    lesson_id?: number;
    student_id?: number;
  };
}
