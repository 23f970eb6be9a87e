/*
 * Shows one day's face scans with a day picker, filter chips and a line of figures. A single query
 * of day and filter drives the screen: the picker and the chips pass a changed query to reload,
 * which runs load again, and the `first` value of the list supplies the device count, the figures
 * and the chip counts. That value also decides between the list and the no-device view. While the
 * query names no day, useNews looks out for later scans, and its button reloads the list.
 */
import { useNavigation } from '@react-navigation/native';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import ScanFace from 'lucide-react-native/icons/scan-face';
import Settings from 'lucide-react-native/icons/settings';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { layout, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { getDateMmethodTs } from '../../common/CommonUtils/dateRanges';
import { FloatingButton } from '../../common/controls/FloatingButton';
import { Rows } from '../../common/controls/Rows';
import { WithFigures } from '../../common/controls/WithFigures';
import { PagedList } from '../../common/list/PagedList';
import { useCursorList } from '../../common/list/usePagedList';
import { RequestErrorView } from '../../common/load/RequestErrorView';
import { SelectTimeSlotView } from '../../common/time/SelectTimeSlotView';
import type { TimeSlot } from '../../common/time/TimeSlot';
import {
  type FaceScanDay,
  getFaceScanRecordList,
  type ScanFilter,
} from '../FaceRecognitionApi/scans';
import type { FaceScanRecordItem } from '../FaceScan';
import { NoDevice } from './NoDevice';
import { ScanFilters } from './ScanFilters';
import { ScanRow } from './ScanRow';
import { useNews } from './useNews';

/**
 * Replaced as a whole on each change. Picking a day starts over without a filter, while picking a
 * filter spreads the old query and so keeps the day.
 */
interface Query {
  /** Left out, it is today, whichever day that is by now. */
  day?: TimeSlot;
  filter: ScanFilter;
}
/**
 * Where the screen starts, and where the error view goes back to: a retry from there drops both
 * the chosen day and the filter.
 */
const TODAY: Query = { filter: '' };

/**
 * The default is worked out at each call, not once. A list left open past midnight therefore asks
 * for the new date at its next reload, without its query having changed.
 */
const dayOf = ({ day = getDateMmethodTs('today') }: Query) => day;

/** Whom the school's devices have seen on a day. New scans are announced while it is today. */
export default function FaceScanRecordList() {
  const navigation = useNavigation();
  const {
    first: day,
    query,
    error,
    ...scans
  } = useCursorList({
    query: TODAY,
    // Both ends of the range get the start of the day, so one day is asked for by sending the same
    // timestamp twice. The slot's own end is not sent.
    load: (paging, loading, asked) => {
      const { start_time } = dayOf(asked);
      const params = { start_ts: start_time, end_ts: start_time, filter_status: asked.filter };
      return getFaceScanRecordList({ ...params, ...paging }, loading);
    },
    // A reply without a list counts as an empty one, which leads to the picture for no records
    // below.
    rows: ({ list = [] }) => list,
    id: ({ face_scan_record }: FaceScanRecordItem) => face_scan_record.id,
    open: ({ face_scan_record: { id: face_scan_record_id } }) =>
      jumpPage(navigation, 'face_scan_record_detail', { face_scan_record_id }),
  });
  // False while nothing has loaded as well as for a count of zero. That is why the no-device view
  // also tests `day`; without that it would show during the first load.
  const hasDevice = !!day?.device_count;
  // Only a query without a day is watched. The picker turns a slot named 今天 back into undefined,
  // so returning to today resumes the watch, while a slot with another name stops it.
  const hasNews = useNews(hasDevice && !query.day, query.filter, day);

  return (
    <Page
      right={
        hasDevice &&
        !day.read_only && (
          <IconButton
            icon={Settings}
            label="刷脸设置"
            onPress={() => jumpPage(navigation, 'face_scan_setting')}
          />
        )
      }
    >
      {error && <RequestErrorView error={error} onPress={() => scans.reload(TODAY)} />}
      {day && !hasDevice && <NoDevice {...day} />}
      {day && hasDevice && (
        <>
          <View style={[layout.column, styles.day]}>
            <SelectTimeSlotView
              is_single
              styleMode="block"
              timeSlot={dayOf(query)}
              dateChange={(slot) =>
                scans.reload({ day: slot.name === '今天' ? undefined : slot, filter: '' })
              }
            />
            <WithFigures style={styles.summary}>{summaryOf(day)}</WithFigures>
          </View>
          <ScanFilters
            day={day}
            chosen={query.filter}
            onChange={(filter) => scans.reload({ ...query, filter })}
          />
          <PagedList
            {...scans}
            first={day}
            query={query}
            row={ScanRow}
            textAt={72}
            floating={hasNews}
            top={
              scans.groups.length ? undefined : (
                <Rows>
                  <Picture icon={ScanFace} text="暂无刷脸记录" />
                </Rows>
              )
            }
          />
          {hasNews && (
            <FloatingButton
              centred
              icon={RefreshCw}
              title="有新的刷脸记录，点击刷新"
              onPress={() => scans.reload()}
            />
          )}
        </>
      )}
    </Page>
  );
}

/**
 * Counts that the reply leaves out read as zero. In study_care mode, 12 arrivals and 5 leaves give
 * 到校12人，离校5人.
 */
function summaryOf({ face_mode, ...day }: FaceScanDay) {
  const { total_face_scan_count = 0, total_student_count = 0 } = day;
  const { arrival_count = 0, leave_count = 0 } = day;
  if (face_mode === 'study_care') return `到校${arrival_count}人，离校${leave_count}人`;
  // A mode that is missing or not named here gets an empty summary instead of figures that may not
  // apply to it.
  const isKnown = face_mode === 'training' || face_mode === 'access_control';
  return isKnown ? `共${total_face_scan_count}人次，学员${total_student_count}名` : '';
}

const styles = StyleSheet.create({
  day: {
    paddingLeft: space.inside,
    paddingRight: space.text,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  summary: { ...text.small, flexShrink: 1, textAlign: 'right' },
});
