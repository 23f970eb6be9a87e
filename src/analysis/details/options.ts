/** What rows can be about. The locations are paths into a row. */
export interface DimensionalOption {
  /**
   * Chinese text that is passed through `LocalizedString` when the chip is drawn.
   */
  name: string;
  /** How the server calls it. */
  value: string;
  /**
   * With 'staff.name' the cell shows `row.staff.name`; with plain 'name' it shows `row.name`.
   */
  cell_name_location: string;
  /**
   * Leave it out and the rows have no avatars.
   */
  cell_avatar_uri_location?: string;
  /**
   * Besides the logo, this switches the amounts of the rows to `moneyOf`.
   */
  cell_logo_uri_location?: string;
  /** Leads to whether it has been deleted. */
  cell_deleted_location?: string;
}

/** A figure that each row has. */
export interface DataMenuOption {
  /**
   * Carries the unit where one is wanted, as "（元）", because the rows show bare numbers.
   */
  name: string;
  /**
   * Has to be a key of the row itself and not a path: the list tests it with `in`, which doesn't
   * follow dots.
   */
  value: string;
  /** Fen; other figures are shown as they come. */
  isAmount?: true;
}

/**
 * Followers, creators and teachers share this. Whichever of them the rows are about, the person is
 * read from `staff`.
 */
const STAFF = {
  cell_name_location: 'staff.name',
  cell_avatar_uri_location: 'staff.avatar_uri',
};
/**
 * The same shape as for staff, read from `student`.
 */
const STUDENT = {
  cell_name_location: 'student.name',
  cell_avatar_uri_location: 'student.avatar_uri',
};
/**
 * Has no picture. A card type that has been deleted can still have figures, so its row stays and
 * the name gets a suffix.
 */
const CARD_TYPE = {
  cell_name_location: 'card_type.name',
  cell_deleted_location: 'card_type.deleted',
};

/**
 * The order here is the order of the chips. A source is plain text on the row, so its path has one
 * step, where people need two.
 */
export const LEADS_FOLLOW_DIMENSIONAL_OPTIONS: DimensionalOption[] = [
  { name: '跟进人', value: 'follow_user', ...STAFF },
  { name: '创建者', value: 'create_user', ...STAFF },
  { name: '线索来源', value: 'source', cell_name_location: 'source' },
];

/**
 * Adds the trial teacher to the choices for following leads. All three kinds of staff are read
 * from the same place, so only `value` tells them apart.
 */
export const TRIAL_LESSON_CONVERT_OPTIONS: DimensionalOption[] = [
  { name: '跟进人', value: 'follow_user', ...STAFF },
  { name: '创建者', value: 'create_user', ...STAFF },
  { name: '试听老师', value: 'teacher', ...STAFF },
  { name: '线索来源', value: 'source', cell_name_location: 'source' },
];

/**
 * The list drops the teaching site from these choices when the org doesn't have that feature.
 */
export const LESSON_CONSUME_ORG_DIMENSIONAL_OPTIONS: DimensionalOption[] = [
  { name: '课程', value: 'course', cell_name_location: 'course.name' },
  { name: '课卡类型', value: 'card_type', ...CARD_TYPE },
  { name: '学员', value: 'student', ...STUDENT },
  { name: '教学点', value: 'learning_station', cell_name_location: 'learning_station.name' },
];

/** Of a headquarters or a region. */
export const CAMPUS_OPTIONS: DimensionalOption[] = [
  {
    name: '校区',
    value: 'org',
    cell_name_location: 'org.name',
    cell_logo_uri_location: 'org.logo_uri',
  },
];

/**
 * The two choices mix a dimension without pictures and one with them, so the text of the rows
 * moves when the user switches.
 */
export const CARD_REMAIN_DIMENSIONAL_OPTIONS: DimensionalOption[] = [
  { name: '课卡类型', value: 'card_type', ...CARD_TYPE },
  { name: '学员', value: 'student', ...STUDENT },
];

