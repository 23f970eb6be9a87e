/*
 * Checks that pages don't offer actions to staff who may not carry them out. Both tables name a
 * page, a text that proves it has loaded, and the actions to look for. The first test compares
 * roles: the principal gets all the listed actions, the other roles none. The second keeps one
 * person and narrows what that person looks after between two visits. Both go through the same
 * helper, which opens the page and returns the actions that can be pressed.
 */
import { expect, test } from 'vitest';
import { app, logIn, openPage, school } from '../test/openPage';
import { paramsIn } from '../test/phone/params';
import type { PageName } from './app/pageTable';

/** What the principal can do on a page, and those who would be refused at its end aren't offered. */
const OFFERED: [page: PageName, shown: string, actions: string[], to: string[]][] = [
  ['class_detail', '课节管理', ['更多', '添加课节'], ['老师']],
  ['class_all_lessons', '画一座彩色城堡', ['批量操作', '新增课节'], ['老师']],
  ['class_student_list', '退班记录', ['批量'], ['老师']],
  ['class_record', '加入「', ['转班', '退班'], ['老师']],
  ['student_card_detail', '创意美术启蒙A班', ['办续费'], ['老师']],
  ['student_detail', '签到记录', ['报名记录', '办理报名'], ['老师']],
  ['student_in_progress_list', '在读学员(', ['导出'], ['老师']],
  ['course', '创意美术', ['新增课程', '修改'], ['老师', '课程顾问']],
  ['classroom', '201画室', ['新增教室'], ['老师', '课程顾问']],
  ['learning_station_list', '地址', ['新增教学点'], ['老师', '课程顾问']],
  ['face_scan_record_list', '今天', ['刷脸设置'], ['老师', '课程顾问']],
  ['face_unregistered_list', '岁', ['去注册'], ['老师']],
  ['lead_org_manager', '线索字段设置', ['收支账户配置', '导出所有数据'], ['教务']],
  ['remain_notify', '课时', ['设置'], ['课程顾问']],
  ['micro_website', '申请预约列表', ['官网头图', '功能配置'], ['课程顾问']],
];

/** A setting that somebody may only read stands there, too, though it can't be pressed. */
const isOffered = async (action: string) =>
  app.count(action) > 0 && getComputedStyle(await app.sees(action)).cursor === 'pointer';

/**
 * Returns the offered subset in the order of the table, so it can be compared directly with the
 * full list or an empty one. If the second of two actions alone can be pressed, may is [false,
 * true] and the second is returned. Entries in "more" override the page's usual params, which is
 * how OF_ORG clears class_id.
 */
async function offered(page: PageName, shown: string, actions: string[], more?: object) {
  await openPage(page, { ...paramsIn(school)(page), ...more } as never);
  // Has to come before the counting: on a page that is still loading, an action would be missing
  // for the wrong reason.
  await app.sees(shown);
  const may = await Promise.all(actions.map(isOffered));
  return actions.filter((_, place) => may[place]);
}

// A row's last entry lists the roles that must see none of its actions.
test.each(OFFERED)('%s offers nothing that is refused later', async (page, shown, actions, to) => {
  // The principal's turn shows that the labels really exist on the page. Without it, a renamed
  // button would let the empty lists of the other roles pass.
  for (const role of ['校长', ...to]) {
    // Goes by the first role of staff in org 3. A role that nobody there has first makes the test
    // throw here instead of passing unnoticed.
    logIn(school.staff.find((one) => one.org_id === 3 && one.roles[0] === role)!.user_id);
    // The role is the assertion's message, so a failure inside the loop tells whose visit it was.
    expect(await offered(page, shown, actions), role).toEqual(role === '校长' ? actions : []);
  }
});

/** Otherwise the page is about a class. */
const OF_ORG = { class_id: undefined };

