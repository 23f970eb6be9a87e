/*
 * Shows the school's moments in a list that loads further by cursor and can be narrowed by teacher
 * and by time. The filters are the list's query: picking one reloads the list with the other kept.
 * The options of each menu are put together when it is opened, and the teachers are fetched once
 * and then reused to turn a picked id back into a person.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString, localizedNames } from '../../app/LocalizationUtils';
import { layout, space } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { CalendarSelectModule } from '../../app/NativeUtils/modules';
import { Page } from '../../app/Page';
import { stopAudio } from '../../app/SoundManager';
import { useAppWindow } from '../../app/WindowParams';
import { getDateMmethodTs } from '../../common/CommonUtils/dateRanges';
import { useCursorList } from '../../common/list/usePagedList';
import { DAY } from '../../common/time/Day';
import { datesOf, type TimeSlot } from '../../common/time/TimeSlot';
import { getTeachers } from '../../org/OrgApi/staff';
import type { StaffMember } from '../../org/StaffMember';
import { isMoment, momentKey } from '../MomentItem';
import { getMoments } from '../MomentsAndTranscriptsApi';
import { MomentList } from '../moment/MomentList';
import { MenuFilter } from './MenuFilter';

/**
 * A filter that is absent adds nothing to the request.
 */
interface Filters {
  teacher?: StaffMember;
  time?: TimeSlot;
}

const ALL = { id: 'all', name: '不限' };
const OTHER = { id: 'other', name: '自定义时间' };
const WEEKS = ['thisWeek', 'lastWeek'] as const;

/** What the school says of its students and what they have made, the newest first. */
export default function Moments() {
  const { vcIdentifier } = useAppWindow();
  const list = useCursorList({
    query: {} as Filters,
    async load({ next_cursor, cpp }, loading, { teacher, time }) {
      // Without a cursor the list starts anew, so a recording that is playing is stopped. Loading
      // further leaves it playing.
      if (!next_cursor) stopAudio();
      const reply = await getMoments(
        {
          cpp,
          ...(next_cursor && { cursor: Number(next_cursor) }),
          ...(teacher && { teacher_id: teacher.id }),
          ...(time && { start_time: time.start_time, end_time: time.end_time }),
        },
        loading,
      );
      // The cursor is the creation time of the last moment received, taken before rows are
      // filtered. Hidden entries at the end of a page therefore still move it on. An empty page
      // gives no cursor.
      const last = reply.moments?.at(-1);
      return { ...reply, next_cursor: last && String(last.create_time) };
    },
    all: ({ moments = [] }) => moments,
    // Hides student activities and whatever isMoment turns down, so a page can show fewer rows
    // than it brought.
    rows: ({ moments = [] }) =>
      moments.filter((item) => isMoment(item) && item.type !== 'student_activity'),
    id: momentKey,
  });
  const { first, query } = list;

  const teachers = useRef<StaffMember[]>(undefined);
  async function teacherOptions() {
    // A failed request leaves this undefined, so the next opening asks again, and the menu stays
    // closed without the toast. An empty list that did arrive is kept and brings the toast.
    teachers.current ??= (await getTeachers().catch(() => undefined))?.teachers;
    const all = teachers.current ?? [];
    if (teachers.current && !all.length) toast('当前暂无老师');
    return all.length ? [ALL, ...all.map(({ id, name }) => ({ id: `${id}`, name }))] : [];
  }
  // The id 'all' matches no teacher, so find gives undefined and the filter is lifted.
  const pickTeacher = (picked: string) =>
    list.reload({ ...query, teacher: teachers.current?.find(({ id }) => `${id}` === picked) });

  // The order matters to MenuFilter: with nothing chosen it marks the first option, and with a
  // name it doesn't find, such as a range of dates, the last.
  const timeOptions = async () =>
    localizedNames([ALL, ...WEEKS.map((id) => ({ id, name: getDateMmethodTs(id).name })), OTHER]);
  function pickTime(picked: string) {
    if (picked !== OTHER.id) return list.reload({ ...query, time: getDateMmethodTs(picked) });
    CalendarSelectModule.show(
      vcIdentifier,
      { select_today_after: false, single_style: false },
      ({ start_time, end_time }) => {
        // The end is moved on by one DAY, and the name shown is made from this extended range, the
        // same one that is sent.
        const time = { start_time, end_time: end_time + DAY };
        list.reload({ ...query, time: { ...time, name: datesOf(time, false) } });
      },
    );
  }

  // The teacher menu appears once the first reply has come and allows it.
  return (
    <Page>
      <View style={[layout.column, styles.filters]}>
        {first?.can_view_staff && (
          <MenuFilter
            title="老师"
            chosen={query.teacher?.name}
            options={teacherOptions}
            onPick={pickTeacher}
          />
        )}
        <MenuFilter
          title="时间"
          chosen={LocalizedString(query.time?.name)}
          options={timeOptions}
          onPick={pickTime}
        />
      </View>
      <MomentList {...list} empty="机构暂无任何状态" />
    </Page>
  );
}

const styles = StyleSheet.create({
  filters: {
    height: 44,
    paddingHorizontal: space.card,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
});
