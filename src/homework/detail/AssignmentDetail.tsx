/*
 * Shows one assignment and offers to share, edit, delete or send it. A wish, made of a day and a
 * tab, is the query of a load that repeats every `POLL`; choosing a day or a tab reloads with a
 * changed wish, and what comes back decides which body stands under the shared `TaskTop`. Deleting
 * and sending both ask first, post next and only then emit `refresh_assignments_list`, so that
 * lists load again after the server has taken the change.
 */
import { useNavigation } from '@react-navigation/native';
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import Share2 from 'lucide-react-native/icons/share-2';
import { emit, useEvent } from '../../app/events';
import { IconButton } from '../../app/IconButton';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { ask } from '../../common/ask';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { RecordMenu } from '../../growth/RecordMenu';
import { assignmentsDelete, assignmentsImmediatelyNotify } from '../AssignmentDetailApi';
import { PracticeStudents } from '../progress/PracticeStudents';
import { HandIns } from './HandIns';
import { hasBegun, isHandedIn, isWaiting, loadTask, type Wish } from './loadTask';
import { TaskTop } from './TaskTop';
import { useShareAssignment } from './useShareAssignment';

interface Props {
  assignment_id?: number;
  /** The day that it begins with; without one, the day that matters now. */
  assignment_instance_id?: number;
}

/** Students hand in at any time. */
const POLL = 10_000;

/** An assignment, and day by day who has done it. */
export default function AssignmentDetail({ assignment_id = 0, assignment_instance_id = 0 }: Props) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const share = useShareAssignment();
  // Opened without a day, the wish carries `day_id` 0; the tab of those who have handed in comes
  // first.
  const first: Wish = { day_id: assignment_instance_id, tab: 'submit' };
  const task = useLoad((loading, wish) => loadTask(assignment_id, wish, loading), {
    query: first,
    every: POLL,
  });
  const { data, query: wish, reload, latest, refreshing, pull } = task;
  useEvent('refreshHomeworkDetail', () => void reload(undefined, false));

  // Each await guards the steps after it: after a refusal or a failed post the page stays open and
  // no list is told of a deletion.
  const remove = useSubmit(async () => {
    if (!(await ask('是否删除此学习任务？'))) return;
    await assignmentsDelete({ assignment_id });
    emit('refresh_assignments_list', { assignment_id, assignment_instance_id });
    goBack();
  });
  const sendNow = useSubmit(async () => {
    if (!(await ask('课节还未结束，确定现在发送作业通知？'))) return;
    await assignmentsImmediatelyNotify({ assignment_id });
    // Without ids the event stands for a new assignment, as its students hear of it only now.
    emit('refresh_assignments_list', {});
    await reload();
  });
  async function edit() {
    // The form is filled from what `latest` gives, not from this render's `data`; when it gives
    // nothing, no form opens.
    const { assignment } = (await latest()) ?? {};
    if (!assignment) return;
    const { assignment_type } = assignment;
    const named = { assignment_id, assignment_instance_id, assignment_type };
    jumpPage(navigation, 'add_edit_assignment', { ...named, edit_params: assignment });
  }

  return (
    <Page
      right={
        data && (
          <>
            {data.menu?.includes('share') && (
              <IconButton icon={Share2} label="分享" onPress={() => share(data)} />
            )}
            <RecordMenu menu={data.menu} edit={edit} remove={remove} />
          </>
        )
      }
    >
      <Loaded {...task}>
        {(shown) => {
          // Every body below takes this same element, so the days stay within reach even on one
          // that hasn't begun. Spreading `wish` keeps the tab when the day changes.
          const top = (
            <TaskTop
              task={shown}
              chooseDay={({ id }) => void reload({ ...wish, day_id: id })}
              sendNow={sendNow}
              remove={shown.menu?.includes('delete') ? remove : undefined}
            />
          );
          const list = { task: shown, top, refreshing, onRefresh: pull };
          if (isHandedIn(shown)) {
            return (
              <HandIns
                {...list}
                tab={wish.tab}
                chooseTab={(tab) => void reload({ ...wish, tab })}
                share={() => share(shown)}
              />
            );
          }
          const { assignment_type } = shown.assignment;
          // Hand-ins have been dealt with above. A daka that begins tomorrow and isn't waiting
          // gives true here and false for `begun`, so it gets the "打卡还未开始" picture; a normal or
          // waiting task gets the top alone.
          const isOfDays = assignment_type !== 'normal' && !isWaiting(shown);
          const begun = hasBegun(shown.assignment_instance);
          if (isOfDays && begun) return <PracticeStudents {...list} />;
          return (
            <Scroll refreshing={refreshing} pull={pull}>
              {top}
              {isOfDays && (
                <Picture
                  icon={CalendarClock}
                  text={assignment_type === 'daka' ? '打卡还未开始' : '练习还未开始'}
                />
              )}
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}
