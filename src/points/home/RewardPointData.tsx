/*
 * Shows the org's point records for a chosen period and kind, with the period's totals above them.
 * `usePagedList` holds the query, and the time picker and the chips both change it through
 * `list.reload`, each passing on the part it doesn't touch. Every reply is split into totals and
 * rows; the totals on show are those in `first`. If `first` says that points aren't available, the
 * whole tab gives way to `PointsOff`.
 */
import { StyleSheet, View } from 'react-native';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { getDateMmethodTs } from '../../common/CommonUtils/dateRanges';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Card } from '../../common/controls/Card';
import { FilterChip } from '../../common/controls/FilterChip';
import { SideBySide } from '../../common/controls/SideBySide';
import { FormNote } from '../../common/form/FormNote';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { SelectTimeSlotView } from '../../common/time/SelectTimeSlotView';
import type { TimeSlot } from '../../common/time/TimeSlot';
import { PointRow } from '../PointRow';
import {
  getRewardPointDataList,
  type PointFilter,
  type RewardPointData as Reply,
  type RewardPointDataRecord,
} from '../RewardPointApi';
import { PointsOff } from './PointsOff';

/**
 * The empty id is the filter the page starts with and asks for records of all kinds. The ids go to
 * the server as `filter_type`.
 */
const FILTERS: { id: PointFilter; name: string }[] = [
  { id: '', name: '全部' },
  { id: 'offer', name: '按发放' },
  { id: 'deductions', name: '按扣减' },
  { id: 'wiped', name: '按核销' },
];

/**
 * Both parts travel together: a reload replaces the query as a whole, so whoever changes one must
 * spread the other in.
 */
interface Query {
  slot: TimeSlot;
  filter: PointFilter;
}

/** What the org's students got, lost and spent in a period. */
export function RewardPointData({ toTop }: { toTop: number }) {
  const { first, query, ...list } = usePagedList({
    query: { slot: getDateMmethodTs('today'), filter: '' } as Query,
    // Runs for each page. The slot's two ends are passed on as they are, and a reply without a
    // list counts as an empty page.
    load: async (paging, loading, { slot, filter }) => {
      const { point_data_list = [], ...totals } = await getRewardPointDataList(
        {
          ...paging,
          filter_type: filter,
          start_date: slot.start_time,
          end_date: slot.end_time,
        },
        loading,
      );
      // Records have no ids, and several may fall on one second.
      const rows = point_data_list.map((row, place) => ({ ...row, id: `${paging.pn}#${place}` }));
      // With the place in its page, the third record of page 2 gets the id `2#2`. Such ids are
      // distinct within one loading of the list, but don't follow a record that moves to another
      // place.
      return { ...totals, rows };
    },
    rows: ({ rows }) => rows,
    id: ({ id }) => id,
    size: 15,
  });
  // Stands after the hook, which has to run on every render. Until `first` is there nothing is
  // known, so the list is drawn and not the notice.
  if (first && !first.reward_point_available) return <PointsOff />;

  // Pressing the chip that is already on does nothing; another one reloads with the same period.
  // The chips are pinned once `first` has come.
  const chips = (
    <View style={styles.ground}>
      <View style={[layout.column, styles.chips]}>
        {FILTERS.map(({ id, name }) => (
          <FilterChip
            key={id}
            name={name}
            on={id === query.filter}
            onPress={() => id !== query.filter && list.reload({ ...query, filter: id })}
          />
        ))}
      </View>
    </View>
  );
  return (
    <PagedList
      {...list}
      first={first}
      query={query}
      toTop={toTop}
      row={Entry}
      pinned={first && chips}
      top={
        <View style={layout.column}>
          <FormNote>更多数据请登陆电脑端查看</FormNote>
          <SelectTimeSlotView
            timeSlot={query.slot}
            dateChange={(slot) => list.reload({ ...query, slot })}
          />
          {first && (
            <>
              <Totals {...first} />
              <FormNote heavy>积分记录</FormNote>
            </>
          )}
        </View>
      }
      empty="暂无数据"
    />
  );
}

/**
 * Sums the server left out are shown as 0.
 */
const Totals = ({ offer_points = 0, deductions_points = 0, wiped_points = 0 }: Reply) => (
  <Card>
    <SideBySide>
      <Total caption="积分发放数" points={offer_points} />
      <Total caption="积分扣减数" points={deductions_points} />
      <Total caption="积分核销数" points={wiped_points} />
    </SideBySide>
  </Card>
);

/**
 * The number and its unit share one outer text, so that a long number shrinks to fit on the line
 * together with the unit.
 */
const Total = ({ caption, points }: { caption: string; points: number }) => (
  <View style={styles.total}>
    <Text style={text.small}>{caption}</Text>
    <Text numberOfLines={1} adjustsFontSizeToFit>
      <Text style={text.lessonTime}>{points}</Text>
      <Text style={text.small}> 分</Text>
    </Text>
  </View>
);

/**
 * The sign comes from `negative`, since `point` has none: 5 with `negative` becomes -5, which
 * `PointRow` shows in red, and without it 5 is shown as +5. A missing operator or a zero date
 * yields a falsy note, which the row leaves out.
 */
function Entry({ item }: { item: RewardPointDataRecord }) {
  const { record_content, negative, point, op_user, record_date, student_name } = item;
  return (
    <PointRow
      title={record_content}
      notes={[
        `学员：${student_name}`,
        op_user && `操作人：${op_user.name}`,
        !!record_date && formatTime(record_date, 'YYYY-MM-DD HH:mm:ss'),
      ]}
      point={negative ? -point : point}
    />
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.bg },
  chips: {
    height: 54,
    paddingHorizontal: space.inside,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  total: { gap: 4 },
});
