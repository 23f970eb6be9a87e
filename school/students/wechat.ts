/*
 * Lists the students in progress whose parents get no messages in WeChat, each with the reason,
 * and links to a page that tells how to change that. isUnreached decides who is listed, and the
 * home page counts with it too.
 */
import type { studentsAnalysisNoBindWechat } from '../../src/students/StudentApi/binding';
import { heldBy } from '../common/find';
import { answer, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { StudentRecord } from '../School';
import { linkOf, type WebPage } from '../web/webPages';

/** No message of the school's reaches the parents in WeChat. */
export const isUnreached = ({ bind_wechat }: StudentRecord) => !bind_wechat;

const helpPage = (): WebPage => ({
  title: '如何接收微信通知',
  lines: [
    '1. 在学员详情中点击“邀请家长”，把二维码发给家长。',
    '2. 家长用微信扫码，关注机构的公众号。',
    '3. 家长绑定在机构登记的手机号，即可收到上课、点评与缴费通知。',
  ],
});

export const wechatRoutes: Routes = {
  'GET /students/analysis/no_bind_wechat': answer<typeof studentsAnalysisNoBindWechat>(
    (school, _params, { org }, request) => {
      // The full list is kept because student_count covers bound students as well. Without a
      // mobile number that is the reason given, since parents bind by the number registered;
      // otherwise they have yet to follow the account.
      const students = school.students
        .filter(heldBy(school, org))
        .filter((one) => one.new_status === 'in_progress');
      return {
        student_count: students.length,
        help_url: linkOf(request, school, 'help with WeChat', helpPage),
        list: students.filter(isUnreached).map((student) => ({
          student: namedOf(student),
          reason: student.default_mobile ? '未关注公众号' : '未登记手机号',
        })),
      };
    },
  ),
};
