/*
 * Supplies the parameters that each page is opened with, taken from the records of one school so
 * that the ids exist there. A common set goes to all pages, and a table by page name adds what
 * single pages need besides. The types tie the two together: whatever the common set doesn't cover
 * and a page requires, the compiler demands in the table.
 */
import { topicNamed } from '../../school/resources/courseResources';
import type { School } from '../../school/School';
import { lessonOn } from '../../school/sample/stories';
import type { PageName, PageParams } from '../../src/app/pageTable';

/** What all pages are opened with: the ids of one lesson, and of one student there. */
function shared(school: School) {
  const lesson = lessonOn(school, 0, '创意美术启蒙A班');
  // The student, the card and the class below all come from this one lesson, so a page that
  // combines several ids finds records that belong together.
  const { student, card } = lesson.students[0];
  // In whole seconds, while Date.now() counts milliseconds: 1700000000999 becomes 1700000000.
  const now = Math.floor(Date.now() / 1000);
  // The inferred type of this object decides what `Own` has to contain: a key added here is no
  // longer asked for there, and a removed one is asked for again by pages that require it. Lookups
  // that find nothing throw, which stops the test before a page opens. The two time ranges differ:
  // with now at 1700000000, `end_time` is an hour later, 1700003600, and `start_ts` a day earlier,
  // 1699913600.
  return {
    lesson_id: lesson.id,
    class_id: lesson.class.id,
    stream_id: lesson.class.members.find((one) => one.student === student)!.id,
    student_id: student.id,
    student_card_id: card!.id,
    card_type_id: card!.card_type.id,
    student_order_id: school.orders.find((one) => !one.delivered)!.id,
    leads_id: school.leads[0].id,
    face_scan_record_id: school.faceScans[0].id,
    smart_form_id: school.smartForms[0].id,
    external_userid: school.wechatFriends[0].external_userid,
    homework_id: school.homeworks[0].id,
    assignment_id: school.homeworks[0].occurrence.assignment.id,
    assignment_instance_id: school.homeworks[0].occurrence.id,
    renew_plan_id: school.renewPlans.at(-1)!.id,
    renew_plan_item_id: school.renewItems.at(-1)!.id,
    rights_id: school.purchases.find((one) => one.card === card)!.id,
    start_time: now,
    end_time: now + 3600,
    start_ts: now - 86400,
    end_ts: now,
  };
}

/**
 * What a page takes beyond the common set, with optional parameters still optional.
 */
type Rest<Name extends PageName> = Omit<PageParams<Name>, keyof ReturnType<typeof shared>>;
/** The compiler asks for what a page can't be opened without, the test for what it shows nothing without. */
type Own = {
  /**
   * An empty object fits `Rest` when nothing mandatory is left in it, and the name then maps to
   * never and drops out. A page that requires only `lesson_id` may thus be left out of the table,
   * while one that also requires a `mobile` must have an entry. The second half lets any page have
   * an entry all the same, even one that repeats a common parameter.
   */
  [Name in PageName as NonNullable<unknown> extends Rest<Name> ? never : Name]: Rest<Name>;
} & { [Name in PageName]?: Partial<PageParams<Name>> };

/** Goods that came in, and the record of it. */
function stocked({ stock }: School) {
  // The record has to be one of org 3, the campus that the app works in. Its first item supplies
  // the instance, so the record and the goods in it match.
  const { id: stock_record_id, items } = stock.find((one) => one.org_id === 3)!;
  const { id: sundry_instance_id, title: sundry_instance_desc } = items[0].instance;
  // Pages expect the instance under other field names than the school's record uses: `title`
  // becomes `sundry_instance_desc`. The count is a fixed 1.
  const instance = { id: sundry_instance_id, sundry_instance_desc, stock_count: 1 };
  return { stock_record_id, sundry_instance_id, sundry: { sundry_instances: [instance] } };
}

