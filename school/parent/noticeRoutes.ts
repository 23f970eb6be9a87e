/*
 * Lets staff write messages to parents, at once or for later, and see who has confirmed them. A
 * form goes through written, which makes record fields of it, and then through sendIfDue, which
 * sends it or leaves it waiting for sendDueNotices. What a caller sees is narrowed by isSeen, whom
 * they write to by reachOf, and which notices they may change by mayChangeNotice. Once a notice
 * has its sent list, its receivers are settled: the routes then let its text and attachments
 * change, and it can be deleted or sent again.
 */
import { partition } from 'es-toolkit';
import type { WechatMass } from '../../src/parent/mass/WechatMass';
import type * as Api from '../../src/parent/mass/WechatMassApi';
import { actOf } from '../books/act';
import { keptAttachments, sizedAttachments } from '../common/attachments';
import { now } from '../common/clock';
import { administers, arranges } from '../common/family';
import { areAllTheirs, find, heldBy } from '../common/find';
import { nextId, page } from '../common/lists';
import { isSeen, isTheirs, within } from '../common/parts';
import {
  answer,
  type Caller,
  checkRight,
  offer,
  Refusal,
  type Routes,
  type Sending,
} from '../common/routes';
import { studentRow } from '../common/studentRow';
import type { Org, School } from '../School';
import { inProgress, underLetters } from '../students/students';
import { looksAfter } from '../timetable/figures';
import { membersOf } from '../timetable/roll';
import { type NoticeRecord, rangeText, receiversOf, resend, send, sentTo } from './notices';

/** The org as far as somebody may write to its parents: teachers write to those of their own classes. */
function reachOf(school: School, { org, staff }: Caller): Org {
  // Whoever arranges keeps the caller's org as it is, with the part that it may be limited to.
  if (arranges(staff)) return org;
  const own = school.classes.filter(heldBy(school, org)).filter(looksAfter(staff));
  const students = own.flatMap((of) => membersOf(of).map(({ student }) => student));
  // Classes and students share one set and are compared as objects, so the records must be those
  // of the school and not copies. A student of two classes is in it once.
  const held = new Set<object>([...own, ...students]);
  return within(org, { holds: (record) => held.has(record) });
}

const noticeOf = (school: School, org: Org, id: number) => find(school, org, 'notices', id);

/** Whoever has written it, or sets up the org and looks after all whom it is for. */
const mayChangeNotice = (school: School, caller: Caller, notice: NoticeRecord) =>
  notice.by === caller.staff ||
  (administers(school, caller) &&
    areAllTheirs(caller.org, notice.range === 'class' ? [notice] : receiversOf(school, notice)));

/** One that the caller may change. */
function ownNotice(school: School, caller: Caller, id: number) {
  const notice = noticeOf(school, caller.org, id);
  // The four routes that change a stored notice start here, so the right is checked before any of
  // them touches the record.
  checkRight(mayChangeNotice(school, caller, notice));
  return notice;
}

/** Without the students and classes that are gone: a form begins with it. */
function rowOf(school: School, caller: Caller, notice: NoticeRecord): WechatMass {
  const { range } = notice;
  const isShown = (one: object) => isSeen(caller.org, one);
  // Each record has to pass twice: it must still be in the school, and the caller must see it.
  // What is hidden from the caller isn't lost when they save, as written adds it again. The text
  // of the range uses the same shortened lists, so two callers may read different numbers.
  const { classes: chosen = [], students: picked = [] } = notice;
  const classes = chosen.filter((of) => school.classes.includes(of) && isShown(of));
  const students = picked.filter((one) => school.students.includes(one) && isShown(one));
  return {
    id: notice.id,
    content: notice.content,
    attachments: sizedAttachments(school, notice.attachments),
    range,
    range_desc: rangeText({ range, classes, students }),
    classes: classes.map(({ id, name }) => ({ id, name })),
    students: students.map((one) => studentRow(school, caller.org, one)),
    feedback: notice.feedback,
    send_time: notice.send_time,
    create_time: notice.time,
    first_send: !!notice.sent,
    deleted: notice.deleted,
    read_only: !mayChangeNotice(school, caller, notice),
    op_user: notice.by && { name: notice.by.name, mobile: notice.by.mobile },
  };
}

