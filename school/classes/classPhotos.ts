import type * as Api from '../../src/lessons/LessonApi/signing';
import { answer, Refusal, type Routes } from '../common/routes';
import type { LessonRecord, Person } from '../School';

/** Whose roll call somebody looked at last: their camera points there. */
const inView = new WeakMap<Person, LessonRecord>();
export const lookAt = (person: Person, lesson: LessonRecord) => void inView.set(person, lesson);

/** On every photo somebody looks away: one registered face is found but not recognised. */
export const classPhotoRoutes: Routes = {
  'GET /org/face_recognition_setting': answer<typeof Api.getOrgFaceRecognitionSetting>(() => ({
    have_face_recognition: true,
    sign_own_class_hour: true,
  })),
  'POST /face_recognition/face/check.json': answer<typeof Api.faceRecognitionFaceCheck>(
    ({ files }, { face_key }, { person }) => {
      if (!files.has(face_key)) throw new Refusal('照片不存在，请重新上传');
      const present = inView.get(person)?.students.filter(({ tag }) => !tag) ?? [];
      const known = present.filter(({ student }) => student.face_photo);
      return {
        student_ids: known.slice(1).map(({ student }) => student.id),
        face_num: known.length,
      };
    },
  ),
};
