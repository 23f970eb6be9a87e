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

async function offered(page: PageName, shown: string, actions: string[], more?: object) {
  await openPage(page, { ...paramsIn(school)(page), ...more } as never);
  await app.sees(shown);
  return actions.filter((one) => app.count(one));
}

test.each(OFFERED)('%s offers nothing that is refused later', async (page, shown, actions, to) => {
  for (const role of ['校长', ...to]) {
    logIn(school.staff.find((one) => one.org_id === 3 && one.roles[0] === role)!.user_id);
    expect(await offered(page, shown, actions), role).toEqual(role === '校长' ? actions : []);
  }
});

/** What is hidden from an academic admin who may look at it, but doesn't look after it. */
const BEYOND: [page: PageName, shown: string, actions: string[], params?: object][] = [
  ['class_detail', '课节管理', ['更多', '添加学员', '添加课节']],
  ['class_student_list', '退班记录', ['批量', '添加学员']],
  ['assignments_new', '已提交', ['新增作业'], { from: 'class_detail' }],
  ['lesson_detail', '最近上课内容', ['加学员', '批量签到']],
  ['student_detail', '签到记录', ['更多', '办理报名']],
  ['student_information', '基本信息', ['编辑', '添加别名']],
  ['student_card_detail', '消耗汇总', ['办续费', '继续分班']],
  ['student_sign_detail', '已签到', ['修改扣课数', '修改签到状态', '添加互动']],
  ['student_reward_point', '签到', ['减少', '兑换商品', '增加']],
  ['student_transcript_list', '曲线', ['添加成绩']],
  ['student_activity_list', '沟通方式', ['添加跟进记录'], { type: 'student' }],
  ['student_grow_record', '创意美术', ['评论']],
  ['wallet', '总额', ['充值']],
];

test.each(BEYOND)(
  '%s offers no change to whoever only looks',
  async (page, shown, actions, more) => {
    const { class_id } = paramsIn(school)(page);
    const params = { classes: { class_id, name: '' }, ...more };
    const staff = school.staff.find((one) => one.org_id === 3 && one.roles[0] === '教务')!;
    logIn(staff.user_id);
    expect(await offered(page, shown, actions, params)).toEqual(actions);
    const nothing = { student_ids: [], course_ids: [], location_ids: [] };
    school.scopes.push({ staff, scope: 'subset_courses', can_view_out: true, ...nothing });
    expect(await offered(page, shown, actions, params)).toEqual([]);
  },
);