/** Who has confirmed it, and who hasn't. */
const splitOf = (school: School, org: Org, notice: NoticeRecord) =>
  partition(
    sentTo(school, notice).filter(({ student }) => isSeen(org, student)),
    ({ confirmed }) => !!confirmed,
  );

/** What has been filled in. What isn't there was taken out. */
function written(school: School, caller: Caller, sent: Api.WechatMassParams, old?: NoticeRecord) {
  const org = reachOf(school, caller);
  const { content, range, feedback, attachments, class_ids = [], student_ids = [] } = sent;
  if (!content.trim()) throw new Refusal('请输入内容');
  // Only ids that fit the range count: with classes as the range, student_ids that are still in
  // the form are ignored.
  const classes = range === 'class' ? class_ids : [];
  const students = range === 'choice_students' ? student_ids : [];
  if (range !== 'all_in_progress' && !classes.length && !students.length) {
    throw new Refusal('请选择通知范围');
  }
  /** Whoever looks after a part of the org writes to that part, and takes nobody else out. */
  const isNew = range !== old?.range;
  // Set when somebody with a part of the org newly picks all students in progress. The notice is
  // then stored as a choice of exactly those students, so it can't reach the rest. If it had that
  // range before, it keeps it, and an edit doesn't shrink it.
  const part = org.part && isNew && range === 'all_in_progress' && inProgress(school, org);
  function chosen<Kind extends 'classes' | 'students'>(kind: Kind, ids: number[]) {
    if (!ids.length) return; // its range is another one
    // After a change of range nothing of the former choice is carried over.
    const before: School[Kind][number][] = (!isNew && old[kind]) || [];
    const others = before.filter((one) => !isTheirs(org, one));
    // Ids that are among the others already are skipped, or they would be in the list twice and be
    // looked up outside the caller's reach.
    const own = ids.filter((id) => !others.some((one) => one.id === id));
    // If the notice holds students 1 and 2 and the caller looks after 1 only, sending [1] gives
    // others [2] and own [1], so both stay.
    return [...others, ...own.map((id) => find(school, org, kind, id))];
  }
  return {
    content,
    feedback: !!feedback,
    attachments: keptAttachments(attachments),
    range: part ? ('choice_students' as const) : range,
    classes: chosen('classes', classes),
    students: part ? part.filter((one) => isTheirs(org, one)) : chosen('students', students),
    send_time: sent.send_time,
  };
}

/** Sends it, unless it waits for its time. */
function sendIfDue(school: School, notice: NoticeRecord) {
  // No time counts as 0 and is due at once. A notice that waits is stored even if nobody is in its
  // range yet, because its receivers are worked out when it goes out.
  if ((notice.send_time ?? 0) > now()) return;
  if (!receiversOf(school, notice).length) throw new Refusal('通知范围内没有学员');
  send(school, notice);
}

type Naming = Sending<{ wechat_mass_id: number }, typeof Api.deletedWechatMass>;

