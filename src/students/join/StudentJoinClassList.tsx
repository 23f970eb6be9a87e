/*
 * Offers two ways to use a student's card: joining an existing class or creating a one-to-one
 * class. The day to join from is the query of the class list, and loading, searching and joining
 * all read it from there. A class picked in the list or the search goes to join, which settles the
 * time, and then to place, which checks for clashes, sends the request and leaves the page. The
 * list's first reply also brings the card that the one-to-one tab needs, so the list is set up
 * whichever tab is open.
 */
import { useNavigation } from '@react-navigation/native';
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LOADING } from '../../app/api';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, layout, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import type { StudentCard } from '../../cards/StudentCard';
import { chooseJoinTime } from '../../classes/chooseJoinTime';
import { requestClassesJoinTimeList } from '../../classes/MembershipApi';
import { RoomyClassRow } from '../../classes/RoomyClassRow';
import { ask } from '../../common/ask';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { SearchButton } from '../../common/controls/SearchButton';
import { Tabs } from '../../common/controls/Tabs';
import { useSubmit } from '../../common/form/useSubmit';
import { PagedList } from '../../common/list/PagedList';
import { useCursorList } from '../../common/list/usePagedList';
import { RequestErrorView } from '../../common/load/RequestErrorView';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import { chooseDay } from '../../common/time/chooseDay';
import { moveDay, todayIs } from '../../common/time/Day';
import { useJoining } from '../../lessons/conflicts/useJoining';
import {
  type AllocationClass,
  getClassesToJoin,
  requestAllocateClassesCheckLessonConflict,
  requestSearchForAllocation,
  requestStudentCardAllocateClasses,
} from '../AllocationApi';
import { OneToOneCourses } from './OneToOneCourses';

/**
 * The literal ids give the mode state its type, so a new tab also needs a branch of its own in the
 * page below.
 */
const MODES = [
  { id: 'join', name: '加入已有班' },
  { id: '1v1', name: '创建一对一' },
] as const;
const DAY = 'YYYY-MM-DD';

interface Props {
  student_id?: number;
  student_name?: string;
  student_card_id?: number;
}

