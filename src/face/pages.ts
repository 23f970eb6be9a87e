import { unbuilt } from '../app/page';

export const facePages = {
  upload_face_photo: unbuilt('人脸库'),
  face_recognition: unbuilt('刷脸考勤'),
  face_recognition_list: unbuilt(),
  face_unregistered_list: unbuilt(),
  have_avatar_face_unregistered_list: unbuilt(),
  face_scan_record_list: unbuilt(),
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
