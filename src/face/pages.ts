import { page, unbuilt } from '../app/page';

export const facePages = {
  upload_face_photo: page('人脸库', () => import('./photos/UploadFacePhoto'), 'student_id'),
  face_recognition: page('刷脸考勤', () => import('./home/FaceRegistered')),
  face_recognition_list: page('人脸识别', () => import('./photos/FaceRegisteredList')),
  face_unregistered_list: page('未采集人脸的学员', () => import('./photos/FaceUnregisteredList')),
  have_avatar_face_unregistered_list: page(
    '将头像注册为人脸',
    () => import('./photos/HaveAvatarFaceUnregisteredList'),
  ),
  face_scan_record_list: unbuilt('刷脸记录'),
  face_scan_record_detail: unbuilt('考勤详情'),
  face_scan_record_bind_temp_lesson: unbuilt('选择临时要上课的课节'),
  face_scan_record_bind_temp_shift_lesson: unbuilt('选择临时要上课的课节'),
  bind_face_recognition_device: unbuilt('绑定设备'),
  face_scan_setting: unbuilt('刷脸设置'),
  face_leave_time_list: unbuilt('离校时间'),
  face_device_list: unbuilt('离校时间'),
  wifi_list: unbuilt('无线网列表'),
  face_device_activation: unbuilt('绑定设备'),
  update_face_device_name: unbuilt('绑定设备'),
};
