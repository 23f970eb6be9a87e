import { page, unbuilt } from '../app/page';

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
  card_type: unbuilt('课卡类型设置'),
  card_type_detail: unbuilt('课卡类型详情'),
  create_edit_card_type: unbuilt('设立新课卡类型'),
  card_type_sel_course: unbuilt('可学课程'),
  card_type_sel_limited_learning: unbuilt('可用教学点'),
  card_type_sel_org: unbuilt('适用校区'),
  card_type_add_edit_spec: unbuilt('新增编辑收费标准'),
};
