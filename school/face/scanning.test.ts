/*
 * Checks how scans turn into signs, arrivals and ways home, and who may change devices and faces.
 * Some tests call the scanning functions directly, others log in and go through the routes. The
 * org decides the rules: org 3 is set up for training, where scans sign in to lessons, and org 4
 * for study care, where arrivals and ways home alternate. Recording a scan and settling it are
 * separate steps, so several tests do the first alone.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { sampleSchool } from '../sample/sampleSchool';
import { lessonOn, studentNamed } from '../sample/stories';
import { placeOf } from '../timetable/lessons';
import { clear } from '../timetable/signsBooks';
import { isAtSchool, scanFace, scanOf, scanRow, settleScan } from './scanning';

/**
 * School times are in seconds, while the tests count in minutes.
 */
const MINUTE = 60;

// The sample config allows 30 minutes before the start and 15 after it. Both ends are included, so
// -30 and 15 sign in, while -31 and 16 do not.
test.each([
  { name: 'too early', at: -31, signs: false },
  { name: 'in time', at: -30, signs: true },
  { name: 'late', at: 15, signs: true },
  { name: 'too late', at: 16, signs: false },
])('a scan that comes $name: signs in $signs', ({ at, signs }) => {
  const school = sampleSchool();
  const lesson = lessonOn(school, 0, 'Scratch创意编程1班');
  // Picks a student who is not signed yet, has no tag and has a card, so that the time of the scan
  // is left to decide.
  const entry = lesson.students.find(({ signed, tag, card }) => !signed && !tag && card)!;
  const time = lesson.start_time + at * MINUTE;
  const scan = scanFace(school, 3, entry.student, { time });
  // scanFace merely records the scan; the link to the lesson and the sign come from here.
  settleScan(school, scan);
  // scanOf answers undefined for an entry that isn't signed, so both values turn false together
  // outside the window.
  expect([!!entry.signed, scanOf(school, lesson, entry) === scan]).toEqual([signs, signs]);
});

test('arrivals and ways home take turns', () => {
  const school = sampleSchool();
  // The sample scans of org 4 include some from today, which would take part in the turns.
  school.faceScans = [];
  const student = school.students.find(({ org_id }) => org_id === 4)!;
  // Turns are counted within one day. From noon, even the scan 200 minutes later, at 15:20, falls
  // on the same date.
  const noon = new Date().setHours(12, 0, 0, 0) / 1000;
  const scans = [0, 156, 200].map((minutes) =>
    scanFace(school, 4, student, { time: noon + minutes * MINUTE }),
  );
  // Rows are built after the last scan, because pairs are worked out on reading: the first arrival
  // finds its way home just now.
  const [came, left, again] = scans.map((one) => scanRow(school, one));
  expect([came, left, again].map((row) => row.face_scan_record.status)).toEqual([
    'arrival',
    'leave_school',
    'arrival',
  ]);
  // 156 minutes are 2 hours and 36 minutes.
  expect(left.arrival_record).toMatchObject({ id: scans[0].id, duration_desc: '2小时36分钟' });
  expect(came.leave_record).toMatchObject({ id: scans[1].id });
  // The second arrival is the last turn of the day, so it has no partner yet.
  expect(again.leave_record).toEqual({});
});

test('an unclear scan on the way out keeps nobody at school, and all go home once', () => {
  const school = sampleSchool();
  school.faceScans = [];
  const student = school.students.find(({ org_id }) => org_id === 4)!;
  const noon = new Date().setHours(12, 0, 0, 0) / 1000;
  const come = (minutes: number, isClear = true) =>
    scanFace(school, 4, student, { time: noon + minutes * MINUTE, isClear });
  const came = come(0);
  // Its status is error, which turnsOf passes over, so the first arrival remains the latest turn.
  const unclear = come(100, false);
  expect(isAtSchool(school, came)).toBe(true);
  // Two arrivals now follow each other. turnsOf keeps the first of such a run, so the student
  // counts as present once, through the earlier scan.
  unclear.status = 'arrival'; // staff say so, though the student was there already
  expect([came, unclear].map((one) => isAtSchool(school, one))).toEqual([true, false]);
  // The latest turn is still an arrival, which makes this clear scan a way home.
  const left = come(101);
  expect(left.status).toBe('leave_school');
  // The pair skips the unclear scan and joins the first arrival with the way home.
  expect(scanRow(school, came).leave_record).toMatchObject({ id: left.id });
  expect(school.faceScans.some((one) => isAtSchool(school, one))).toBe(false);
});

