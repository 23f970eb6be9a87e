/*
 * Lists the requests for leave of one lesson in two groups, the waiting ones above the processed
 * ones. Both come from a single load and are drawn by the same component, which leaves out an
 * empty group; if both are empty, a picture says so. A press on a row opens the page of that
 * request.
 */
import { useNavigation } from '@react-navigation/native';
import Inbox from 'lucide-react-native/icons/inbox';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Avatar } from '../../common/controls/Avatar';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getAskForLeaveListWithLesson, type LessonLeave } from '../AskForLeaveApi';
import { LeaveTag } from './LeaveTag';

/** Who asks to miss a lesson, and what was decided. */
export default function LessonAskForLeave({ lesson_id = 0 }: { lesson_id?: number }) {
  // The reply may lack ask_for_leave or either list: the defaults in the render function below
  // turn what is undefined into empty lists, so the empty picture shows instead of an error.
  const reply = useLoad((loading) => getAskForLeaveListWithLesson({ lesson_id }, loading));
  return (
    <Page>
      <Loaded {...reply}>
        {({ ask_for_leave: { waiting = [], processed = [] } = {} }) => (
          <Scroll>
            {!waiting.length && !processed.length && <Picture icon={Inbox} text="暂无请假学员" />}
            <Requests title="待处理" rows={waiting} />
            <Requests title="已处理" rows={processed} />
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

function Requests({ title, rows }: { title: string; rows: LessonLeave[] }) {
  const navigation = useNavigation();
  // Returns after the hook, as hooks must run on every render. Without this an empty group would
  // still show its title over no rows.
  if (!rows.length) return null;
  return (
    <>
      <FormNote>{title}</FormNote>
      <Rows>
        {rows.map((row) => (
          <ListRow
            key={row.ask_for_leave_id}
            left={<Avatar size={40} uri={row.avatar_uri} />}
            name={row.student_name}
            note={row.ask_for_leave_reason}
            heavy
            right={<LeaveTag result={resultOf(row)} />}
            onPress={() =>
              jumpPage(navigation, 'ask_for_leave_detail', {
                ask_for_leave_id: row.ask_for_leave_id,
              })
            }
          />
        ))}
      </Rows>
    </>
  );
}

/** Here whatever is neither waiting nor agreed has been refused. */
const resultOf = ({ ask_for_leave_result: result }: LessonLeave) =>
  result === 'waiting' || result === 'agreed' ? result : 'refused';