/** Places a student's card in a class, now or from a later day on. */
export default function StudentJoinClassList({
  student_id = 0,
  student_name = '',
  student_card_id = 0,
}: Props) {
  const goBack = useGoBack();
  const navigation = useNavigation();
  const { accepts, add } = useJoining();
  const [mode, setMode] = useState<(typeof MODES)[number]['id']>('join');
  /** 0 is at once. */
  const joining = (day: number) => ({ student_card_id, ...(day && { will_add_time: day }) });

  // The query is a day in Unix seconds, and no second state holds it. Reloading with another value
  // therefore changes the day for the rows, the search and join together.
  const list = useCursorList({
    query: 0,
    load: ({ next_cursor }, loading, day) =>
      getClassesToJoin({ ...joining(day), next_cursor }, loading),
    rows: ({ list = [] }) => list,
    id: ({ id }) => id,
    open: (of) => join(of),
  });
  const day = list.query;
  // Searches under the same day as the list. The results are taken as the list's row type, so that
  // join can open either.
  const search = useSearch(async (kw) => {
    const found = await requestSearchForAllocation({ ...joining(day), kw, student_id });
    return (found.classes ?? []) as AllocationClass[];
  });

  // With a day set, the user only confirms it and that day is the join time. Without one, the
  // possible times are fetched for this student and class, and the user picks from them. Both ways
  // end in place.
  async function join({ id: class_id }: AllocationClass) {
    if (day) {
      const question = `确定于${formatTime(day, DAY)}加入此班级？`;
      if (await ask(question)) await place(class_id, day);
      return;
    }
    const { time_list: times = [], default_index = 0 } = await requestClassesJoinTimeList({
      student_id,
      class_id,
    });
    if (!times.length) return toast('没有加入时间');
    // The second argument is the time at default_index: index 1 of three times gives the second,
    // and a reply without an index gives the first.
    const time = await chooseJoinTime(times, times[default_index]);
    await place(class_id, time.join_timestamp);
  }
  // Two gates stand before success: accepts judges the reply of the clash check, and add sends the
  // placing itself. If either comes back falsy, the page and an open search stay as they are, so
  // another class can be picked.
  const place = useSubmit(async (class_id: number, join_timestamp: number) => {
    const params = { student_id, class_ids: [class_id] };
    const checked = await requestAllocateClassesCheckLessonConflict(params, LOADING);
    if (!(await accepts(checked))) return;
    const sent = { class_id, student_card_id, join_timestamp, need_more_info: true } as const;
    // add may call this more than once. What it passes is spread last and so wins over sent: for a
    // full class the first request has no confirm_add, and the one after the user goes on carries
    // confirm_add: true.
    const added = await add((more) => requestStudentCardAllocateClasses({ ...sent, ...more }));
    if (!added) return;
    // The search stays open when a class is picked, so it has to be closed here, once the card is
    // placed and before the page is left.
    search.close();
    goBack();
  });
  async function changeDay() {
    const present = day ? formatTime(day, DAY) : undefined;
    // The first day on offer is tomorrow, as joining today is what having no day set stands for.
    const chosen = await chooseDay('选择日期', present, { first: moveDay(todayIs(), 1) });
    // Turned into seconds, the form in which the query, will_add_time and join_timestamp all carry
    // it.
    list.reload(dayjs(chosen).unix());
  }
  // Takes the card first and the course later, so the function given to onPick already holds a
  // card that is known to exist.
  const create = (card: StudentCard) => (course: object) =>
    jumpPage(navigation, 'create_1v1_class', {
      from: 'student_join_class_list',
      course,
      student_card: card,
      student_id,
      student_name,
    });
  // Undefined until the first reply is there, which leaves onPick unset and the courses disabled.
  const card = list.first?.student_card;

  return (
    <Page middle={<Tabs inHeader tabs={MODES} chosen={mode} onChange={setMode} />}>
      {mode === '1v1' && list.error && (
        <RequestErrorView error={list.error} onPress={() => list.reload()} />
      )}
      {mode === '1v1' && !list.error && <OneToOneCourses onPick={card && create(card)} />}
      {mode === 'join' && (
        <>
          <View style={[layout.column, styles.search]}>
            <SearchButton title="搜索班级" onPress={search.show} />
          </View>
          <View style={[layout.column, styles.line]}>
            <Text style={[text.small, styles.recent]}>最近班级</Text>
            <CustomButton style={styles.day} hideShadowView onPress={changeDay}>
              <CalendarClock {...icon.note} color={day ? color.blue : color.mute} />
              <Text style={day ? styles.chosen : text.small}>
                {day ? formatTime(day, DAY) : '预约分班'}
              </Text>
            </CustomButton>
            {!!day && (
              <Text style={styles.clear} onPress={() => list.reload(0)}>
                清除
              </Text>
            )}
          </View>
          <PagedList {...list} row={RoomyClassRow} empty="没有可加入的班级" />
          <CommonSearchView
            {...search}
            placeholder="搜索班级"
            closeBtnText="关闭"
            row={RoomyClassRow}
            id={({ id }) => id}
            staysOpen
            open={join}
          />
        </>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: space.card, paddingBottom: 4 },
  line: {
    height: 44,
    marginBottom: -8, // the list brings space of its own
    paddingHorizontal: space.text,
    flexDirection: 'row',
    alignItems: 'center',
  },
  recent: { flex: 1 },
  day: { height: 44, gap: 4, flexDirection: 'row', alignItems: 'center' },
  chosen: { ...text.state, color: color.blue },
  clear: { ...text.small, paddingVertical: 13, paddingLeft: 12 },
});