/**
 * Here the name lies on the row itself and not in a nested record, so all four share the path
 * 'name'. Only teachers have a picture.
 */
export const ATTENDANCES_RATE_DIMENSIONAL_OPTIONS: DimensionalOption[] = [
  {
    name: '上课老师',
    value: 'teacher',
    cell_name_location: 'name',
    cell_avatar_uri_location: 'avatar_uri',
  },
  { name: '课程', value: 'course', cell_name_location: 'name' },
  { name: '班级', value: 'class', cell_name_location: 'name' },
  { name: '教学点', value: 'learning_station', cell_name_location: 'name' },
];

/**
 * The same four choices as for lessons consumed, but with the card type first.
 */
export const CONSUME_AMOUNT_DIMENSIONAL_OPTIONS: DimensionalOption[] = [
  { name: '课卡类型', value: 'card_type', ...CARD_TYPE },
  { name: '课程', value: 'course', cell_name_location: 'course.name' },
  { name: '学员', value: 'student', ...STUDENT },
  { name: '教学点', value: 'learning_station', cell_name_location: 'learning_station.name' },
];

/**
 * A single choice, which still gets its chip. It is called 'teacher' in the query, while the name
 * comes from `staff`.
 */
export const ORDER_ANALYSIS_DIMENSIONAL_OPTIONS: DimensionalOption[] = [
  { name: '按报名操作人', value: 'teacher', ...STAFF },
];

/**
 * A single choice: this metric is split by card type alone.
 */
export const REMAIN_INCOME_RECOGNITION_DIMENSIONAL_OPTIONS: DimensionalOption[] = [
  { name: '课卡类型', value: 'card_type', ...CARD_TYPE },
];

/**
 * Both names lie on the row itself, as with the attendance rates.
 */
export const TEACHER_REVIEW_RATE_DIMENSIONAL_OPTIONS: DimensionalOption[] = [
  {
    name: '老师',
    value: 'teacher',
    cell_name_location: 'name',
    cell_avatar_uri_location: 'avatar_uri',
  },
  { name: '班级', value: 'class', cell_name_location: 'name' },
];

/**
 * Rows are about parents, whose name and picture are read from `student_agent`.
 */
export const PARENT_TEACHER_INTERACTION_DIMENSIONAL_OPTIONS: DimensionalOption[] = [
  {
    name: '家长明细',
    value: '',
    cell_name_location: 'student_agent.name',
    cell_avatar_uri_location: 'student_agent.avatar_uri',
  },
];

/**
 * The first entry of a menu is what the list shows when the query names no figure on offer, so the
 * order matters. The money signed is the one amount in fen here; the others are counts.
 */
export const LEADS_FOLLOW_DATA_MENU_OPTIONS: DataMenuOption[] = [
  { name: '新线索（条）', value: 'new_leads_count' },
  { name: '跟进次数（次）', value: 'activity_count' },
  { name: '安排试听（人次）', value: 'trial_lesson_count' },
  { name: '安排试听人数', value: 'trial_lesson_student_count' },
  { name: '试听完成人次', value: 'trial_lesson_finish_count' },
  { name: '试听完成人数', value: 'trial_lesson_finish_student_count' },
  { name: '新签人数', value: 'reg_student_count' },
  { name: '新签金额（元）', value: 'reg_amount', isAmount: true },
];

/**
 * Nothing here is money, so rates and counts alike are printed just as they come.
 */
export const TRIAL_LESSON_DATA_MENU_OPTIONS: DataMenuOption[] = [
  { name: '试听转化率', value: 'convert_rate' },
  { name: '试听签约人数', value: 'signatories_count' },
  { name: '试听完成率', value: 'finish_rate' },
  { name: '试听完成人数', value: 'finish_student_count' },
  { name: '试听完成人次', value: 'finish_count' },
  { name: '试听旷课人次', value: 'absent_count' },
  { name: '试听请假人次', value: 'ask_for_leave_count' },
  { name: '试听应到人数', value: 'expected_attendance_student_count' },
  { name: '试听应到人次', value: 'expected_attendance_count' },
];

