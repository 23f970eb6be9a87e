import { DAY } from '../../src/common/time/Day';
import type { FaceMode } from '../../src/face/FaceScan';
import { now } from '../common/clock';
import { nextId } from '../common/lists';
import type { LessonRecord, School, StudentRecord } from '../School';
import { timeOf } from '../sample/dates';
import { faceOf } from '../sample/faces';
import { sexOf } from '../sample/names';
import { randomFrom } from '../sample/random';
import { lessonOn } from '../sample/stories';
import { sampleStudents } from '../sample/students';
import { sampleDayTimes } from '../scheduling/dayTimes';
import { inProgress } from '../students/students';
import type { FaceScan } from './FaceScans';
import { linkTo, scanFace } from './scanning';

function photograph(student: StudentRecord, photo = student.avatar_uri) {
  Object.assign(student, { face_photo: photo, face_time: now() - 40 * DAY });
}

/** What an org uses its devices for; the last one has none yet. */
const MODES: [org_id: number, mode: FaceMode, ...devices: string[]][] = [
  [3, 'training', '三楼前台', '舞蹈教室门口'],
  [4, 'study_care', '一楼大厅'],
  [5, 'access_control', ''],
  [6, 'access_control'],
];

function setUp(school: School, org_id: number, face_mode: FaceMode, devices: string[]) {
  school.faceConfigs.push({
    org_id,
    face_mode,
    face_scan_notify: true,
    arrival_leave_notify: true,
    auto_lesson_sign: face_mode === 'study_care',
    lesson_begin_minute: 30,
    lesson_after_minute: 15,
  });
  for (const name of devices) {
    const id = nextId(school, 'faceDevices');
    const bind_time = timeOf(-60, '10:30');
    school.faceDevices.push({ id, org_id, name, sn: `TF${id}${org_id}`, bind_time });
  }
}

/** So many minutes ago, as long as that was today. */
const ago = (minutes: number) => Math.max(timeOf(0), now() - minutes * 60);

/** On their way into a lesson that they are signed in to; if it is still to come, a while ago. */
function comeTo(school: School, lesson: LessonRecord, minutes: number) {
  const known = lesson.students.filter(({ signed, student }) => signed && student.face_photo);
  for (const [place, { student }] of known.entries()) {
    const came = lesson.start_time - (known.length - place) * 70;
    const time = Math.min(came, ago(known.length - place + minutes));
    const scan = scanFace(school, lesson.org_id, student, { time });
    scan.links.push({ lesson });
    scan.logs.unshift({ log: `关联「${lesson.class.name}」，已签到`, create_time: time + 1 });
  }
}

/** What went otherwise today, one of each kind. */
function troubles(school: School, lesson: LessonRecord) {
  const others = lesson.students
    .map(({ student }) => student)
    .filter(({ face_photo }) => face_photo);
  const at = (minutes: number) => ({ time: ago(minutes) });
  const [, unclear, wrong, short, idle] = others; // one has too little on the card
  linkTo(school, scanFace(school, lesson.org_id, short, at(5)), lesson);
  scanFace(school, lesson.org_id, unclear, { ...at(4), isClear: false });
  const tried = scanFace(school, lesson.org_id, wrong, at(3));
  Object.assign(tried, { status: 'invalid', note: '替弟弟试刷了一次，稍后本人再刷' });
  scanFace(school, lesson.org_id, idle, at(2));
}

/** Study care: all came yesterday and went home; today some are still there. */
function stay(school: School, org_id: number, students: StudentRecord[]) {
  const come = (day: number, time: string, place: number, student: StudentRecord): FaceScan =>
    scanFace(school, org_id, student, { time: timeOf(day, time) + place * 95 });
  for (const [place, student] of students.entries()) come(-1, '15:30', place, student);
  for (const [place, student] of students.entries()) come(-1, '17:40', place, student);
  const today = students.slice(0, 6);
  for (const [place, student] of today.entries()) {
    scanFace(school, org_id, student, { time: ago(150 - place * 2) });
  }
  const [first] = today;
  scanFace(school, org_id, first, { time: ago(1) });
}

/** Access control: the first few have come in today, one of them unclearly. */
function comeIn(school: School, org_id: number, students: StudentRecord[]) {
  for (const [place, student] of students.slice(0, 6).entries()) {
    scanFace(school, org_id, student, { time: ago(90 - place * 11), isClear: place !== 3 });
  }
}

/** Devices, the students that they know, and whom they have seen since yesterday. */
export function sampleScans(school: School) {
  for (const [org_id, mode, ...devices] of MODES) setUp(school, org_id, mode, devices);

  const [art, python, speech] = ['创意美术启蒙A班', 'Python编程进阶2班', '少儿口才表达班'].map(
    (name) => lessonOn(school, 0, name),
  );
  for (const { students } of [art, python, speech]) {
    for (const [place, { student }] of students.entries()) {
      if (place % 4 !== 2) photograph(student);
    }
  }
  comeTo(school, art, 20);
  comeTo(school, python, 6);
  troubles(school, speech);

  const [jingan, qiantan] = [4, 5].map((id) => school.orgs.find((one) => one.id === id)!);
  sampleStudents(school, qiantan, 8, randomFrom(qiantan.id));
  const [cared, guarded] = [jingan, qiantan].map((org) => inProgress(school, org).slice(0, 12));
  for (const student of [...cared, ...guarded]) {
    photograph(student, faceOf(sexOf(student.name), student.id));
  }
  stay(school, jingan.id, cared);
  comeIn(school, qiantan.id, guarded);
  sampleDayTimes(school, jingan.id, ['leave']);
}
