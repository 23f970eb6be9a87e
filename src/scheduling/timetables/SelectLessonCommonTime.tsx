import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { ListRow } from '../../common/controls/ListRow';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  getLessonsCommonTimePeriod,
  requestDeleteLessonsCommonTimePeriod,
} from '../../lessons/LessonApi/commonTimes';
import type { DayTimeRange } from './DayTimeRange';
import { askToDelete, DayTimeRanges, rangeText } from './DayTimeRanges';

interface Props {
  /** Gets both as "HH:mm". */
  selectCommonTime?: (start_time: string, end_time: string) => void;
}

/** Picks when a lesson is to be from the times that the org has for all lessons. */
export default function SelectLessonCommonTime({ selectCommonTime }: Props) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const [isEditing, setEditing] = useState(false);
  const loaded = useLoad(getLessonsCommonTimePeriod, { again: true });

  function pick({ start_time, end_time }: DayTimeRange) {
    selectCommonTime?.(start_time, end_time);
    goBack();
  }
  async function remove({ id }: DayTimeRange) {
    if (!(await askToDelete())) return;
    await requestDeleteLessonsCommonTimePeriod({ common_time_period_id: id });
    loaded.reload();
  }

  return (
    <Page
      right={
        <HeaderButton
          plain
          title={isEditing ? '取消' : '编辑'}
          onPress={() => {
            setEditing(!isEditing);
            loaded.reload();
          }}
        />
      }
    >
      <Loaded {...loaded}>
        {({ common_time_periods }) => (
          <DayTimeRanges
            ranges={common_time_periods}
            onAdd={() =>
              jumpPage(navigation, 'add_timetable', { is_lessons_common_time_period: true })
            }
            renderItem={(range) => (
              <ListRow
                left={isEditing && <RemoveButton label="删除" />}
                title={`${rangeText(range)}(${range.desc ?? ''})`}
                hideArrow
                onPress={() => (isEditing ? remove(range) : pick(range))}
              />
            )}
          />
        )}
      </Loaded>
    </Page>
  );
}
