/*
 * Lists students who may be leaving, either for want of planned lessons or for want of attendance,
 * within a range of time. Kind and range together form the list's query; tabs and pill both read
 * it and change it by reloading, and the page has no other state for them. The same filter is
 * built from it for the list and for the exported file, so the two agree.
 */
import { useNavigation } from '@react-navigation/native';
import FileDown from 'lucide-react-native/icons/file-down';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout } from '../../app/look';
import { shareExportFile } from '../../app/NativeUtils/files';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { choose } from '../../common/choose';
import { FloatingButton } from '../../common/controls/FloatingButton';
import { PickedPill } from '../../common/controls/PickedPill';
import { Tabs } from '../../common/controls/Tabs';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { DAY, type Day } from '../../common/time/Day';
import { useCalendarRange } from '../../common/time/useCalendar';
import {
  type LossFilter,
  type LossKind,
  type PendingLoss,
  requestPendingLossList,
  requestPendingLossListExport,
} from './PendingLossApi';
import { PendingLossRow } from './PendingLossRow';

/** Days before today, or after it, as the server takes them. */
const PRESETS = {
  '-61': '过去两个月',
  '-30': '过去一个月',
  '-14': '过去两周',
  '14': '未来两周',
};
type Preset = keyof typeof PRESETS;

/** What each kind begins with, and what else it offers. */
const KINDS: Record<LossKind, { name: string; first: Preset; offers: Preset[] }> = {
  no_lesson: { name: '长期未排课', first: '-61', offers: ['-61', '-30', '-14', '14'] },
  no_attendance: { name: '长期未出勤', first: '-14', offers: ['-30', '-14'] },
};
/**
 * The tabs stand in this order; the first is also the kind that the page opens with.
 */
const TABS = (['no_lesson', 'no_attendance'] as const).map((id) => ({ id, name: KINDS[id].name }));

interface Query {
  kind: LossKind;
  range: Preset | { start_date: Day; end_date: Day };
}

/**
 * A preset goes out as the server's own number of days, a chosen range as Unix seconds. One DAY is
 * added to the end, as the day picked last is meant to count in full: from the 1st to the 3rd ends
 * where the 4th begins.
 */
const filterOf = ({ kind: filter_type, range }: Query): LossFilter =>
  typeof range === 'string'
    ? { filter_type, filter_time: range }
    : {
        filter_type,
        start_date: dayjs(range.start_date).unix(),
        end_date: dayjs(range.end_date).unix() + DAY,
      };

const nameOf = ({ range }: Query) =>
  typeof range === 'string'
    ? LocalizedString(PRESETS[range])
    : `${range.start_date} ~ ${range.end_date}`;

/** Students who may be about to leave: nothing is planned for them, or they don't come. */
export default function PendingLossAnalysis() {
  const navigation = useNavigation();
  // The id of the student is the id of the row, and a tap opens that student.
  const list = usePagedList({
    query: { kind: 'no_lesson', range: KINDS.no_lesson.first } as Query,
    load: (paging, loading, query) =>
      requestPendingLossList({ ...paging, ...filterOf(query) }, loading),
    rows: ({ list = [] }) => list,
    id: ({ student }: PendingLoss) => student.id,
    open: ({ student }) => jumpPage(navigation, 'student_detail', { student_id: student.id }),
  });
  const { query, reload } = list;
  // Read from the list's query, so the tab follows what the list holds. Another tab starts with
  // the first range of its kind, since the present one may not be on offer there: "14" exists for
  // lessons alone.
  const { kind } = query;
  // Attendance can be looked up for past days only, whereas lessons may be missing in days to
  // come.
  const chooseDays = useCalendarRange({ past: kind === 'no_attendance' });

  async function chooseRange() {
    const { offers } = KINDS[kind];
    // Names follow the order of the offers, because the place picked is looked up there again.
    const names = [...offers.map((one) => PRESETS[one]), '自定义时间范围'];
    const place = await choose(names, { title: '选择查询范围' });
    if (place < 0) return;
    // The last entry lies one past the offers, at place 2 for attendance and 4 for lessons;
    // nothing is found there, and the calendar opens.
    const range = offers[place] ?? (await chooseDays());
    reload({ kind, range });
  }
  // Exports by the query of the list, not by one the user merely tried to load.
  const share = useOneAtATime(async () =>
    shareExportFile(await requestPendingLossListExport(filterOf(query))),
  );

  // The list comes in groups, and a group may be empty; without a single row there is nothing to
  // export and no button.
  const hasRows = list.groups.some((group) => group.list.length > 0);
  return (
    <Page>
      {list.first && (
        <>
          <Tabs
            tabs={TABS}
            chosen={kind}
            onChange={(next) => next !== kind && reload({ kind: next, range: KINDS[next].first })}
          />
          <View style={[layout.column, styles.range]}>
            <PickedPill name={nameOf(query)} onPress={chooseRange} />
          </View>
        </>
      )}
      <PagedList {...list} row={PendingLossRow} textAt={72} floating empty="暂无数据" />
      {hasRows && <FloatingButton icon={FileDown} title="导出为excel" onPress={share} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  range: {
    paddingHorizontal: 20,
    paddingVertical: 4,
    flexDirection: 'row',
    backgroundColor: color.bg,
  },
});
