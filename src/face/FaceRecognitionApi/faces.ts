import {
  get,
  getImageFile,
  LOADING,
  type Loading,
  type Paging,
  post,
  type ReadOnly,
} from '../../app/api';
import type { Student } from '../../students/Student';

declare module '../../app/events' {
  interface AppEvents {
    /** A face has been registered or deleted. */
    refresh_face_registered_list: undefined;
  }
}

/** The photo that devices know a student by. */
interface FaceInfo {
  face_uri?: string;
  /** Unix seconds. */
  update_time?: number;
}

export const getFaceRecognitionMainPage = (loading?: Loading) =>
  get<{ registered_count?: number; not_registered_count?: number; link_url?: string }>(
    '/face_recognition/face/main_page',
    {},
    loading,
  );

export interface RegisteredFace {
  relationships: { student: Pick<Student, 'id' | 'name' | 'new_status'> };
  face_info?: FaceInfo;
}
export const getFaceRegisteredList = (params: Paging, loading?: Loading) =>
  get<{ list?: RegisteredFace[] }>('/face_recognition/face/registered_list/v2', params, loading);
export const getFaceUnregisteredList = (
  params: Paging & {
    /** Only those with an avatar that could do. */
    have_avatar_no_face?: '1';
  },
  loading?: Loading,
) =>
  get<{ list?: Student[]; have_avatar_no_face_student_count?: number } & ReadOnly>(
    '/face_recognition/face/unregistered_list',
    params,
    loading,
  );

export const getFaceRecognitionFaceInfo = (params: { student_id: number }, loading?: Loading) =>
  get<{ face_info?: FaceInfo; view_config?: { can_edit_face?: boolean } } & ReadOnly>(
    '/face_recognition/face/info',
    params,
    loading,
  );
export const faceRecognitionFaceRegister = (
  params: {
    student_id: number;
    /** Of the uploaded photo, or "avatar" for the one that the student has. */
    face_key: string;
    /** False replaces a face. */
    register: boolean;
  },
  loading?: Loading,
) => post<FaceInfo>('/face_recognition/face/register.json', params, loading && '人脸注册中');
export const deleteStudentDatabase = (params: { student_id: number }) =>
  post('/face_recognition/face/delete.json', params, LOADING);
/** Leads parents to a page where they send a photo. */
export const getFaceRecognitionFaceQrCode = (params: { student_id: number }) =>
  getImageFile('/face_recognition/face/qr_code', params, LOADING);
