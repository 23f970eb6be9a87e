/*
 * Asks which rooms are free at a wanted time and turns the reply into the title and rows that both
 * classroom pickers spread into their sheet.
 */
import { ApiError } from '../../app/api';
import { LocalizedString } from '../../app/LocalizationUtils';
import { toast } from '../../app/NativeUtils/feedback';
import { useModalData } from '../../common/sheet/useModalData';
import { roomWord } from '../../resources/Classroom';
import { requestClassroomsCheckConflict, type WantedTime } from '../LessonApi/scheduling';

/** The rooms of a picker with its title. Without any it stays closed. */
export const useFreeClassrooms = (query: WantedTime) =>
  useModalData(async () => {
    const { classrooms = [], view_config } = await requestClassroomsCheckConflict(query);
    if (!classrooms.length) {
      const msg = LocalizedString('您还没有设置');
      toast(msg);
      // Throwing keeps an empty list from opening as a sheet; the picker then closes with
      // undefined.
      throw new ApiError(0, msg);
    }
    return {
      title: `选择${roomWord(view_config?.area_type)}`,
      dataSource: classrooms,
    };
  });
