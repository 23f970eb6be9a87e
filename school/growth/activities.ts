/*
 * Keeps what staff write down after being in touch with a student. The records are moments of the
 * type student_activity, so they share their list and their rules for changes with the other
 * growth records. Creating one settles whom it is about, checks the form, stores the record and,
 * if asked, shares it with the parents. Updating and deleting both go through ownRecord first.
 * Lists and the reply to an update use the same row.
 */
import { pull } from 'es-toolkit';
import type { WrittenRecord } from '../../src/growth/follow_record/useFollowRecord';
import type { ActivityEntry } from '../../src/growth/LeadsActivity';
import type * as Api from '../../src/students/StudentApi/activities';
import { actOf } from '../books/act';
import { keptAttachments, sizedAttachments } from '../common/attachments';
import { find } from '../common/find';
import { answer, type Caller, checkRight, Refusal, type Routes } from '../common/routes';
import { isElsewhere } from '../common/see';
import { iconOf } from '../crm/leadActivities';
import { tellParents } from '../phone';
import type { Org, School } from '../School';
import { placeIn } from '../timetable/lessons';
import type { MomentRecord } from './Growth';
import { addMoment, findMoment, mayChange, momentsAbout, pageBefore } from './records';

/**
 * The menu depends on the caller: the same record shows edit and delete to one and nothing to
 * another. Staff and class stay undefined for a record without them.
 */
const activityRow = (school: School, record: MomentRecord, caller: Caller): ActivityEntry => {
  const { id, by, time, content, attachments, lesson, contact_method, save_to_moment } = record;
  return {
    activity: {
      id,
      title: '添加了跟进',
      icon_uri: iconOf({ contact_method }),
      content,
      attachments: sizedAttachments(school, attachments),
      create_time: time,
      contact_method_desc: contact_method,
      save_to_moment,
    },
    relationship: {
      create_staff: by && { name: by.name, avatar_uri: by.avatar_uri },
      format_class_name: lesson?.class.name,
    },
    view_config: { menu: mayChange(record, caller) ? ['edit', 'delete'] : [] },
  };
};

/** The follow-up records of a student in a lesson or about a deduction, the newest first. */
export const activitiesOf = (
  school: School,
  about: Pick<MomentRecord, 'student' | 'lesson' | 'deduction'>,
  caller: Caller,
) =>
  school.moments.student_activity
    .filter(
      (one) =>
        one.student === about.student &&
        one.lesson === about.lesson &&
        one.deduction === about.deduction,
    )
    .toReversed()
    .map((one) => activityRow(school, one, caller));

const contactMethods = ['电话', '微信', '到店', '短信', '上门'];

/** What a form sends, as the school keeps it. */
function written({ content = '', contact_method, attachments }: WrittenRecord) {
  // Either text or an attachment is enough; an empty list of attachments counts as none. Updates
  // pass through here as well, so a record can't be emptied later.
  if (!content && !attachments?.length) throw new Refusal('请添加跟进内容或媒体信息');
  return { content, contact_method, attachments: keptAttachments(attachments) };
}

/** Whom a new record is about: a guest of a lesson belongs to another campus. */
function subjectOf(
  school: School,
  org: Org,
  sent: Parameters<typeof Api.requestCreateActivity>[0],
) {
  const { student_id = 0, lesson_id, simple_consume_id } = sent;
  // A deduction comes first and brings its own student, from the card; student_id and lesson_id
  // are then ignored.
  if (simple_consume_id) {
    const deduction = find(school, org, 'deductions', simple_consume_id);
    return { student: deduction.card.student, deduction };
  }
  if (!lesson_id) return { student: find(school, org, 'students', student_id) };
  // The student comes from the entry in the lesson, as a search among the org's own students is no
  // help with a guest.
  const { lesson, entry } = placeIn(school, org, lesson_id, student_id);
  return { student: entry.student, lesson };
}

/** It can't be taken back from there. */
function saveToMoment(school: School, record: MomentRecord) {
  // Parents are told once per record. Later updates that send the flag again stop here, and one
  // that sends false doesn't clear it.
  if (record.save_to_moment) return;
  record.save_to_moment = true;
  const { student, by } = record;
  tellParents(school, student, `${by?.name}为${student.name}添加了成长记录，请在小程序中查看。`);
}

/** One that the caller may change. */
function ownRecord(school: School, caller: Caller, id: number) {
  const record = findMoment(school, caller.org, 'student_activity', id);
  // The same test decides about the menu in activityRow, so the buttons and the right to use them
  // go together.
  checkRight(mayChange(record, caller));
  return record;
}

export const activityRoutes: Routes = {
  'GET /students/activities/v2': answer<typeof Api.getStudentActivitiesV2>(
    (school, { student_id, next_cursor, cpp }, caller) => {
      const records = momentsAbout(school, caller.org, student_id, ['student_activity']);
      // The cursor is the time of the last row shown. With a cpp of 20, a page of 20 gets a cursor
      // even if nothing follows, while 19 rows end the list.
      const shown = pageBefore(records, { cpp, cursor: Number(next_cursor) });
      return {
        student_activities: shown.map((one) => activityRow(school, one, caller)),
        next_cursor: shown.length < cpp ? undefined : `${shown.at(-1)?.time}`,
        read_only: isElsewhere(school, caller.org, student_id),
      };
    },
  ),
  'GET /students/activities/contact_method': answer<typeof Api.requestActivityContactMethod>(
    () => ({ contact_method: contactMethods }),
  ),
  'POST /students/activity/create.json': answer<typeof Api.requestCreateActivity>(
    (school, { save_to_moment, ...sent }, { org, staff }) => {
      const about = subjectOf(school, org, sent);
      // Both the subject and the form are settled before anything is stored, so a refusal leaves
      // no record behind. The flag save_to_moment is not among these fields: if it were already
      // set, saveToMoment would return early and tell nobody.
      const told = { type: 'student_activity' as const, ...about, ...written(sent) };
      const record = addMoment(school, told, actOf(staff));
      if (save_to_moment) saveToMoment(school, record);
    },
  ),
  'POST /students/activity/update.json': answer<typeof Api.requestUpdateActivity>(
    (school, { student_activity_id, save_to_moment, ...sent }, caller) => {
      const record = ownRecord(school, caller, student_activity_id);
      // This replaces the whole form: a contact_method that was not sent overwrites the old one
      // with undefined, and missing content becomes empty text.
      Object.assign(record, written(sent));
      if (save_to_moment) saveToMoment(school, record);
      return { student_activity: activityRow(school, record, caller).activity };
    },
  ),
  'POST /students/activity/delete.json': answer<typeof Api.requestStudentActivityDelete>(
    (school, { student_activity_id }, caller) => {
      // The argument is worked out first, so the record is found and the right checked before pull
      // takes it out of the list in place.
      pull(school.moments.student_activity, [ownRecord(school, caller, student_activity_id)]);
    },
  ),
};
