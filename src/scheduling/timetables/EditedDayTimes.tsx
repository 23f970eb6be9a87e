/*
 * A page of times of day that serves different lists: the caller says how to load them, where the
 * ranges lie in the reply and how to remove one. A tap on a row has two meanings, kept apart by
 * the `isEditing` state: it hands the range to `onPick`, or while editing it asks and removes. The
 * page holds no copy of the list, so a removal shows through a reload.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import type { Loading, ReadOnly } from '../../app/api';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import type { PageParams } from '../../app/pageTable';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { ListRow } from '../../common/controls/ListRow';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import type { DayTimeRange } from './DayTimeRange';
import { askToDelete, DayTimeRanges, rangeText } from './DayTimeRanges';

interface Props<Reply> {
  load: (loading?: Loading) => Promise<Reply>;
  /**
   * Replies name their lists differently, so the caller picks the ranges out. Undefined is treated
   * as an empty list.
   */
  ranges: (reply: Reply) => DayTimeRange[] | undefined;
  /** To which list the page that adds one adds it. */
  list: PageParams<'add_timetable'>;
  remove: (id: number) => Promise<unknown>;
  titleOf?: (range: DayTimeRange) => string;
  onPick?: (range: DayTimeRange) => void;
}

/** A page of times of day, from which some are removed after "编辑". */
export function EditedDayTimes<Reply extends ReadOnly>({
  load,
  ranges,
  list,
  remove,
  titleOf = rangeText,
  onPick,
}: Props<Reply>) {
  const navigation = useNavigation();
  const [isEditing, setEditing] = useState(false);
  const loaded = useLoad(load);

  // The reload waits for the removal to resolve; started earlier, it could bring the removed range
  // back. If the user declines, nothing is sent and the page stays in editing.
  async function askAndRemove({ id }: DayTimeRange) {
    if (!(await askToDelete())) return;
    await remove(id);
    loaded.reload();
  }
  // False until the reply is there, so "编辑" does not appear before it is known whether the user
  // may change the list.
  const canChange = loaded.data && !loaded.data.read_only;
  // Undefined when not editing and no `onPick` was given. Rows then get no handler at all instead
  // of one that would fail on a tap.
  const press = isEditing ? askAndRemove : onPick;
  return (
    <Page
      right={
        canChange && (
          <HeaderButton
            plain
            title={isEditing ? '取消' : '编辑'}
            onPress={() => {
              // Entering and leaving the editing mode both load the list afresh, so the user
              // removes from, or picks from, a current one.
              setEditing(!isEditing);
              loaded.reload();
            }}
          />
        )
      }
    >
      <LoadedSettings {...loaded}>
        {(reply) => (
          <DayTimeRanges
            ranges={ranges(reply)}
            onAdd={() => jumpPage(navigation, 'add_timetable', list)}
            renderItem={(range) => (
              <ListRow
                left={isEditing && <RemoveButton label="删除" />}
                title={titleOf(range)}
                hideArrow
                onPress={press && (() => press(range))}
              />
            )}
          />
        )}
      </LoadedSettings>
    </Page>
  );
}
