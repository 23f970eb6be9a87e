import { page } from '../app/page';

export const cardsPages = {
  student_card_detail: page('课卡详情', () => import('./detail/StudentCardDetail')),
  student_card_move_out: page('选择转出的', () => import('./move/StudentCardMoveOut')),
  student_card_move_in: page('选择转入', () => import('./move/StudentCardMoveIn')),
  student_card_free: page('赠送', () => import('./free/StudentCardFree')),
  student_card_usage_detail: page('课包使用情况', () => import('./usage/StudentCardUsageDetail')),
  student_card_change_expire_date: page(
    '设置有效期',
    () => import('./adjust/StudentCardChangeExpireDate'),
  ),
  student_card_change_start_date: page(
    '调整开始时间',
    () => import('./adjust/StudentCardChangeStartDate'),
  ),
  student_card_change_free_count: page(
    '增减课时',
    () => import('./adjust/StudentCardChangeFreeCount'),
  ),
  student_card_change_ask_for_leave: page(
    '修改可请假次数',
    () => import('./adjust/StudentCardChangeAskForLeave'),
  ),
  student_appointment_leave_record: page(
    '约课签到记录/请假记录',
    () => import('./records/StudentAppointmentLeaveRecord'),
  ),
  student_card_closed_list: page('已终止的课卡', () => import('./closed/StudentCardClosedList')),
  student_card_consume_list: page(
    '课卡消耗明细',
    () => import('./consumes/StudentCardConsumeList'),
  ),
  appointment_temp_record_list: page(
    '约课课消记录',
    () => import('./consumes/AppointmentTempRecordList'),
  ),
  simple_consume_list: page(
    '自由扣课消耗记录',
    () => import('./consumes/StudentCardSimpleConsumeList'),
  ),
  booking_consume_list: page('场地预定消耗记录', () => import('./consumes/BookingConsumeList')),
  card_type: page('课卡类型设置', () => import('./card_types/CardTypeManager')),
  card_type_detail: page('课卡类型详情', () => import('./card_types/CardTypeDetail')),
  create_edit_card_type: page('设立新课卡类型', () => import('./card_types/CreateEditCardType')),
  card_type_sel_course: page('可学课程', () => import('./card_types/CardTypeSelCourse')),
  card_type_sel_limited_learning: page(
    '可用教学点',
    () => import('./card_types/CardTypeSelLearningStation'),
  ),
  card_type_sel_org: page('适用校区', () => import('./card_types/CardTypeSelOrg')),
  card_type_add_edit_spec: page(
    '新增编辑收费标准',
    () => import('./card_types/CardTypeAddEditSpec'),
  ),
};