export const noticeRoutes: Routes = {
  'GET /org/v2/wechat_masses': answer<typeof Api.getOrgWechatMasses>((school, paging, caller) => {
    const own = school.notices.filter(heldBy(school, caller.org)).reverse();
    return { wechat_masses: page(own, paging).map((one) => rowOf(school, caller, one)) };
  }),
  'GET /org/wechat_mass': answer<Sending<{ wechat_mass_id: number }, typeof Api.getOrgWechatMass>>(
    (school, { wechat_mass_id }, caller) => {
      const notice = noticeOf(school, caller.org, wechat_mass_id);
      // Both counts cover just the students whom the caller sees, and both are 0 while the notice
      // waits, since it has no sent list yet.
      const [read, open] = splitOf(school, caller.org, notice);
      return {
        wechat_mass: {
          ...rowOf(school, caller, notice),
          received_students_count: read.length,
          not_received_students_count: open.length,
        },
      };
    },
  ),
  'GET /org/wechat_mass/received_students': answer<
    Sending<{ wechat_mass_id: number }, typeof Api.getOrgWechatMassReceivedStudents>
  >((school, { wechat_mass_id }, { org }) => {
    const [read] = splitOf(school, org, noticeOf(school, org, wechat_mass_id));
    const students = read.map(({ student }) => student);
    return { received_students: underLetters(school, org, students) };
  }),
  'GET /org/wechat_mass/not_received_students': answer<
    Sending<{ wechat_mass_id: number }, typeof Api.getOrgWechatMassNotReceivedStudents>
  >((school, { wechat_mass_id }, { org }) => {
    const [, open] = splitOf(school, org, noticeOf(school, org, wechat_mass_id));
    // The rows from underLetters are made from students alone, so what the notice knows of each is
    // kept here by id and added afterwards.
    const states = new Map(
      open.map(({ student: { id, bind_wechat }, resends }) => [
        id,
        { resend_count: resends, bind_wechat: !!bind_wechat },
      ]),
    );
    const groups = underLetters(
      school,
      org,
      open.map(({ student }) => student),
    );
    // flat makes a new array of the same row objects, so what is assigned here shows up in groups.
    for (const student of Object.values(groups).flat()) {
      Object.assign(student, states.get(student.id));
    }
    return { not_received_students: groups };
  }),
  'GET /org/wechat_mass/students': answer<typeof Api.getOrgWechatMassStudents>(
    (school, { wechat_mass_id }, { org }) => {
      // Also answers for a notice that waits, unlike the two lists above, which are empty until it
      // has gone out.
      const students = receiversOf(school, noticeOf(school, org, wechat_mass_id));
      const own = students.filter((one) => isSeen(org, one));
      return { students: underLetters(school, org, own) };
    },
  ),
  'GET /org/can_send_wechat_mass_students': offer<typeof Api.getOrgCanSendWechatMassStudents>(
    (school, _params, caller) => ({
      students: underLetters(school, caller.org, inProgress(school, reachOf(school, caller))),
    }),
  ),

  'POST /org/wechat_mass/create.json': answer<typeof Api.createWechatMass>(
    (school, sent, caller) => {
      const { org, staff } = caller;
      const notice = { ...written(school, caller, sent), ...actOf(staff), id: 0, org_id: org.id };
      // Sending sets the sent list on this very object before it is stored. Stored first, a
      // refused notice would stay in the list.
      sendIfDue(school, notice);
      notice.id = nextId(school, 'notices'); // a refused one takes none
      school.notices.push(notice);
    },
  ),
  'POST /org/wechat_mass/update.json': answer<typeof Api.updateWechatMass>(
    (school, { wechat_mass_id, ...sent }, caller) => {
      const notice = ownNotice(school, caller, wechat_mass_id);
      if (notice.sent || notice.deleted) throw new Refusal('通知已发送或已删除，请返回后重试');
      // Tried on a copy: if sendIfDue refuses, the stored notice is as it was. If it sends, the
      // assignment below brings the sent list over with the form. Lists of a former range are
      // overwritten with undefined.
      const fresh = { ...notice, ...written(school, caller, sent, notice) };
      sendIfDue(school, fresh);
      Object.assign(notice, fresh);
    },
  ),
  'POST /org/wechat_mass/update_content.json': answer<typeof Api.updateContentWechatMass>(
    (school, { wechat_mass_id, content, attachments }, caller) => {
      const notice = ownNotice(school, caller, wechat_mass_id);
      if (!content.trim()) throw new Refusal('请输入内容');
      if (notice.deleted) throw new Refusal('该群发已删除');
      // Allowed after sending, too. Nobody is written to now, but a later resend and the parents'
      // question to confirm use the new text.
      Object.assign(notice, { content, attachments: keptAttachments(attachments) });
    },
  ),
  'POST /org/wechat_mass/deleted.json': answer<Naming>((school, { wechat_mass_id }, caller) => {
    // The record stays in the list with its mark, which sendDueNotices and readers skip.
    ownNotice(school, caller, wechat_mass_id).deleted = true;
  }),
  'POST /org/wechat_mass/resend.json': answer<Naming>((school, { wechat_mass_id }, caller) => {
    const notice = ownNotice(school, caller, wechat_mass_id);
    if (notice.deleted) throw new Refusal('该群发已删除');
    // Does nothing for a notice that still waits, as nobody is in its sent list.
    resend(school, caller.org, notice);
  }),
};
