import { pull } from 'es-toolkit';
import type { ActivityEntry } from '../../src/growth/LeadsActivity';
import type * as Api from '../../src/students/StudentApi/activities';
import { answer, type Routes } from '../common/routes';
import type { School } from '../School';
import type { MomentRecord } from './Growth';
import { findMoment } from './records';

const activityRow = ({
  id,
  by,
  time,
  content,
  attachments,
  lesson,
}: MomentRecord): ActivityEntry => ({
  activity: { id, title: '添加了跟进', content, attachments, create_time: time },
  relationship: {
    create_staff: by && { name: by.name, avatar_uri: by.avatar_uri },
    format_class_name: lesson?.class.name,
  },
  view_config: { menu: ['edit', 'delete'] },
});

/** The follow-up records of a student in a lesson or about a deduction, the newest first. */
export const activitiesOf = (
  { moments }: School,
  about: Pick<MomentRecord, 'student' | 'lesson' | 'deduction'>,
) =>
  moments.student_activity
    .filter(
      (one) =>
        one.student === about.student &&
        one.lesson === about.lesson &&
        one.deduction === about.deduction,
    )
    .toReversed()
    .map(activityRow);

export const contactMethods = ['电话', '微信', '到店', '短信', '上门'];

export const activityRoutes: Routes = {
  'GET /students/activities/contact_method': answer<typeof Api.requestActivityContactMethod>(
    () => ({ contact_method: contactMethods }),
  ),
  'POST /students/activity/delete.json': answer<typeof Api.requestStudentActivityDelete>(
    (school, { student_activity_id }, { org }) => {
      const record = findMoment(school, org, 'student_activity', student_activity_id);
      pull(school.moments.student_activity, [record]);
    },
  ),
};
