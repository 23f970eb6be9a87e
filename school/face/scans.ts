/*
 * Answers the screens that show face scans: the list with its counts, the poll for new scans, one
 * scan in detail, and the changes that staff make to it. A scan that a route names is looked up
 * within the caller's org before it is read or changed. Its ties to lessons are made and undone by
 * the helpers from the scanning modules. The routes decide which lessons may be offered or tied,
 * and signByScan does the tying when a student has just been put into a lesson.
 */
import { sumBy, uniqBy } from 'es-toolkit';
import type * as Api from '../../src/face/FaceRecognitionApi/scans';
import type { ScanFilter } from '../../src/face/FaceRecognitionApi/scans';
import { SCAN_STATUS } from '../../src/face/FaceScan';
import { momentsOf } from '../books/periods';
import { dayAt, today } from '../common/clock';
import { administers, setsUp } from '../common/family';
import { find, heldBy, wholeOf } from '../common/find';
import { pageBelow } from '../common/lists';
import { answer, type Caller, offer, Refusal, type Routes } from '../common/routes';
import { closedTo } from '../crm/leads';
import { lessonRow } from '../lessons/lessonRows';
import { tellParents } from '../phone';
import type { LessonRecord, School } from '../School';
import { takesPlace } from '../timetable/figures';
import { sendBack } from '../timetable/guests';
import { lessonOf, placeOf } from '../timetable/lessons';
import { addressOf } from '../web/webPages';
import { type FaceScan, unlink } from './FaceScans';
import {
  configOf,
  devicesOf,
  isAtSchool,
  isKnown,
  linkLessons,
  linksOf,
  linkTo,
  NEWS,
  note,
  scanRow,
  watch,
} from './scanning';

/**
 * Takes the school as well, because some tests need the lessons linked to a scan and not just the
 * scan itself.
 */
type Filter = (school: School, scan: FaceScan) => boolean;

/**
 * Both the list and the counts above it use these tests, so a number and the rows behind it agree.
 * The empty filter is excluded from the keys because shownBy treats it as "show all". The type
 * demands an entry for each other filter.
 */
const FILTERS: Record<Exclude<ScanFilter, ''>, Filter> = {
  in_school: isAtSchool,
  error: (_, { status }) => status === 'error',
  invalid: (_, { status }) => status === 'invalid',
  // The cheap tests on the scan come first, so links are looked up only for a known scan in
  // training mode.
  no_lesson: (school, scan) =>
    scan.mode === 'training' && isKnown(scan) && !linksOf(school, scan).length,
  // One unsigned link is enough, even when the scan's other lessons are signed. A scan without
  // links doesn't match, since some() is false for an empty list.
  sign_fail: (school, scan) => linksOf(school, scan).some(({ signed }) => !signed),
};

/** Newest first. */
const shownBy = (school: School, scans: FaceScan[], filter: ScanFilter) =>
  scans.filter((one) => !filter || FILTERS[filter](school, one)).toReversed();

/** The lessons of a scan's day. */
const lessonsOn = (school: School, { org_id, time }: FaceScan) =>
  school.lessons.filter(
    (one) =>
      one.org_id === org_id && dayAt(one.start_time) === dayAt(time) && takesPlace(school, one),
  );

/**
 * Takes the whole caller but searches by their org alone, so an id by itself doesn't decide which
 * scan is opened.
 */
const scanOf = (school: School, { org }: Caller, id: number) => find(school, org, 'faceScans', id);

/** Those of the scan's day that the student isn't in. */
function lessonsToJoin(school: School, caller: Caller, id: number) {
  const scan = scanOf(school, caller, id);
  // This is the counterpart of can_bind_lessons, which offers the lessons that the student is
  // already in. Both temp routes below get the same list.
  const others = lessonsOn(school, scan).filter((one) => !placeOf(one, scan.student));
  return { list: others.map((one) => lessonRow(school, one)) };
}

const introduction = {
  title: '刷脸考勤',
  lines: [
    '学员走到设备前看一眼，就完成了签到和课消，家长同时收到通知。',
    '设备连上学校的无线网即可使用，不用布线，也不用保存指纹或卡片。',
  ],
};

