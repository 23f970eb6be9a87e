/*
 * Loads the record of one stay in a class and lays it out: a head with student, card and sums,
 * then a block for each segment of coming or going. The actions come from useClassRecord, which is
 * handed the loader's reload so that a change shows up on the page. The head and the segments
 * don't send changes themselves: they call back into those actions, while this page decides which
 * segments may be corrected and where a tap leads.
 */
import { useNavigation } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { IconButton } from '../../app/IconButton';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getClassRecord, type StreamDetail, type StreamSegment } from '../ClassRecordApi';
import { RecordHead } from './RecordHead';
import { RecordSegment } from './RecordSegment';
import { useClassRecord } from './useClassRecord';

interface Props {
  stream_id?: number;
}

/** A student's time in a class: what it cost, how they attended, and how they came and went. */
export default function ClassRecord({ stream_id = 0 }: Props) {
  const navigation = useNavigation();
  const { refreshing, pull, ...loaded } = useLoad((loading) => getClassRecord(stream_id, loading));
  const { data, reload } = loaded;
  const actions = useClassRecord(stream_id, reload);

  // A segment without a class doesn't react. A class of another campus gets a hint instead of a
  // page, and that check has to come before the jump.
  function openClass({ other_org_class }: StreamDetail, { action }: StreamSegment) {
    if (!action?.class?.id) return;
    if (other_org_class) toast('请切换到该校区访问');
    else jumpPage(navigation, 'class_detail', { class_id: action.class.id });
  }

  // The menu button waits for data that offers entries. The head is left out when the answer has
  // no stream_id. Corrections need three things: a class of this campus, one that isn't
  // one-to-one, and entries in the segment's menus. A segment without an action takes its position
  // as key.
  return (
    <Page
      right={
        !!data?.top_menus?.length && (
          <IconButton icon={Ellipsis} label="更多" onPress={() => actions.openMore(data)} />
        )
      }
    >
      <Loaded {...loaded}>
        {(record) => (
          <Scroll refreshing={refreshing} pull={pull}>
            {!!record.stream_id && <RecordHead record={record} actions={actions} />}
            {record.segs?.map((segment, place) => (
              <RecordSegment
                key={segment.action?.id ?? place}
                segment={segment}
                canFix={
                  !record.other_org_class &&
                  segment.action?.class?.type !== '1v1' &&
                  !!segment.menus?.length
                }
                onFix={() => actions.fix(segment)}
                onPress={() => openClass(record, segment)}
                openSign={(lesson_id) => {
                  // The sign page needs the student as well as the lesson, and the segment hands
                  // over just the lesson. Without a student in the record the tap does nothing.
                  const student_id = record.student?.id;
                  if (student_id) {
                    jumpPage(navigation, 'student_sign_detail', { lesson_id, student_id });
                  }
                }}
              />
            ))}
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}
