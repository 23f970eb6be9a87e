/*
 * Writes four sample notices to parents, covering different ranges of receivers. The inner write
 * builds a notice, stores it and, unless it is due on a later day, works out its receivers and who
 * has confirmed.
 */
import { settings } from '../../src/settings';
import { actOf } from '../books/act';
import { nextId } from '../common/lists';
import type { Org, School } from '../School';
import { timeOf } from '../sample/dates';
import { pictureKey } from '../sample/files';
import { inProgress } from '../students/students';
import { type NoticeRecord, receiversOf } from './notices';

/** What parents were written lately; some haven't confirmed it, and one message waits for tomorrow. */
export function sampleNotices(school: School, org: Org) {
  const by = school.staff.find((one) => one.org_id === org.id && one.roles.includes('教务'));
  // Days count from today, with negative ones in the past. A notice is sent on the day it was
  // written unless sent_on says otherwise.
  const write = (
    day: number,
    content: string,
    { sent_on = day, ...more }: Partial<NoticeRecord> & { sent_on?: number },
  ) => {
    // The values in more come last, so they replace the defaults such as range, feedback and even
    // time.
    const notice: NoticeRecord = {
      ...actOf(by),
      time: timeOf(day, '10:20'),
      id: nextId(school, 'notices'),
      org_id: org.id,
      content,
      attachments: [],
      range: 'all_in_progress',
      feedback: false,
      ...more,
    };
    // Storing comes before the next write, because nextId looks at the notices already in the
    // school.
    school.notices.push(notice);
    // A positive day is still to come, so the notice is left without a sent list.
    if (sent_on > 0) return;
    // Confirmation needs a notice that asks for it and a student with bind_wechat. Places 0, 4, 8
    // and so on stay unconfirmed, so three of five such receivers have confirmed.
    notice.sent = receiversOf(school, notice).map((student, place) => ({
      student,
      confirmed: notice.feedback && !!student.bind_wechat && place % 4 > 0,
      resends: 0,
    }));
  };

  write(-20, '校区本周起延长前台时间：周一至周五到晚上八点，欢迎随时来咨询。', {});
  const classes = school.classes.filter(
    (one) => one.org_id === org.id && one.type === 'group' && !one.closed,
  );
  write(-6, '孩子们的作品已经上墙，欢迎您早到十分钟来看看。请把上节课的作业带来。', {
    range: 'class',
    classes: classes.slice(0, 2),
    feedback: true,
    attachments: (['star', 'castle'] as const).map((name) => ({
      type: 'image',
      url: settings.fileHost + pictureKey(name),
    })),
  });
  write(-1, '明天有大雨，请提前出门，路上注意安全。', {
    range: 'choice_students',
    students: inProgress(school, org)
      .filter((one) => one.bind_wechat)
      .slice(0, 5),
    feedback: true,
  });
  // sent_on repeats the day of send_time and has to agree with it, since write looks at sent_on
  // alone to decide whether the notice has gone out.
  write(-1, '下周的公开课开始报名，请在小程序里预约。', {
    time: timeOf(-1, '17:40'),
    send_time: timeOf(1, '18:00'),
    sent_on: 1,
  });
}