/** Whoever has joined a lesson because of a scan is signed in by it. */
export function signByScan(
  school: School,
  { org }: Caller,
  lesson: LessonRecord,
  face_scan_record_id?: number,
) {
  // The id is optional. Without one, or with the id of a scan that this org doesn't hold, no scan
  // is found and the lesson stays as it was.
  const isHeld = heldBy(school, org);
  const scan = school.faceScans.find((one) => one.id === face_scan_record_id && isHeld(one));
  // The student must already have a place in the lesson when this runs. Called before the student
  // is added, it would do nothing.
  const entry = scan && placeOf(lesson, scan.student);
  if (!entry) return;
  // The mark outlives this call: cancel_bind reads it to tell a student who came in through a scan
  // from one who was there anyway.
  entry.by_scan = true;
  linkTo(school, scan, lesson);
}

export const scanRoutes: Routes = {
  'GET /face_recognition/face_scan_record/list': answer<typeof Api.getFaceScanRecordList>(
    (school, { start_ts, end_ts, filter_status, ...cursor }, caller) => {
      const { org } = caller;
      // The number of devices decides both who may act (read_only) and which of the two replies is
      // sent.
      const device_count = devicesOf(school, org.id).length;
      const common = {
        device_count,
        face_mode: configOf(school, org.id)?.face_mode ?? '',
        kf_url: 'https://www.example.com/service',
        // What is offered is the way to the settings or, without a device, to the first one.
        read_only: !(device_count ? administers : setsUp)(school, caller),
      };
      // Without a device the reply ends here, with a link to the introduction and no list or
      // counts.
      if (!device_count) {
        return { ...common, link_url: addressOf(school, 'face devices', () => introduction) };
      }
      // Both timestamps are reduced to their days first, so the hour sent with them has no effect.
      // The range is half open: a scan exactly at "to" is left out.
      const [from, to] = momentsOf(dayAt(start_ts), dayAt(end_ts));
      const scans = school.faceScans
        .filter(heldBy(school, org))
        .filter(({ time }) => time >= from && time < to);
      // Counts all scans of the period, not just those that pass filter_status, so choosing a
      // filter changes the list but not the numbers. Statuses arrival, arrival and error give an
      // arrival_count of 2 and an error_count of 1.
      const count = (filter: Filter) => sumBy(scans, (one) => Number(filter(school, one)));
      // Filtering and reversing come before paging, so that the cursor runs through the rows as
      // they are shown.
      const { shown, next_cursor } = pageBelow(shownBy(school, scans, filter_status), cursor);
      return {
        ...common,
        list: shown.map((one) => scanRow(school, one)),
        next_cursor,
        total_face_scan_count: scans.length,
        total_student_count: uniqBy(scans, ({ student }) => student).length,
        arrival_count: count((_, { status }) => status === 'arrival'),
        leave_count: count((_, { status }) => status === 'leave_school'),
        in_school_count: count(FILTERS.in_school),
        error_count: count(FILTERS.error),
        invalid_count: count(FILTERS.invalid),
        no_lesson_count: count(FILTERS.no_lesson),
        sign_fail_count: count(FILTERS.sign_fail),
      };
    },
  ),
  'GET /face_recognition/face_scan_record/get_new': answer<typeof Api.getFaceScanRecordGetNew>(
    (school, { filter_status, face_scan_record_id = 0 }, { org }) => {
      watch(school, org.id);
      // Without an id the default 0 lets each of today's scans with a positive id count. If the
      // newest known id is 7, a scan 8 of today counts, but one dated yesterday doesn't, whatever
      // its id.
      const later = school.faceScans
        .filter(heldBy(school, org))
        .filter(({ id, time }) => id > face_scan_record_id && dayAt(time) === today());
      // The filter applies here too: a new scan that the chosen list wouldn't show isn't
      // announced.
      return { have_new_record: shownBy(school, later, filter_status).length > 0 };
    },
  ),
  'GET /face_recognition/face_scan_record/detail': answer<typeof Api.getFaceScanRecordDetail>(
    (school, { face_scan_record_id }, caller) => {
      const scan = scanOf(school, caller, face_scan_record_id);
      const row = scanRow(school, scan);
      // The details from closedTo are spread last, so they win over the same fields of the row's
      // student. The setting is read from the scan's own org, not from the caller's.
      return {
        ...row,
        student: { ...row.student, ...closedTo(school, caller)(scan.student) },
        auto_lesson_sign: !!configOf(school, scan.org_id)?.auto_lesson_sign,
        logs: scan.logs,
      };
    },
  ),
  'POST /face_recognition/face_scan_record/change_status.json': answer<
    typeof Api.requestFaceScanRecordChangeStatus
  >((school, { face_scan_record_id, status, note: reason, send_notify }, caller) => {
    const scan = scanOf(school, caller, face_scan_record_id);
    // Staff may set these three and no other, so "error" is refused. The check also narrows the
    // type for the lookups in SCAN_STATUS and NEWS below.
    if (status !== 'arrival' && status !== 'leave_school' && status !== 'invalid') {
      throw new Refusal('不能改为此状态');
    }
    // Both refusals come before the first change, so a refused request leaves the scan untouched.
    if (!reason) throw new Refusal('请填写备注');
    Object.assign(scan, { status, note: reason });
    const { name } = SCAN_STATUS[status];
    // The reason was renamed when the body was unpacked, because "note" is the function that
    // writes the log here.
    note(scan, `${caller.staff.name}将状态改为「${name}」，备注：${reason}`);
    // Runs after the new status is set, so the linking works with that one and not with the
    // former.
    linkLessons(school, scan);
    if (send_notify) tellParents(school, scan.student, `${scan.student.name}${NEWS[status]}。`);
  }),

  'GET /face_recognition/can_bind_lessons': offer<typeof Api.getFaceRecordCanBindLessons>(
    (school, { face_scan_record_id }, caller) => {
      // Offers lessons of the scan's day that the student is in, minus those already linked to
      // this scan. Links are compared by the lesson object itself, not by id.
      const scan = scanOf(school, caller, face_scan_record_id);
      const own = lessonsOn(school, scan).filter(
        (one) => placeOf(one, scan.student) && !scan.links.some(({ lesson }) => lesson === one),
      );
      return { list: own.map((one) => lessonRow(school, one)) };
    },
  ),
  'POST /face_recognition/face_scan_record/bind_lesson.json': answer<
    typeof Api.getFaceRecordBindLesson
  >((school, { face_scan_record_id, lesson_id }, caller) => {
    const scan = scanOf(school, caller, face_scan_record_id);
    const lesson = lessonOf(school, wholeOf(caller.org), lesson_id);
    // A scan can be tied only to a lesson where its student has a place. Whoever isn't in it has
    // to join first, which is when signByScan applies.
    if (!placeOf(lesson, scan.student)) throw new Refusal('学员不在此课节中');
    linkTo(school, scan, lesson);
  }),
  'POST /face_recognition/face_scan_record/cancel_bind.json': answer<
    typeof Api.requestFaceRecordCancelBindLesson
  >((school, { lesson_id, student_id }, { org }) => {
    // The request names a lesson and a student, not a scan, so the link is found through these
    // two.
    const lesson = lessonOf(school, wholeOf(org), lesson_id);
    const student = find(school, org, 'students', student_id);
    unlink(school, lesson, student);
    const entry = placeOf(lesson, student);
    // Undoes the joining too, but only for a student who came in through a scan and isn't signed.
    // Someone who was in the lesson anyway, or is signed by now, keeps the place.
    if (entry?.by_scan && !entry.signed) sendBack(school, lesson, entry);
  }),
  'GET /face_recognition/temp/lessons/by_face_scan_record': answer<
    typeof Api.getFaceRecordCanBindTempLesson
  >((school, { face_scan_record_id }, caller) =>
    lessonsToJoin(school, caller, face_scan_record_id),
  ),
  'GET /face_recognition/temp_shift/lessons/by_face_scan_record': answer<
    typeof Api.getFaceRecordCanBindTempShiftLesson
  >((school, { face_scan_record_id }, caller) =>
    lessonsToJoin(school, caller, face_scan_record_id),
  ),
};
