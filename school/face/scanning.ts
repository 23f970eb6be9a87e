import { sortBy } from 'es-toolkit';
import type { FaceMode, FaceScanRecordItem } from '../../src/face/FaceScan';
import { actOf } from '../books/act';
import { dayAt, now } from '../common/clock';
import { heldBy } from '../common/find';
import { nextId } from '../common/lists';
import { notify } from '../org/orgRules';
import { tellParents } from '../phone';
import type { LessonRecord, Org, RollCallEntry, School, StudentRecord } from '../School';
import { takesPlace } from '../timetable/figures';
import { placeOf } from '../timetable/lessons';
import { costOf, obstacle, shortage, signIn } from '../timetable/signsBooks';
import type { FaceScan } from './FaceScans';

export const configOf = ({ faceConfigs }: School, org_id: number) =>
  faceConfigs.find((one) => one.org_id === org_id);

/** Whoever is taken off a roll call is in the lesson no more, whatever a scan was linked to. */
export const linksOf = ({ lessons }: School, { links, student }: FaceScan) =>
  links.flatMap(({ lesson, reason }) => {
    const entry = lessons.includes(lesson) && placeOf(lesson, student);
    return entry ? [{ lesson, signed: !!entry.signed, reason }] : [];
  });

/** The scan that has signed a student in. */
export const scanOf = ({ faceScans }: School, lesson: LessonRecord, entry: RollCallEntry) =>
  entry.signed
    ? faceScans.find(
        ({ student, links }) =>
          student === entry.student && links.some((one) => one.lesson === lesson),
      )
    : undefined;

export const note = (scan: FaceScan, log: string, create_time = now()) =>
  scan.logs.unshift({ log, create_time });

/** Signs the student in, unless something stands in the way: then it answers with what that is. */
function tryToSign(school: School, lesson: LessonRecord, entry: RollCallEntry) {
  if (entry.signed) return;
  const count = costOf(school, lesson, entry);
  const reason = obstacle(school, lesson, entry) ?? shortage(lesson, entry, count);
  if (reason) return reason;
  signIn(school, lesson, entry, count, actOf(lesson.teachers[0]));
  notify(school, lesson, entry.student, 'sign');
}

/** A scan counts as the student's sign in a lesson. Whoever links an unclear one has said who it is. */
export function linkTo(school: School, scan: FaceScan, lesson: LessonRecord) {
  const entry = placeOf(lesson, scan.student);
  if (!entry || scan.links.some((one) => one.lesson === lesson)) return;
  if (scan.status === 'error' && scan.mode !== 'study_care') scan.status = 'scan_success';
  const reason = tryToSign(school, lesson, entry);
  scan.links.push({ lesson, reason });
  note(scan, `关联「${lesson.class.name}」，${reason ? `未签到：${reason}` : '已签到'}`);
}

/** Lessons that somebody who comes at that time is there for. */
const lessonsAround = (school: School, org_id: number, time: number) => {
  const { lesson_begin_minute: before = 0, lesson_after_minute: after = 0 } =
    configOf(school, org_id) ?? {};
  return school.lessons.filter(
    (one) =>
      one.org_id === org_id &&
      time >= one.start_time - before * 60 &&
      time <= one.start_time + after * 60 &&
      takesPlace(school, one),
  );
};

/**
 * Arrivals and ways home of one student's day in study care. They take turns: whoever is there
 * already can't arrive again, though staff may say so of a scan that the device couldn't make out.
 */
function turnsOf(
  { faceScans }: School,
  { student, org_id, time }: Pick<FaceScan, 'student' | 'org_id' | 'time'>,
) {
  const day = faceScans.filter(
    (one) =>
      one.student === student &&
      one.org_id === org_id &&
      one.mode === 'study_care' &&
      (one.status === 'arrival' || one.status === 'leave_school') &&
      dayAt(one.time) === dayAt(time),
  );
  return day.filter(({ status }, place) => status !== day[place - 1]?.status);
}

function pairOf(school: School, scan: FaceScan) {
  const turns = turnsOf(school, scan);
  const place = turns.indexOf(scan);
  return place < 0 ? undefined : turns[scan.status === 'arrival' ? place + 1 : place - 1];
}

/** "2小时36分钟" */
function durationOf(one: FaceScan, other: FaceScan) {
  const minutes = Math.floor(Math.abs(one.time - other.time) / 60);
  const hours = Math.floor(minutes / 60);
  return `${hours ? `${hours}小时` : ''}${minutes % 60}分钟`;
}

export const isAtSchool = (school: School, scan: FaceScan) =>
  scan.status === 'arrival' && turnsOf(school, scan).at(-1) === scan;

const statusOf = (school: School, scan: FaceScan) =>
  scan.status === 'scan_success' && linksOf(school, scan).some(({ signed }) => signed)
    ? 'sign_in'
    : scan.status;