/**
 * The stored value isn't marked as an amount, so it is shown unconverted, like the lesson count.
 */
export const LESSON_CONSUME_ORG_DATA_MENU_OPTIONS: DataMenuOption[] = [
  { name: '课时数', value: 'lesson_count' },
  { name: '储值金额', value: 'fee' },
];

/**
 * Hours, days and stored value. The list leaves out those that none of its rows has.
 */
export const CARD_REMAIN_DATA_MENU_OPTIONS: DataMenuOption[] = [
  { name: '剩余课时数', value: 'class_hour_remain' },
  { name: '剩余时段天数', value: 'duration_remain' },
  { name: '剩余储值额', value: 'fee_remain' },
];

/**
 * The rate comes first and so is the fallback; the counts follow.
 */
export const ATTENDANCES_RATE_DATA_MENU_OPTIONS: DataMenuOption[] = [
  { name: '到课率', value: 'rate' },
  { name: '未标记人次', value: 'not_tag' },
  { name: '旷课人次', value: 'absent' },
  { name: '请假人次', value: 'ask_for_leave' },
  { name: '实到人次', value: 'attendance_count' },
  { name: '应到人次', value: 'expected_count' },
  { name: '课节数量', value: 'lesson_count' },
];

/**
 * Mixes units: the hours and the stored value used up are shown as they come, while the other five
 * are fen and need `isAmount`. Without that mark 12345 would be printed as it is and not as yuan.
 */
export const CONSUME_AMOUNT_DATA_MENU_OPTIONS: DataMenuOption[] = [
  { name: '总确认金额', value: 'total_recg_amount', isAmount: true },
  { name: '课时消耗(课时)', value: 'class_hour_consume' },
  { name: '储值金额消耗(元)', value: 'fee_consume' },
  { name: '课消金额', value: 'consume_amount', isAmount: true },
  { name: '过期消耗金额', value: 'expire_amount', isAmount: true },
  { name: '终止冻结金额', value: 'terminated_amount', isAmount: true },
  { name: '退转手续费', value: 'service_charge_amount', isAmount: true },
];

/**
 * All are in fen but the number of orders.
 */
export const ORDER_ANALYSIS_DATA_MENU_OPTIONS: DataMenuOption[] = [
  { name: '实收金额', value: 'paid_amount', isAmount: true },
  { name: '订单量', value: 'order_count' },
  { name: '订单金额', value: 'origin_amount', isAmount: true },
  { name: '欠款金额', value: 'arrears_amount', isAmount: true },
  { name: '退款金额', value: 'refund_amount', isAmount: true },
];

/**
 * The amount still to be recognised comes first, in fen. The three remainders after it are the
 * same keys as for the remaining cards.
 */
export const REMAIN_INCOME_RECOGNITION_DATA_MENU_OPTIONS: DataMenuOption[] = [
  { name: '待确认金额', value: 'remain_recg_amount', isAmount: true },
  { name: '剩余储值额', value: 'fee_remain' },
  { name: '剩余时段天数', value: 'duration_remain' },
  { name: '剩余课时数', value: 'class_hour_remain' },
];

/**
 * Two rates and then the counts, none of them converted.
 */
export const TEACHER_REVIEW_RATE_DATA_MENU_OPTIONS: DataMenuOption[] = [
  { name: '课评率', value: 'review_rate' },
  { name: '回评率', value: 'reply_review_rate' },
  { name: '回评人次', value: 'reply_teacher_review_count' },
  { name: '点评人次', value: 'teacher_review_count' },
  { name: '签到人次', value: 'sign_count' },
  { name: '课节数量', value: 'lesson_count' },
];

/**
 * Plain counts, shown as they come.
 */
export const PARENT_TEACHER_INTERACTION_DATA_MENU_OPTIONS: DataMenuOption[] = [
  { name: '回复量', value: 'comment_count' },
  { name: '点赞量', value: 'praise_count' },
  { name: '已读数量', value: 'parent_read_count' },
];
