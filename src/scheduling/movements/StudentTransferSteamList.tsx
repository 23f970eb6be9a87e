/*
 * Serves two pages with one component: students who moved between classes and students who left
 * one. The name of the route picks an entry from KINDS, which supplies the request, the row and
 * the month header. The rest is shared, from loading the months to opening the class record of a
 * tapped row. Both rows build on MovementRow, which adds the student and who recorded the change.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import MoveRight from 'lucide-react-native/icons/move-right';
import { StyleSheet, View } from 'react-native';
import { icon, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { AnalysedMonth } from '../../classes/AnalysedMonth';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { filled } from '../../common/list/joinGroups';
import { PagedList } from '../../common/list/PagedList';
import { useMonthList } from '../../common/list/usePagedList';
import type { StudentStream } from '../../students/StudentStream';
import {
  requestStudentQuitStreams,
  requestStudentTransferStreams,
  type StreamMonth,
} from '../MovementApi';
import { MovementRow } from './MovementRow';

interface RowProps {
  item: StudentStream;
}

/**
 * The old class stands at the left and the new one at the right, with the day above the arrow.
 * Without a transfer_time only the arrow is left between them.
 */
const Transfer = ({ item }: RowProps) => (
  <MovementRow {...item} time={item.create_time} by={item.op_staff?.name}>
    <View style={styles.change}>
      <Text style={[text.name, styles.from]}>{item.from_class_name}</Text>
      <View style={styles.day}>
        {!!item.transfer_time && (
          <Text style={text.caption}>{formatTime(item.transfer_time, 'MM-DD')}</Text>
        )}
        <MoveRight {...icon.small} />
      </View>
      <Text style={[text.name, styles.to]}>{item.to_class_name}</Text>
    </View>
  </MovementRow>
);

/**
 * Leaving concerns a single class, so its name is enough here.
 */
const Quit = ({ item }: RowProps) => (
  <MovementRow {...item} time={item.create_time} by={item.op_staff?.name}>
    <Text style={text.name}>{item.class_name}</Text>
  </MovementRow>
);

/**
 * The analysis page is shared with those who quit, and the type tells it which of the two to show.
 */
const TransferMonth = (month: { title: string }) => (
  <AnalysedMonth<StreamMonth>
    {...month}
    says={({ total_transfer_count = 0 }) => `共${total_transfer_count}次转班`}
    analyse={(navigation, period) =>
      jumpPage(navigation, 'student_stream_analysis_detail', { type: 'transfer', ...period })
    }
  />
);

const QuitMonth = (month: { title: string }) => (
  <AnalysedMonth<StreamMonth>
    {...month}
    says={({ total_quit_count = 0 }) => `共${total_quit_count}次退班`}
    analyse={(navigation, period) =>
      jumpPage(navigation, 'student_stream_analysis_detail', { type: 'quit', ...period })
    }
  />
);

/**
 * The keys must equal the route names in schedulingPages, since the component looks itself up by
 * them. Another kind needs an entry here and a page of the same name.
 */
const KINDS = {
  student_transfer: {
    load: requestStudentTransferStreams,
    row: Transfer,
    header: TransferMonth,
  },
  student_quit: {
    load: requestStudentQuitStreams,
    row: Quit,
    header: QuitMonth,
  },
};

/** Students who changed classes, or left one, by month: which of the two, its page says. */
export default function StudentTransferSteamList() {
  const navigation = useNavigation();
  // The cast is unchecked: under a route name that KINDS lacks, the lookup gives undefined and the
  // destructuring throws.
  const { load, row, header } = KINDS[useRoute().name as keyof typeof KINDS];
  const list = useMonthList({
    // Only the periods of the reply are kept, unlike in the cursor lists, which pass its other
    // fields on as well.
    load: async (paging, loading) => ({ periods: filled((await load(paging, loading)).periods) }),
    // One stream may stand in the list more than once, so the creation time helps to tell its
    // records apart.
    id: ({ stream_id, create_time }: StudentStream) => `${stream_id} ${create_time}`,
    open: ({ stream_id }) => jumpPage(navigation, 'class_record', { stream_id }),
  });
  return (
    <Page>
      <PagedList {...list} header={header} row={row} empty="暂无报名记录" />
    </Page>
  );
}

/**
 * The old class may take up to 42% of the width and the day has a fixed 54, so the new class gets
 * whatever is left and long names can't push the arrow away.
 */
const styles = StyleSheet.create({
  change: { flexDirection: 'row', alignItems: 'center' },
  from: { maxWidth: '42%' },
  day: { width: 54, alignItems: 'center' },
  to: { flex: 1 },
});
