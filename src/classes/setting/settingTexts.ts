/*
 * Turns the settings of a class into short texts for its teachers, rooms and deduction, with
 * missing lists and objects taken as empty ones so that the result is still a string.
 */
import type { Classroom } from '../../resources/Classroom';
import type { ClassSetting } from '../ClassSettingApi';

const UNSET = '未设置';

export const teachersText = ({ teachers = [] }: ClassSetting) =>
  teachers.map(({ name }) => name).join('、') || UNSET;

const roomText = ({ name, deleted }: Classroom) => name + (deleted ? '（已删除）' : '');

/** The default room, or those that bookings may use. */
export function roomsText({ classroom, distributable_courts = [] }: ClassSetting, several = false) {
  if (several) return distributable_courts.map(roomText).join('、') || UNSET;
  return classroom?.name ? roomText(classroom) : UNSET;
}

/** "1.5课时/50.00元储值" */
export function deductionText({ support_card_categories = {} }: ClassSetting) {
  const { class_hour, fee, duration } = support_card_categories;
  // The counts are compared with undefined, so a count of 0 still gives "0课时"; an absent one
  // leaves false, which the filter drops.
  const parts = [
    class_hour?.count !== undefined && `${class_hour.count}课时`,
    fee?.count !== undefined && `${fee.count.toFixed(2)}元储值`,
  ].filter(Boolean);
  return parts.join('/') || (duration ? '仅支持使用时段卡' : '');
}
