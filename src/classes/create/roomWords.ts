import { LANGUAGE_IS_EN, LocalizedString } from '../../app/LocalizationUtils';
import { type AreaType, roomWord } from '../../resources/Classroom';

/** How a form asks for the room of a class, or for those that bookings may use. */
export function roomWords(area_type?: AreaType, several = false) {
  const room = roomWord(area_type);
  const label = LocalizedString(several ? '可分配' : '默认上课') + LocalizedString(room);
  if (LANGUAGE_IS_EN) {
    return { label, placeholder: several ? 'Select (multiple)' : 'Select (optional)' };
  }
  return { label, placeholder: `选择${room}(${several ? '可多选' : '选填'})` };
}
