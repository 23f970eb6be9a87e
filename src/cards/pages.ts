/*
 * Maps the name of each card page to its title and a function that imports its component. The
 * names are what `jumpPage` is called with, as in `student_card_change_start_date`, so renaming a
 * key means changing its callers too. The components are imported dynamically, so this table
 * doesn't pull them in when it is loaded itself.
 */
import { page } from '../app/page';

/**
 * The pages are default exports, as in `StudentCardMoveOut`. A page can also set its title itself:
 * `student_appointment_leave_record` shows 请假记录 or 约课签到记录, depending on whether it was opened with
 * an `order_rights_id`. Two entries name a prop as third argument, which has to match the name the
 * caller passes.
 */
export const cardsPages = {
  student_card_detail: page('课卡详情', () => import('./detail/StudentCardDetail')),
  student_card_move_out: page('选择转出的', () => import('./move/StudentCardMoveOut')),
  student_card_move_in: page('转出', () => import('./move/StudentCardMoveIn'), 'move_out_info'),
  student_card_free: page('赠送', () => import('./free/StudentCardFree')),
  student_card_usage_detail: page('课包使用情况', () => import('./usage/StudentCardUsageDetail')),
  student_card_change_expire_date: page(
    '设置有效期',
    () => import('./adjust/StudentCardChangeExpireDate'),
    'expire_date',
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
    '',
    () => import('./adjust/StudentCardChangeAskForLeave'),
  ),
  student_appointment_leave_record: page(
    '',
    () => import('./records/StudentAppointmentLeaveRecord'),
  ),
  student_card_closed_list: page('', () => import('./closed/StudentCardClosedList')),
  student_card_consume_list: page('', () => import('./consumes/StudentCardConsumeList')),
  appointment_temp_record_list: page('', () => import('./consumes/AppointmentTempRecordList')),
  simple_consume_list: page(
    '自由扣课消耗记录',
    () => import('./consumes/StudentCardSimpleConsumeList'),
  ),
  booking_consume_list: page('场地预定消耗记录', () => import('./consumes/BookingConsumeList')),
  card_type: page('课卡类型设置', () => import('./card_types/CardTypeManager')),
  card_type_detail: page('', () => import('./card_types/CardTypeDetail')),
  create_edit_card_type: page('', () => import('./card_types/CreateEditCardType')),
  card_type_sel_course: page('可学课程', () => import('./card_types/CardTypeSelCourse')),
  card_type_sel_limited_learning: page(
    '可用教学点',
    () => import('./card_types/CardTypeSelLearningStation'),
  ),
  card_type_sel_org: page('适用校区', () => import('./card_types/CardTypeSelOrg')),
  card_type_add_edit_spec: page('', () => import('./card_types/CardTypeAddEditSpec')),
};