/** What single pages are opened with besides, by their names. */
function own(school: School): Own {
  // The same lesson as in the common set, so that a teacher, student or card named here fits the
  // ids given there.
  const { id, org_id, teachers, students } = lessonOn(school, 0, '创意美术启蒙A班');
  const [teacher] = teachers;
  const card = students[0].card!;
  // Compared by identity, so the purchase and the card must come from the same copy of the school;
  // a card with equal fields from another copy would find nothing.
  const purchase = school.purchases.find((one) => one.card === card)!;
  const { sundry_instance_id, stock_record_id, sundry } = stocked(school);
  const practised = topicNamed('认识三原色')!;
  return {
    add_edit_assignment: { assignment_type: 'normal' },
    add_edit_tags: { student_tags: [] },
    add_stock_in_out: { sundry_instance_id },
    admin_management_scope: { staff_id: teacher.id },
    ask_for_leave_detail: { ask_for_leave_id: school.leaveRequests[0].id },
    authorized_application: { authorized_application_id: school.supportRequests[0].id },
    buy_student_card_info: { card_type: card.card_type, spec: { is_custom: true } },
    card_type_add_edit_goods_list: { goods: { card_type: card.card_type } },
    card_type_goods_group_buy: {
      group_buy: true,
      specs: [{ price: 1600, desc: '10课时' }],
    },
    change_multi_lesson_consume: { lesson_ids: [id], support_card_categories: {} },
    change_print_setting_edit: { welcome_text: '' },
    change_teacher: { teachers: [] },
    class_group_list: { type: 'teacher', id: teacher.user_id },
    create_student_order: { student: card.student },
    history_assignments_list: { backPageName: 'add_edit_assignment' },
    history_lesson_content_list: { backPageName: 'edit_lesson_content' },
    lesson_notify_select_student: {
      students: [],
      selectStudents: [],
      // Does nothing, but has to be there, because the page takes a callback for the finished
      // selection.
      selectStudentFinish() {},
    },
    micro_website_header_image: { attachments: [] },
    migrate_org_detail: { migrate_to_org_id: 4 },
    multi_select_card_category: { support_card_categories: {} },
    payment_by_sale_list: { user_id: teacher.user_id },
    payment_detail: { payment_id: school.payments.find((one) => one.org_id === org_id)!.id },
    pos_to_collect_money: { payment_id: 1, client_sn: '900000010001' },
    scan_qr_code_to_collect_money: { pay_amount: 1 },
    finance_account_detail: {
      account_id: school.accounts.find((one) => one.org_id === org_id)!.id,
    },
    receipt_order_detail: { receipt_order_id: school.receiptOrders[0].id },
    online_course_task_list: { course_topic_eid: practised.eid },
    online_course_topic_list: { topics: [practised] },
    renew_plan_edit_manager: { renew_manager: [] },
    reward_point: { reward_point_mall: true, reward_point_rule: true },
    reward_point_goods_detail: { reward_point_goods_id: school.pointGoods[0].id },
    select_lesson: { type: 'make_up_lesson' },
    select_student_alpha_list: {
      type: 'assignments_lesson',
      backPageName: 'add_edit_assignment',
    },
    show_qr_code_to_collect_money: { pay_amount: 1 },
    staff_browser: { dest_org_id: org_id },
    student_add_or_reduce_reward_point: { action_type: 'add' },
    student_card_change_expire_date: { expire_date: '' },
    student_card_consume_log: { data_id: school.deductions[0].id },
    wechat_mass_detail: { wechat_mass_id: school.notices.find((one) => one.feedback)!.id },
    student_card_move_in: {
      move_out_info: { student_card_id: card.id, move_out_items: [] },
      sum_move_out_amount: 0,
    },
    student_card_move_out: { student_card: { id: card.id } },
    student_transcript_detail: { transcript_id: school.transcripts[0].id },
    student_transcript_curve: { score_category: school.scoreCategories[0] },
    student_cancel_pause: { pause_time: 1 },
    student_info_form: { from: 'register_student' },
    student_sign_note: { note: '' },
    student_pause_detail: { student_pause_id: school.pauses[0].id },
    student_order_group_buy_users: { group_buy: { status: 'succeeded' } },
    student_order_refund_card_info: {
      rights: {
        id: purchase.id,
        category: 'class_hour',
        remain_count: 10,
        real_amount: 100_000,
        unit_price: 10_000,
        free_count: 0,
        remain_desc: '剩余10课时',
        create_time: purchase.time,
        source_type: 'free',
      },
    },
    student_relation_student_order: { student: students[0].student },
    stock_record: { sundry_instance_id },
    sundry_detail: { sundry_id: school.goods[0].id },
    sundry_stock_in_out_record_abandoned: { stock_record_id },
    sundry_stock_in_out_record_detail: { stock_record_id },
    take_stock: { sundry },
    teacher_review_and_student_works_detail: {
      type: 'student_works',
      student_works_id: school.moments.student_works[0].id,
    },
    teacher_available_time_list: { teacher_id: teacher.user_id, org_id },
    transcripts_detail: { transcript_id: school.transcripts[0].id },
    update_org_info: { type: 'name' },
    wallet_refund: { wallet_id: students[0].student.id },
    teacher_perf_statics_class: { teacher_id: teacher.user_id },
    teacher_perf_statics_lesson: { teacher_id: teacher.user_id },
    update_face_device_name: { device_id: school.faceDevices[0].id },
    verify_code: { mobile: '008613800000001' },
  };
}

/**
 * Looks the records up once and returns a function that only merges, so records added to the
 * school later don't change the ids.
 */
export const paramsIn = (school: School) => {
  const [all, some] = [shared(school), own(school)];
  // The page's own values come last and win over common ones of the same name. A name without an
  // entry spreads undefined, which adds nothing: `about_us` gets just the common set,
  // `verify_code` gets that and a `mobile`.
  return (name: string) => ({ ...all, ...some[name as PageName] });
};
