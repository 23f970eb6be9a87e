/*
 * Tells parents about lessons, for other code that changes a lesson and for staff who send a
 * reminder. Texts that the org pays for follow one order: check that there are enough, spend them,
 * then tell. The number is one per student, so it has to match the messages that go out. For a
 * reminder the caller sends only the name of a template, and the words are made here from the
 * lesson.
 */
import { sumBy } from 'es-toolkit';
import type * as Api from '../../src/lessons/LessonApi/notices';
import type { NotifyTemplate } from '../../src/lessons/LessonApi/notices';
import { now, spokenTime } from '../common/clock';
import { idsOf } from '../common/lists';
import { answer, Refusal, type Routes } from '../common/routes';
import { checkSms, spendSms } from '../finance/sms';
import { tellParents } from '../phone';
import type { LessonRecord, Org, School } from '../School';
import { takesPlace } from '../timetable/figures';
import { entryOf, lessonOf } from '../timetable/lessons';

/** "钢琴一对一1月5日18:30的课" */
export const spoken = ({ class: of, start_time }: LessonRecord) =>
  `${of.name}${spokenTime(start_time)}的课`;

/** Tells the parents of a lesson's students. */
export function tellOfLesson(school: School, { students }: LessonRecord, news: string) {
  // Goes by student, not by family: parents with two children in the lesson hear twice, each time
  // with the child's name.
  for (const { student } of students) {
    tellParents(school, student, `${student.name}的家长您好，${news}。`);
  }
}

/** Before lessons change of which parents are to hear by SMS. */
export const checkTexts = (school: School, org: Org, lessons: LessonRecord[]) =>
  checkSms(
    school,
    org.id,
    sumBy(lessons, ({ students }) => students.length),
  );

/** The same by SMS, too, which the org pays for. */
export function textOfLesson(school: School, lesson: LessonRecord, news: string) {
  // Twelve students cost twelve texts. Nothing is checked here, so `checkTexts` belongs before the
  // change, while it can still be refused.
  spendSms(school, lesson.org_id, '课节变动通知', lesson.students.length);
  tellOfLesson(school, lesson, news);
}

/** What parents can be told of a lesson. */
function templatesOf({ class: of, start_time, classroom }: LessonRecord): NotifyTemplate[] {
  const time = spokenTime(start_time);
  // Brings its own comma, so a lesson without a classroom leaves no gap in the sentence.
  const place = classroom ? `，地点：${classroom.name}` : '';
  return [
    {
      template_code: 'SMS_1001',
      name: 'lesson_time',
      title: '上课时间提醒',
      content: `您好，${of.name}将于${time}上课${place}，请准时参加。`,
    },
    {
      template_code: 'SMS_1002',
      name: 'lesson_prepare',
      title: '课前准备提醒',
      content: `您好，${of.name}将于${time}上课，请提前10分钟到校，并带好学习用品。`,
    },
    {
      template_code: 'SMS_1003',
      name: 'lesson_leave',
      title: '请假提醒',
      content: `您好，${of.name}将于${time}上课，如不能到课，请提前向老师请假。`,
    },
  ];
}

export const lessonNoticeRoutes: Routes = {
  'GET /notify_templates/lesson_time': answer<typeof Api.notifyTemplatesLessonTime>(
    (school, { lesson_id }, { org }) => ({
      templates: templatesOf(lessonOf(school, org, lesson_id)),
    }),
  ),
  'POST /lesson/time/notify': answer<typeof Api.lessonTimeNotify>(
    (school, { lesson_id, notify_name, student_ids }, { org, staff }) => {
      const lesson = lessonOf(school, org, lesson_id);
      if (!takesPlace(school, lesson)) throw new Refusal('此课节已停课或取消，无需提醒');
      // Goes by the end, not the start, so a lesson that is under way can still be announced.
      if (lesson.end_time <= now()) throw new Refusal('此课节已结束，无需提醒');
      // `notify_name` is matched with `name`, not with the template's code or title.
      const template = templatesOf(lesson).find(({ name }) => name === notify_name);
      if (!template) throw new Refusal('短信模板不存在');
      // The ids are looked up among the lesson's own entries, and before anything is spent.
      const students = idsOf(student_ids).map((id) => entryOf(lesson, id).student);
      checkSms(school, org.id, students.length);
      // Booked under the template's title and with the staff member who sent it, unlike the texts
      // about a changed lesson, which name no one.
      spendSms(school, org.id, template.title, students.length, staff);
      for (const student of students) tellParents(school, student, template.content);
    },
  ),
};