test.each(['arrival', 'link'])('an unclear scan that staff settle (%s) signs in', async (way) => {
  const { records: school, ...ask } = askSchool();
  ask.logIn(1, 3);
  // The counts and the list below are then about this one scan.
  school.faceScans = [];
  const lesson = lessonOn(school, 0, 'Scratch创意编程1班');
  const entry = lesson.students.find(({ signed, tag, card }) => !signed && !tag && card)!;
  // A scan at the very start lies inside the window, so the lesson is among those that the time
  // allows.
  const { start_time: time } = lesson;
  const { id } = scanFace(school, 3, entry.student, { time, isClear: false });
  const path = '/face_recognition/face_scan_record';
  if (way === 'link') {
    await ask.post(`${path}/bind_lesson.json`, { face_scan_record_id: id, lesson_id: lesson.id });
  } else {
    const settled = { status: 'arrival', note: '是本人', send_notify: false };
    await ask.post(`${path}/change_status.json`, { face_scan_record_id: id, ...settled });
  }
  expect(entry.signed).toBe(true);
  const day = { start_ts: time, end_ts: time, filter_status: '', cpp: 20 };
  expect(await ask.get(`${path}/list`, day)).toMatchObject({
    error_count: 0,
    in_school_count: 0,
    no_lesson_count: 0,
    list: [{ related_lessons: [{ sign_success: true }] }],
  });
});

test('a scan that can sign nobody in says why, until somebody does', async () => {
  const { records: school, ...ask } = askSchool();
  ask.logIn(1, 3);
  const lesson = lessonOn(school, 0, '硬笔书法三年级班'); // suspended
  const { student } = lesson.students[0];
  // Recorded but not settled, so the link made below is the scan's first.
  const { id: face_scan_record_id } = scanFace(school, 3, student);
  const link = { face_scan_record_id, lesson_id: lesson.id };
  await ask.post('/face_recognition/face_scan_record/bind_lesson.json', link);
  const detail = () =>
    ask.get('/face_recognition/face_scan_record/detail', { face_scan_record_id });
  // A link is kept even when signing fails, together with the reason, so staff can see why.
  const [failed] = (await detail()).related_lessons;
  expect(failed).toMatchObject({ sign_success: false, sign_fail_reason: '课节已停课' });
  lesson.suspended = false;
  // The sign is made by hand, not by the scan. The old link turns successful all the same, as
  // linksOf reads the entry's present state and the reason is dropped once it is signed.
  await ask.post('/sign/create', { ...link, student_id: student.id, confirm_sign: 1 });
  expect((await detail()).related_lessons[0].sign_success).toBe(true);
  const place = placeOf(lesson, student)!;
  expect(place.signed).toBe(true);

  // Taking the sign back also removes the link. The log keeps three entries, newest first: this
  // one, the failed link and the scan itself.
  clear(school, lesson, place);
  expect(await detail()).toMatchObject({
    related_lessons: [],
    logs: [{ log: '取消关联「硬笔书法三年级班」' }, {}, {}],
  });
});

test.each(['老师', '教务'])(
  '%s with a part neither binds devices nor changes faces, and no address tells the password',
  async (role) => {
    const { records: school, ...ask } = askSchool();
    const staff = school.staff.find((one) => one.user_id === 2 && one.org_id === 3)!;
    staff.roles = [role];
    const none = { student_ids: [], course_ids: [], location_ids: [] };
    // The scope lists nobody and nothing, so the role alone must not be enough for the three
    // requests below.
    school.scopes.push({ staff, scope: 'subset_students', ...none });
    const network = { ssid: 'Tovrel', wifi_password: 'geheim88' };
    // The first sample device belongs to org 3, the org that both users log in to.
    const device_id = school.faceDevices[0].id;
    const path = '/face_recognition/face/device/set_network_qrcode';
    ask.logIn(2, 3);
    const student_id = studentNamed(school, '陈思远').id;
    const refused = await Promise.all([
      ask.get(path, { ...network, device_id }),
      ask.post('/face_recognition/face/device/activation.json', { ...network, name: '门口' }),
      ask.post('/face_recognition/face/delete.json', { student_id }),
    ]);
    expect(refused.map(({ status }) => status)).toEqual([403, 403, 403]);
    ask.logIn(1, 3);
    // The same request now succeeds. The address ends in a random key of 36 characters, with
    // neither the network name nor the password in it.
    const { qrcode_url } = await ask.get(path, { ...network, device_id });
    expect(qrcode_url).toMatch(/^\/api\/files\/[0-9a-f-]{36}$/);
  },
);

test('a device is added together with the code that it reads', async () => {
  const { records: school, ...ask } = askSchool();
  ask.logIn(1, 3);
  const count = school.faceDevices.length;
  const path = '/face_recognition/face/device/activation.json';
  // The name is empty and the password is left out. The refusal has to come before the device is
  // stored, or the count below would have grown.
  expect(await ask.post(path, { name: '前台', ssid: '' })).toMatchObject({ status: 422 });
  expect(school.faceDevices).toHaveLength(count);
});
