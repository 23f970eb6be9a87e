import { useGoBack } from '../../app/navigation';
import {
  getLessonsCommonTimePeriod,
  requestDeleteLessonsCommonTimePeriod,
} from '../../lessons/LessonApi/commonTimes';
import { rangeText } from './DayTimeRanges';
import { EditedDayTimes } from './EditedDayTimes';

interface Props {
  /** Gets both as "HH:mm". */
  selectCommonTime?: (start_time: string, end_time: string) => void;
}

/** Picks when a lesson is to be from the times that the org has for all lessons. */
export default function SelectLessonCommonTime({ selectCommonTime }: Props) {
  const goBack = useGoBack();
  return (
    <EditedDayTimes
      load={getLessonsCommonTimePeriod}
      ranges={({ common_time_periods }) => common_time_periods}
      list={{ is_lessons_common_time_period: true }}
      remove={(common_time_period_id) =>
        requestDeleteLessonsCommonTimePeriod({ common_time_period_id })
      }
      titleOf={(range) => `${rangeText(range)}(${range.desc ?? ''})`}
      onPick={({ start_time, end_time }) => {
        selectCommonTime?.(start_time, end_time);
        goBack();
      }}
    />
  );
}
