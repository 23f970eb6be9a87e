import { get, LOADING, type Loading, lookUp, post } from '../../app/api';
import type { JoinedIds } from '../../common/JoinedIds';
import type { SignReply } from '../LessonStudent';

/** Signs a student in, or completes a make-up. */
export const requestSignCreate = (
  params: {
    lesson_id: number;
    student_id: number;
    confirm_sign?: 1;
  },
  loading?: Loading,
) => post<SignReply>('/sign/create', params, loading);

export const signBatchCreate = (params: {
  lesson_id: number;
  student_ids: JoinedIds;
  /** Whom the signs count for, where that can be chosen. */
  opsign_user_id?: number;
  /** The class photo's key in the object store. */
  photo_image?: string;
  confirm_sign?: 1;
}) =>
  post<{
    /** Whose cards are used up: nobody is signed in before `confirm_sign`. */
    need_more_info?: string[];
  }>('sign/batch_create', params, LOADING);

/** Finds the org's students on a photo in the object store. */
export const faceRecognitionFaceCheck = (params: { face_key: string }) =>
  lookUp<{ student_ids?: number[]; face_num?: number }>(
    '/face_recognition/face/check.json',
    params,
    '人脸识别中',
  );
export const getOrgFaceRecognitionSetting = (loading?: Loading) =>
  get<{
    have_face_recognition?: boolean;
    /** Signs count for a member of staff who is chosen. */
    sign_own_class_hour?: boolean;
  }>('/org/face_recognition_setting', {}, loading);
