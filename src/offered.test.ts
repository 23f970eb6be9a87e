import { expect, test } from 'vitest';
import { app, logIn, openPage, school } from '../test/openPage';
import { paramsIn } from '../test/phone/params';
import type { PageName } from './app/pageTable';

/** What the principal can do on a page, and those who would be refused at its end aren't offered. */
const OFFERED: [page: PageName, shown: string, actions: string[], to: string[]][] = [
  ['class_detail', '课节管理', ['更多', '添加课节'], ['老师']],
  ['class_all_lessons', '画一座彩色城堡', ['批量操作', '新增课节'], ['老师']],
  ['student_card_detail', '创意美术启蒙A班', ['办续费'], ['老师']],
  ['student_detail', '签到记录', ['报名记录', '办理报名'], ['老师']],
  ['course', '创意美术', ['新增课程', '修改'], ['老师', '课程顾问']],
  ['classroom', '201画室', ['新增教室'], ['老师', '课程顾问']],
  ['learning_station_list', '地址', ['新增教学点'], ['老师', '课程顾问']],
  ['face_scan_record_list', '今天', ['刷脸设置'], ['老师', '课程顾问']],
  ['face_unregistered_list', '岁', ['去注册'], ['老师']],
  ['lead_org_manager', '线索字段设置', ['收支账户配置', '导出所有数据'], ['教务']],
  ['remain_notify', '课时', ['设置'], ['课程顾问']],
  ['micro_website', '申请预约列表', ['官网头图', '功能配置'], ['课程顾问']],
];

test.each(OFFERED)('%s offers nothing that is refused later', async (page, shown, actions, to) => {
  for (const role of ['校长', ...to]) {
    logIn(school.staff.find((one) => one.org_id === 3 && one.roles[0] === role)!.user_id);
    await openPage(page, paramsIn(school)(page) as never);
    await app.sees(shown);
    const offered = actions.filter((one) => app.count(one));
    expect(offered, role).toEqual(role === '校长' ? actions : []);
  }
});
