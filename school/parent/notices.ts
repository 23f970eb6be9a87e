import { uniqBy } from 'es-toolkit';
import type { AttachmentItem } from '../../src/common/attachments/AttachmentItem';
import type { WechatMass } from '../../src/parent/mass/WechatMass';
import type { Act } from '../books/Books';
import { now } from '../common/clock';
import { eachAlone } from '../common/eachAlone';
import { namesOf } from '../common/lists';
import { isSeen } from '../common/parts';
import type { Others } from '../others';
import { tellParents } from '../phone';
import type { ClassRecord, Org, School, StudentRecord } from '../School';
import { isUnreached } from '../students/wechat';
import { membersOf } from '../timetable/roll';

interface Receiver {
  student: StudentRecord;
  confirmed?: boolean;
  /** How often they got it again. */
  resends: number;
}

/** A message to many parents. */
export interface NoticeRecord
  extends Act,
    Pick<WechatMass, 'id' | 'range' | 'send_time' | 'deleted'> {
  org_id: number;
  content: string;
  attachments: AttachmentItem[];
  /** Those that were picked, if its range is classes. */
  classes?: ClassRecord[];
  /** Who was picked, if its range is students. */
  students?: StudentRecord[];
  feedback: boolean;
  /** Whom it has gone out to; nothing as long as it waits. */
  sent?: Receiver[];
}

declare module '../School' {
  interface School {
    /** Oldest first. */
    notices: NoticeRecord[];
  }
}

/** Whom it has gone out to, without those who are gone. Students who were merged since are one. */
export function sentTo({ students }: School, { sent = [] }: NoticeRecord) {
  const there = new Set(students);
  return uniqBy(
    sent.filter(({ student }) => there.has(student)),
    ({ student }) => student,
  );
}

/** Whom a message is for: as long as it waits, whoever that is today. */
export function receiversOf(school: School, notice: NoticeRecord): StudentRecord[] {
  const { range, org_id, classes = [], students = [], sent } = notice;
  if (sent) return sentTo(school, notice).map(({ student }) => student);
  const open = classes.filter((of) => school.classes.includes(of));
  const chosen = new Set([
    ...students,
    ...open.flatMap((of) => membersOf(of).map(({ student }) => student)),
  ]);
  return school.students.filter((one) =>
    range === 'all_in_progress'
      ? one.org_id === org_id && one.new_status === 'in_progress'
      : chosen.has(one),
  );
}

const MOST_NAMES = 3;
const shortly = (rows: { name: string }[], unit: string) =>
  rows.length > MOST_NAMES
    ? `${namesOf(rows.slice(0, MOST_NAMES))}等${rows.length}${unit}`
    : namesOf(rows);

export const rangeText = ({
  range,
  classes = [],
  students = [],
}: Pick<NoticeRecord, 'range' | 'classes' | 'students'>) =>
  range === 'all_in_progress'
    ? '全部在读学员'
    : range === 'class'
      ? shortly(classes, '个班级')
      : shortly(students, '名学员');

function tell(school: School, { org_id, content }: NoticeRecord, students: StudentRecord[]) {
  const org = school.orgs.find(({ id }) => id === org_id);
  for (const student of students) {
    if (!isUnreached(student)) tellParents(school, student, `${org?.name}：${content}`);
  }
}

export function send(school: School, notice: NoticeRecord) {
  const students = receiversOf(school, notice);
  notice.sent = students.map((student) => ({ student, resends: 0 }));
  tell(school, notice, students);
}

/** What waits for its time goes out at the first request after it. */
export function sendDueNotices(school: School) {
  eachAlone(school.notices, (one) => {
    if (!one.sent && !one.deleted && (one.send_time ?? 0) <= now()) send(school, one);
  });
}

/** Once more to whoever can be reached and hasn't confirmed it, as far as the sender looks after them. */
export function resend(school: School, org: Org, notice: NoticeRecord) {
  const open = sentTo(school, notice).filter(
    ({ confirmed, student }) => !confirmed && !isUnreached(student) && isSeen(org, student),
  );
  for (const one of open) one.resends++;
  tell(
    school,
    notice,
    open.map(({ student }) => student),
  );
}

/** Of each message that is to be confirmed, the next parent who can do so. */
export const readers: Others = (school, org_id) =>
  school.notices
    .filter((one) => one.org_id === org_id && one.feedback && !one.deleted)
    .flatMap((notice) =>
      sentTo(school, notice)
        .filter(({ confirmed, student }) => !confirmed && !isUnreached(student))
        .slice(0, 1)
        .map((next) => ({
          to: `${next.student.name}的家长`,
          text: notice.content,
          about: { wechat_mass_id: notice.id },
          answers: {
            确认收到() {
              next.confirmed = true;
            },
          },
        })),
    );
