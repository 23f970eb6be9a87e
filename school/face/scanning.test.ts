import { expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { sampleSchool } from '../sample/sampleSchool';
import { lessonOn, studentNamed } from '../sample/stories';
import { placeOf } from '../timetable/lessons';
import { scanFace, scanOf, scanRow, settleScan } from './scanning';

const MINUTE = 60;

test.each([
  { name: 'too early', at: -31, signs: false },
  { name: 'in time', at: -30, signs: true },
  { name: 'late', at: 15, signs: true },
  { name: 'too late', at: 16, signs: false },
])('a scan that comes $name: signs in $signs', ({ at, signs }) => {
  const school = sampleSchool();
  const lesson = lessonOn(school, 0, 'Scratch创意编程1班');
  const entry = lesson.students.find(({ signed, tag, card }) => !signed && !tag && card)!;
  const time = lesson.start_time + at * MINUTE;
  const scan = scanFace(school, 3, entry.student, { time });
  settleScan(school, scan);
  expect([!!entry.signed, scanOf(school, lesson, entry) === scan]).toEqual([signs, signs]);
});

test('arrivals and ways home take turns', () => {
  const school = sampleSchool();
  school.faceScans = [];
  const student = school.students.find(({ org_id }) => org_id === 4)!;
  const noon = new Date().setHours(12, 0, 0, 0) / 1000;
  const scans = [0, 156, 200].map((minutes) =>
    scanFace(school, 4, student, { time: noon + minutes * MINUTE }),
  );
  const [came, left, again] = scans.map((one) => scanRow(school, one));
  expect([came, left, again].map((row) => row.face_scan_record.status)).toEqual([
    'arrival',
    'leave_school',
    'arrival',
  ]);
  expect(left.arrival_record).toMatchObject({ id: scans[0].id, duration_desc: '2小时36分钟' });
  expect(came.leave_record).toMatchObject({ id: scans[1].id });
  expect(again.leave_record).toEqual({});
});

test('a scan that can sign nobody in says why, until somebody does', async () => {
  const { records: school, ...ask } = askSchool();
  ask.logIn(1, 3);
  const lesson = lessonOn(school, 0, '硬笔书法三年级班'); // suspended
  const { student } = lesson.students[0];
  const { id: face_scan_record_id } = scanFace(school, 3, student);
  const link = { face_scan_record_id, lesson_id: lesson.id };
  await ask.post('/face_recognition/face_scan_record/bind_lesson.json', link);
  const detail = () =>
    ask.get('/face_recognition/face_scan_record/detail', { face_scan_record_id });
  const [failed] = (await detail()).related_lessons;
  expect(failed).toMatchObject({ sign_success: false, sign_fail_reason: '课节已停课' });
  lesson.suspended = false;
  await ask.post('/sign/create', { ...link, student_id: student.id, confirm_sign: 1 });
  expect((await detail()).related_lessons[0].sign_success).toBe(true);
  expect(placeOf(lesson, student)?.signed).toBe(true);
});

test('teachers neither bind devices nor change faces, and no address tells the password', async () => {
  const { records: school, ...ask } = askSchool();
  const network = { ssid: 'Tovrel', wifi_password: 'geheim88' };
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
  const { qrcode_url } = await ask.get(path, { ...network, device_id });
  expect(qrcode_url).toMatch(/^\/api\/files\/[0-9a-f-]{36}$/);
});
