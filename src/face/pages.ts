/*
 * Route table of the face section, pairing each page name with a title, a lazily imported
 * component and, for some, the name of a parameter.
 */
import { page } from '../app/page';

/**
 * The keys are the names that jumpPage and openPage are called with, so renaming one means
 * changing its callers too. Titles don't identify a page: three entries share 绑定设备 and both
 * joining pages have the same one. Some pages also set their own heading, such as UploadFacePhoto
 * with the student's name. The imports sit inside functions, so a component's module is requested
 * only when its function is called.
 */
export const facePages = {
  upload_face_photo: page('人脸库', () => import('./photos/UploadFacePhoto'), 'student_id'),
  face_recognition: page('刷脸考勤', () => import('./home/FaceRegistered')),
  face_recognition_list: page('人脸识别', () => import('./photos/FaceRegisteredList')),
  face_unregistered_list: page('未采集人脸的学员', () => import('./photos/FaceUnregisteredList')),
  have_avatar_face_unregistered_list: page(
    '将头像注册为人脸',
    () => import('./photos/HaveAvatarFaceUnregisteredList'),
  ),
  face_scan_record_list: page('刷脸记录', () => import('./scans/FaceScanRecordList')),
  face_scan_record_detail: page(
    '考勤详情',
    () => import('./detail/FaceScanRecordDetail'),
    'face_scan_record_id',
  ),
  face_scan_record_bind_temp_lesson: page(
    '选择临时要上课的课节',
    () => import('./joining/FaceScanRecordBindTempLesson'),
    'face_scan_record_id',
  ),
  face_scan_record_bind_temp_shift_lesson: page(
    '选择临时要上课的课节',
    () => import('./joining/FaceScanRecordBindTempShiftLesson'),
    'face_scan_record_id',
  ),
  bind_face_recognition_device: page(
    '绑定设备',
    () => import('./devices/BindFaceRecognitionDevice'),
  ),
  face_scan_setting: page('刷脸设置', () => import('./settings/FaceScanConfig')),
  face_leave_time_list: page('离校时间', () => import('./settings/FaceLeaveTimeList')),
  face_device_list: page('绑定设备', () => import('./devices/FaceDeviceList')),
  wifi_list: page('无线网列表', () => import('./devices/WifiList')),
  face_device_activation: page('绑定设备', () => import('./devices/FaceDeviceActivation')),
  update_face_device_name: page(
    '修改名称',
    () => import('./devices/UpdateFaceDeviceName'),
    'device_id',
  ),
};
