import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { ListRow } from '../../common/controls/ListRow';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { askToDelete, DayTimeRanges, rangeText } from '../../scheduling/timetables/DayTimeRanges';
import {
  getFaceLeaveTimeRanges,
  requestDeleteFaceLeaveTimeRange,
} from '../FaceRecognitionApi/settings';

/** When students go home. */
export default function FaceLeaveTimeList() {
  const navigation = useNavigation();
  const [isEditing, setEditing] = useState(false);
  const loaded = useLoad(getFaceLeaveTimeRanges, { again: true });

  async function remove(leave_time_range_id: number) {
    if (!(await askToDelete())) return;
    await requestDeleteFaceLeaveTimeRange({ leave_time_range_id });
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
        {({ list }) => (
          <DayTimeRanges
            ranges={list}
            onAdd={() => jumpPage(navigation, 'add_timetable', { is_face_leave_time: true })}
            renderItem={(range) => (
              <ListRow
                left={isEditing && <RemoveButton label="删除" />}
                title={rangeText(range)}
                hideArrow
                onPress={isEditing ? () => remove(range.id) : undefined}
              />
            )}
          />
        )}
      </Loaded>
    </Page>
  );
}
