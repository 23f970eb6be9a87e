/*
 * Shows one pause and lets the user move its planned end or end it now. `useLoad` fetches the
 * pause by its id, `Loaded` hands the reply to `State` for the headline and to `Facts` for the
 * rows. Both changes are tied to the same `detail.reload`, so the page shows what the server holds
 * instead of patching its own copy. `read_only` in the reply takes both ways to change away.
 */
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { ask } from '../../common/ask';
import { dateFormattingMethod, formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { ListRow } from '../../common/controls/ListRow';
import { Person } from '../../common/controls/Person';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { chooseDay } from '../../common/time/chooseDay';
import { moveDay, todayIs } from '../../common/time/Day';
import { useResume } from '../../students/useResume';
import {
  type PauseDetail,
  requestStudentPauseDetail,
  type StudentPause,
  updateStudentsAutoCancelPauseDate,
} from '../PauseApi';

/** One pause of a student: since when, until when, and the way back. */
export default function StudentPauseDetail({ student_pause_id = 0 }) {
  // `refreshing` and `pull` are split off for the `Scroll` inside; what remains, `reload` among
  // it, is spread into `Loaded`.
  const { refreshing, pull, ...detail } = useLoad(
    (loading) => requestStudentPauseDetail({ student_pause_id }, loading),
    { of: 'student_pause.id' },
  );
  // Gets this page's reload, so the pause can be read again once the student is back.
  const resume = useResume(detail.reload);

  // The chosen day travels as Unix seconds, like the other times of a pause. Toast and reload
  // stand after the awaited request: if it throws, neither runs and the old end stays on screen.
  const changeEnd = useSubmit(async (day: string) => {
    const auto_cancel_pause_date = dayjs(day).unix();
    await updateStudentsAutoCancelPauseDate({ student_pause_id, auto_cancel_pause_date });
    toast('修改成功！');
    detail.reload();
  });
  // Opens the day picker on the planned end, or on the first day allowed if none is set, and
  // submits the answer.
  async function chooseEnd(present?: number) {
    // Tomorrow is the earliest end on offer: on 10 May the picker gets 11 May as its first day.
    const first = moveDay(todayIs(), 1);
    const day = present ? formatTime(present, 'YYYY-MM-DD') : first;
    changeEnd(await chooseDay('选择自动复课日期', day, { first, years: [0, 100] }));
  }

  // The button to resume needs three things at once: a pause that is not finished, a student with
  // an id, and a reply that is not read-only. Its handler asks first; `resume` gets the student's
  // id and the start of the pause only after a yes. `Facts` learns of read-only through a missing
  // `onEnd`.
  return (
    <Page>
      <Loaded {...detail}>
        {({ student, student_pause: pause, pause_before_class_names, read_only }) => (
          <>
            <Scroll refreshing={refreshing} pull={pull}>
              <State {...pause} />
              <Facts
                student={student}
                pause={pause}
                classes={pause_before_class_names}
                onEnd={read_only ? undefined : () => chooseEnd(pause.auto_cancel_pause_date)}
              />
            </Scroll>
            {!pause.finished && !!student?.id && !read_only && (
              <BottomBar>
                <Button
                  title="现在复课"
                  onPress={async () =>
                    (await ask('确定现在复课？')) && resume(student.id, pause.pause_time)
                  }
                />
              </BottomBar>
            )}
          </>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * A missing day count reads as 0. The wording goes with the state: a total for a finished pause,
 * days so far in amber for a running one.
 */
const State = ({ finished, actual_pause_days = 0 }: StudentPause) => (
  <View style={styles.state}>
    <Text style={text.title}>{finished ? '已复课' : '休学中'}</Text>
    <Text style={[text.small, !finished && styles.away]}>
      {finished ? '共休学' : '已休学'}
      {actual_pause_days}天
    </Text>
  </View>
);

/**
 * Absent or 0 gives false instead of a text, which `Facts` uses to leave a row out.
 */
const dayText = (seconds?: number) => !!seconds && formatTime(seconds, 'YYYY年MM月DD日');

interface FactsProps {
  student: PauseDetail['student'];
  pause: StudentPause;
  /** Those that the student was in. */
  classes?: string;
  /** Changes when the pause ends by itself. */
  onEnd?: () => void;
}

/**
 * The end has a row of its own because it can be tapped; the plain facts below it come from one
 * table.
 */
function Facts({ student, pause, classes, onEnd }: FactsProps) {
  const end = dayText(pause.auto_cancel_pause_date);
  // The order here is the order on screen. A title also serves as the React key, so no two may be
  // equal; a falsy value drops its row.
  const facts: [string, string | false | undefined][] = [
    ['复课时间', dayText(pause.cancel_pause_time)],
    ['复课操作人', pause.cancel_pause_staff_name],
    ['休学前所在班级', classes],
    ['备注', pause.reason],
    ['休学操作人', getUserNameStr(pause.op_staff)],
    ['休学操作时间', !!pause.create_time && dateFormattingMethod(pause.create_time)],
  ];
  // A finished pause, or one without `onEnd`, shows its planned end as plain text and only if
  // there is one. Otherwise the row appears even with no end, since a tap on it is the way to set
  // the first: the link then says '设置' instead of '修改'.
  return (
    <Rows>
      {!!student?.name && <ListRow title="学员" right={<Person of={student} look={text.body} />} />}
      <ListRow title="休学开始时间" value={dayText(pause.pause_time)} />
      {pause.finished || !onEnd ? (
        !!end && <ListRow title="自动复课时间" value={end} />
      ) : (
        <ListRow
          title="自动复课时间"
          value={
            <>
              {end} <Text style={styles.link}>{LocalizedString(end ? '修改' : '设置')}</Text>
            </>
          }
          onPress={onEnd}
        />
      )}
      {facts.map(
        ([title, value]) =>
          !!value && <ListRow key={title} title={title} value={value} lines={0} />,
      )}
    </Rows>
  );
}

const styles = StyleSheet.create({
  state: { gap: 4, paddingHorizontal: space.text, paddingTop: 8, paddingBottom: 16 },
  away: { ...text.state, color: color.amber },
  link: { color: color.blue },
});