export function scanRow(school: School, scan: FaceScan): FaceScanRecordItem {
  const { id, mode, time: create_time, photo: photo_image, note, error_msg, student } = scan;
  const pair = pairOf(school, scan);
  const stay = pair && durationOf(scan, pair);
  const paired = pair ? { id: pair.id, create_time: pair.time, duration_desc: stay } : {};
  return {
    face_scan_record: {
      id,
      mode,
      create_time,
      photo_image,
      note,
      error_msg,
      status: statusOf(school, scan),
      duration_desc: stay && `在校${stay}`,
    },
    student: { id: student.id, name: student.name },
    related_lessons: linksOf(school, scan).map(({ lesson, signed, reason }) => ({
      lesson: {
        id: lesson.id,
        start_time: lesson.start_time,
        end_time: lesson.end_time,
        class: { name: lesson.class.name },
      },
      sign_success: signed,
      sign_fail_reason: signed ? '' : reason,
    })),
    arrival_record: scan.status === 'leave_school' ? paired : {},
    leave_record: scan.status === 'arrival' ? paired : {},
  };
}

const UNCLEAR = '照片偏暗，未能确认是本人';

/** What parents are told of their child. */
export const NEWS: Partial<Record<FaceScan['status'], string>> = {
  arrival: '已到校',
  leave_school: '已离校',
  scan_success: '已刷脸进门',
  invalid: '的刷脸记录已作废',
};

/** A device sees a student. What it can't make out, staff have to settle. */
export function scanFace(
  school: School,
  org_id: number,
  student: StudentRecord,
  { time = now(), isClear = true }: { time?: number; isClear?: boolean } = {},
) {
  const config = configOf(school, org_id);
  const mode: FaceMode = config?.face_mode ?? '';
  const isLeaving = turnsOf(school, { student, org_id, time }).at(-1)?.status === 'arrival';
  const passes = mode !== 'study_care' ? 'scan_success' : isLeaving ? 'leave_school' : 'arrival';
  const scan: FaceScan = {
    id: nextId(school, 'faceScans'),
    org_id,
    student,
    mode,
    time,
    status: isClear ? passes : 'error',
    photo: student.face_photo ?? student.avatar_uri ?? '',
    error_msg: isClear ? undefined : UNCLEAR,
    links: [],
    logs: [],
  };
  const [device] = devicesOf(school, org_id);
  note(scan, `在${device?.name || '校门口'}刷脸`, time);
  school.faceScans.push(scan);
  return scan;
}

/** Whether it is known who came, from the device or from staff. */
export const isKnown = ({ status }: FaceScan) => status !== 'error' && status !== 'invalid';

/** Links a scan to the lessons that it signs in. */
export function linkLessons(school: School, scan: FaceScan) {
  const { org_id, time, mode } = scan;
  if (!isKnown(scan)) return;
  const came = scan.status === 'leave_school' ? pairOf(school, scan)?.time : undefined;
  const lessons =
    mode === 'training'
      ? lessonsAround(school, org_id, time)
      : configOf(school, org_id)?.auto_lesson_sign && came !== undefined
        ? school.lessons.filter(
            (one) =>
              one.org_id === org_id &&
              one.end_time > came &&
              one.start_time < time &&
              takesPlace(school, one),
          )
        : [];
  for (const lesson of lessons) linkTo(school, scan, lesson);
}

/** What follows from a scan: lessons that it signs in, and news for the parents. */
export function settleScan(school: School, scan: FaceScan) {
  const { org_id, student, status, mode } = scan;
  const config = configOf(school, org_id);
  if (!config) return;
  linkLessons(school, scan);
  const tells = mode === 'study_care' ? config.arrival_leave_notify : config.face_scan_notify;
  const news = NEWS[status];
  if (tells && news && mode !== 'training')
    tellParents(school, student, `${student.name}${news}。`);
}

/** Those that have read their code. */
export const devicesOf = ({ faceDevices }: School, org_id: number) =>
  faceDevices.filter((one) => one.org_id === org_id && one.bind_time <= now());

/** When somebody last looked out for new scans. */
const watched = new WeakMap<Org, number>();
export const watch = ({ orgs }: School, org_id: number) =>
  void watched.set(orgs.find(({ id }) => id === org_id)!, now());

/** Seconds between two students, and for how long somebody is still looking. */
const PAUSE = 8;
const ATTENTION = 5;

/** While somebody watches, students come past the devices: each once a day, and home from study care. */
export function comePast(school: School) {
  for (const org of school.orgs) {
    if (now() - (watched.get(org) ?? 0) > ATTENTION || !devicesOf(school, org.id).length) continue;
    const today = school.faceScans.filter(
      ({ org_id, time }) => org_id === org.id && dayAt(time) === dayAt(now()),
    );
    if (now() - (today.at(-1)?.time ?? 0) < PAUSE) continue;
    const seen = new Set(today.map(({ student }) => student));
    const coming = school.students
      .filter(heldBy(school, org))
      .filter((one) => one.face_photo && !seen.has(one));
    const due = lessonsAround(school, org.id, now());
    const [next = today.find((one) => isAtSchool(school, one))?.student] = sortBy(coming, [
      (student) => (due.some((lesson) => placeOf(lesson, student)) ? 0 : 1),
    ]);
    if (next) settleScan(school, scanFace(school, org.id, next, { isClear: today.length % 5 < 4 }));
  }
}