/** What an academic admin can't do who may look at a page, but doesn't look after what it is about. */
const BEYOND: [page: PageName, shown: string, actions: string[], params?: object][] = [
  ['class_detail', '课节管理', ['更多', '添加学员', '添加课节']],
  ['class_student_list', '退班记录', ['批量', '添加学员']],
  ['assignments_new', '已提交', ['新增作业'], { from: 'class_detail' }],
  ['lesson_detail', '最近上课内容', ['+课堂互动', '批量签到']],
  ['student_detail', '签到记录', ['更多', '办理报名']],
  ['student_information', '基本信息', ['编辑', '添加别名']],
  ['student_card_detail', '消耗汇总', ['办续费', '继续分班']],
  ['student_sign_detail', '已签到', ['修改扣课数', '修改签到状态', '添加互动']],
  ['student_reward_point', '签到', ['减少', '兑换商品', '增加']],
  ['student_transcript_list', '曲线', ['添加成绩']],
  ['student_activity_list', '沟通方式', ['添加跟进记录'], { type: 'student' }],
  ['student_grow_record', '创意美术', ['评论']],
  ['wallet', '总额', ['充值']],
  // What the whole org shares is nobody's part.
  ['lesson_consume_settings', '旷课是否扣课', ['旷课是否扣课'], OF_ORG],
  ['notify_settings', '签到通知', ['自动发送上课提醒', '签到通知', '老师每日汇总通知'], OF_ORG],
  [
    'appointment_setting',
    '预约满后可候补',
    ['约课开始时间', '预约满后可候补', '预约次数限制'],
    { ...OF_ORG, class_type: 'group' },
  ],
  [
    'appointment_setting',
    '时间段分配策略',
    ['最早提前时间', '时间段分配策略'],
    { ...OF_ORG, class_type: '1v1' },
  ],
  ['teacher_available_time_list', '每周', ['09:00-12:00', '添加可约课时间']],
  ['timetables', '上午', ['增加时间段', '删除']],
  ['select_lesson_common_time', '上午', ['编辑', '增加时间段']],
  ['custom_student_fields', '性别', ['性别必填', '删除性别', '添加字段']],
  ['custom_leads_fields', '唯一性标识', ['唯一性标识', '性别必填']],
  ['student_source_config', '地推', ['地推', '新增来源']],
  ['score_category', '期中测评', ['期中测评', '新增成绩考核']],
  ['crm-public-sea-setting', '保护期限', ['自动回收到公海', '保护期限']],
  ['remain_notify_setting', '自动通知', ['自动通知', '保存']],
  ['card_type', '书法课卡', ['设立新课卡类型']],
  ['card_type_detail', '收费标准：', ['更多', '添加收费标准']],
  ['card_type_goods_list', '书法', ['新增线上售卖']],
  ['sundry', '画', ['新增杂费项目']],
  ['sundry_category_list', '画材', ['添加分类']],
  ['sundry_detail', '查看记录', ['编辑', '删除', '盘点', '出入库当前库存数量']],
  ['stock_in_out_record', '采购入库', ['新增出入库']],
  ['sundry_store_setting', '上架的杂费范围', ['库存0的是否可购买', '选择']],
  ['micro_website', '功能配置', ['官网头图', '预约配置']],
  ['micro_website_config', '支付时可使用电子钱包余额', ['支付时可使用电子钱包余额']],
  ['org_micro_website_moments_info_list', '评论', ['取消展示']],
  ['mini_student_config', '班级模块', ['班级模块', '限制家长查看签到记录']],
  ['reword_point_grant_integral_settings', '签到送积分', ['签到送积分', '每次签到送']],
  ['face_device_list', 'sn:', ['修改名称', '绑定新设备']],
  ['unified_collection_code', '手机号', ['手机号']],
];

// Each row is visited twice by the same academic admin, so the added scope is what differs between
// the visits. The text in "shown" must appear both times: the page stays readable while its
// actions disappear.
test.each(BEYOND)(
  '%s offers no change to whoever only looks',
  async (page, shown, actions, more) => {
    const { class_id } = paramsIn(school)(page);
    // A class is passed along for pages that expect one, with the id from the page's usual params.
    // A row's own params come last and can replace it.
    const params = { classes: { class_id, name: '' }, ...more };
    const staff = school.staff.find((one) => one.org_id === 3 && one.roles[0] === '教务')!;
    logIn(staff.user_id);
    // The first visit, before any scope is added here, must offer everything. It guards against
    // labels that match nothing, as the principal's turn does above.
    expect(await offered(page, shown, actions, params)).toEqual(actions);
    // A subset with no students, courses or locations in it, so nothing that a page is about falls
    // within the admin's part.
    const nothing = { student_ids: [], course_ids: [], location_ids: [] };
    // Pushed between the two visits on purpose: added earlier, it would already take the actions
    // away from the first one.
    school.scopes.push({ staff, scope: 'subset_courses', can_view_out: true, ...nothing });
    expect(await offered(page, shown, actions, params)).toEqual([]);
  },
);
