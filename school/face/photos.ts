/*
 * Keeps the faces by which devices know students. The state is face_photo and face_time on the
 * student record: whether face_photo is filled decides between the registered and the unregistered
 * list. A face comes from the avatar, an uploaded file or a parent's answer, and each of these
 * ways ends in register. Asking for the QR code creates an invitation, photographers turns it into
 * a message to the parents, and registering a face by whichever way ends it.
 */
import { remove, sortBy } from 'es-toolkit';
import type * as Api from '../../src/face/FaceRecognitionApi/faces';
import { settings } from '../../src/settings';
import { now } from '../common/clock';
import { arranges, readByTeachers } from '../common/family';
import { find, heldBy } from '../common/find';
import { page } from '../common/lists';
import { qrPicture } from '../common/qrPicture';
import { answer, Refusal, type Routes } from '../common/routes';
import { studentRow } from '../common/studentRow';
import type { Others } from '../others';
import type { School, StudentRecord } from '../School';
import { faceOf as drawnFace } from '../sample/faces';
import { sexOf } from '../sample/names';
import { inProgress } from '../students/students';
import { addressOf } from '../web/webPages';

/**
 * An empty photo counts as none, so the answer is undefined and not an object with an empty
 * address.
 */
const faceOf = ({ face_photo: face_uri, face_time: update_time }: StudentRecord) =>
  face_uri ? { face_uri, update_time } : undefined;

/** A letter in place of a face is none. */
const hasAvatar = ({ avatar_uri }: StudentRecord) =>
  !!avatar_uri && !avatar_uri.startsWith('mlocal_image=');

/**
 * Without a photo an empty string is stored, which faceOf takes for no face; the answer is then an
 * empty object.
 */
function register({ faceInvitations }: School, student: StudentRecord, photo = '') {
  Object.assign(student, { face_photo: photo, face_time: now() });
  // Changes the list in place and compares records, not ids. Once the entry is gone, photographers
  // no longer offers the message, even if staff registered the face.
  remove(faceInvitations, (one) => one.student === student);
  return faceOf(student) ?? {};
}

/** Parents who were sent the code. */
export const photographers: Others = (school, org_id) =>
  school.faceInvitations
    .filter(({ student }) => student.org_id === org_id)
    .map(({ student }) => ({
      to: `${student.name}的家长`,
      text: '收到了上传人脸照片的邀请',
      about: { student_id: student.id },
      answers: {
        // Answering also takes back the invitation, through register. The id goes into the drawing
        // along with the sex.
        上传照片: () => void register(school, student, drawnFace(sexOf(student.name), student.id)),
      },
    }));

const groupPhoto = {
  title: '集体拍照',
  lines: [
    '打开课节，点「批量签到」，再点「拍照签到」：拍一张全班合影，照片里认出的学员会自动选中。',
    '合影时请让每位学员面向镜头，脸部不要被遮挡。',
  ],
};

export const photoRoutes: Routes = readByTeachers({
  'GET /face_recognition/face/main_page': answer<typeof Api.getFaceRecognitionMainPage>(
    (school, _, { org }) => ({
      registered_count: school.students.filter(heldBy(school, org)).filter((one) => one.face_photo)
        .length,
      not_registered_count: inProgress(school, org).filter((one) => !one.face_photo).length,
      link_url: addressOf(school, 'group photo', () => groupPhoto),
    }),
  ),
  'GET /face_recognition/face/registered_list/v2': answer<typeof Api.getFaceRegisteredList>(
    (school, paging, { org }) => {
      // Takes all students that the org holds, while the unregistered list starts from inProgress,
      // so the two lists need not add up to the same group.
      const known = school.students.filter(heldBy(school, org)).filter((one) => one.face_photo);
      // Newest faces first, by the negated time; equal times fall back to the id, which keeps
      // pages steady. A missing time counts as 0 and comes last.
      return {
        list: page(sortBy(known, [({ face_time = 0 }) => -face_time, 'id']), paging).map(
          (student) => ({
            relationships: {
              student: { id: student.id, name: student.name, new_status: student.new_status },
            },
            face_info: faceOf(student),
          }),
        ),
      };
    },
  ),
  'GET /face_recognition/face/unregistered_list': answer<typeof Api.getFaceUnregisteredList>(
    (school, { have_avatar_no_face, ...paging }, { org }) => {
      const unknown = inProgress(school, org).filter((one) => !one.face_photo);
      // Counted before paging and whether or not the filter is on, so the number stays the same
      // from page to page.
      const ready = unknown.filter(hasAvatar);
      return {
        list: page(have_avatar_no_face ? ready : unknown, paging).map((one) =>
          studentRow(school, org, one),
        ),
        have_avatar_no_face_student_count: ready.length,
      };
    },
  ),
  'GET /face_recognition/face/info': answer<typeof Api.getFaceRecognitionFaceInfo>(
    (school, { student_id }, caller) => ({
      face_info: faceOf(find(school, caller, 'students', student_id)),
      view_config: { can_edit_face: arranges(caller.staff) },
    }),
  ),
  'POST /face_recognition/face/register.json': answer<typeof Api.faceRecognitionFaceRegister>(
    (school, { student_id, face_key }, caller) => {
      const student = find(school, caller, 'students', student_id);
      // The word avatar is a reserved key; whatever else is sent has to be the key of an uploaded
      // file.
      if (face_key === 'avatar') {
        if (!hasAvatar(student)) throw new Refusal('头像中没有人脸');
        return register(school, student, student.avatar_uri);
      }
      // The address below is merely joined together, so a key without a file would be stored as a
      // dead link.
      if (!school.files.has(face_key)) throw new Refusal('照片不存在，请重新上传');
      // The student keeps an address and not the picture, so the file has to stay in school.files.
      return register(school, student, settings.fileHost + face_key);
    },
  ),
  'POST /face_recognition/face/delete.json': answer<typeof Api.deleteStudentDatabase>(
    (school, { student_id }, caller) => {
      const student = find(school, caller, 'students', student_id);
      // Both fields go together, as the time belongs to the photo. Scans made earlier keep the
      // photo address that they copied.
      Object.assign(student, { face_photo: undefined, face_time: undefined });
    },
  ),
  'GET /face_recognition/face/qr_code': answer<typeof Api.getFaceRecognitionFaceQrCode>(
    (school, { student_id }, caller) => {
      const student = find(school, caller, 'students', student_id);
      // One invitation per student: asking for the code twice must not send the parents two
      // messages.
      if (!school.faceInvitations.some((one) => one.student === student)) {
        school.faceInvitations.push({ student });
      }
      return qrPicture(`https://wechat.example/face/${student.id}`);
    },
  ),
});
