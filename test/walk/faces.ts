/*
 * Makes request bodies for face scans, drawing on scans the school already holds or, for binding,
 * on a new one.
 */
import { scanFace } from '../../school/face/scanning';
import type { Actions, Walk } from './walk';

/** Devices see students, and staff see to what comes of it. */
export const actions = ({ school, chance, pick, place }: Walk): Actions => ({
  '/face_recognition/face_scan_record/bind_lesson.json': () => {
    const { lesson_id, student_id } = place();
    const student = pick(school.students.filter(({ id }) => id === student_id)); // some have left since
    // The scan is made before the request is sent, because the body needs its id. About one in
    // five is not clear.
    const { id: face_scan_record_id } = scanFace(school, 3, student, { isClear: chance(0.8) });
    return { face_scan_record_id, lesson_id };
  },
  '/face_recognition/face_scan_record/cancel_bind.json': () => {
    // Only scans with a link are drawn, so `links[0]` exists.
    const { student, links } = pick(school.faceScans.filter((one) => one.links.length));
    return { lesson_id: links[0].lesson.id, student_id: student.id };
  },
  '/face_recognition/face_scan_record/change_status.json': () => ({
    face_scan_record_id: pick(school.faceScans).id,
    status: pick(['arrival', 'leave_school', 'invalid']),
    note: '问过家长',
    send_notify: chance(0.5),
  }),
});
