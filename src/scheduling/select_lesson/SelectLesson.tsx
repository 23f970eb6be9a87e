/*
 * Offers the lessons of a day under a calendar and does one of two things with a tap.
 * `useOfferedLessons` holds day, campus, timetable and lessons. For homework a tap toggles the
 * lesson in `useChosen`, and the bar at the bottom sends the selection back to an earlier page;
 * for the other purposes the tap goes to `usePick`, which asks and lets the students join.
 * Changing the campus reloads everything through the same `days`.
 */
import { useNavigation } from '@react-navigation/native';
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { icon } from '../../app/look';
import { popToPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import type { PageName } from '../../app/pageTable';
import { useModal } from '../../app/useModal';
import { ChosenBar } from '../../common/controls/ChosenBar';
import { TwoLineTitle } from '../../common/controls/TwoLineTitle';
import { List } from '../../common/list/List';
import { useRow } from '../../common/list/useRow';
import { RequestErrorView } from '../../common/load/RequestErrorView';
import { useChosen } from '../../common/sheet/useChosen';
import type { Lesson } from '../../lessons/Lesson';
import { SelChangeOrgTimetableModal } from '../../org/SelChangeOrgTimetableModal';
import { CommonCalendarHeader } from '../CommonCalendarHeader';
import { type OfferedLesson, OfferedLessonCell } from './OfferedLessonCell';
import { useOfferedLessons } from './useOfferedLessons';
import { type Joiner, usePick } from './usePick';

interface Props extends Joiner {
  /** The campus whose lessons are offered at first: as a rule the user's own. */
  org_id?: number;
  /** For assignments: what is chosen already, and the page that `select_lessons_page_data` goes to. */
  selectedLessons?: Pick<Lesson, 'id'>[];
  /**
   * Without it the bar's button leads nowhere.
   */
  backPageName?: PageName;
}

const TITLES = {
  make_up_lesson: '选择跟班补课的课节',
  temp_shift_lesson: '选择要临时调入的课节',
  trial_lesson: '选择跟班试听的课节',
  assignments: '选择要布置作业的课节',
};

/** Finds a lesson, day by day: for students to join, or several to set homework in. */
export default function SelectLesson({ org_id, selectedLessons, backPageName, ...joiner }: Props) {
  const navigation = useNavigation();
  const openModal = useModal();
  const days = useOfferedLessons(joiner, org_id);
  // `filter` is the campus the lessons are taken from; `list` is missing as long as the chosen day
  // has not arrived.
  const { date, filter: org, list, error } = days;
  const several = joiner.type === 'assignments';
  const { chosen, isChosen, toggle } = useChosen(selectedLessons);
  // Called for homework too, as hooks must run in the same order at each render; its result is
  // then not used.
  const pick = usePick(joiner, org);

  const Row = useRow(OfferedLessonCell, ({ lesson }) => (several ? toggle(lesson) : pick(lesson)), {
    apart: true,
  });
  // The newest list there is, which may still be that of the day before. So `shown` keeps the page
  // filled while `list` is missing, and the style `late` dims it and turns taps off. Before the
  // first reply both names are undefined.
  const { key, list: shown } = days.lists.at(-1) ?? {};
  // biome-ignore lint/correctness/useExhaustiveDependencies: `isChosen` follows from `chosen`
  const sections = useMemo(() => {
    // Leaving `chosen` undefined makes the cell show '加入'; for homework it is true or false and
    // shows a disc.
    const rows = (shown?.lessons ?? []).map(
      (lesson): OfferedLesson => ({ lesson, chosen: several ? isChosen(lesson) : undefined }),
    );
    // The list wants sections, so a day is a single one without a title.
    return [{ title: '', rows }];
  }, [shown, chosen, several]);

  // Leaving the sheet without a choice yields nothing, and campus and lessons stay as they are.
  async function changeOrg() {
    const filter = await openModal(SelChangeOrgTimetableModal, { org_id: org.id });
    if (filter) days.reload('spinner', { filter });
  }

  // An error replaces only the list. The calendar above stays usable, so the user can try the day
  // again or go to another. The button for the campus depends on `view_configs` in the reply. The
  // picture for an empty day waits for `list`, as a day still loading would otherwise claim to
  // have no lessons.
  return (
    <Page
      title={TITLES[joiner.type]}
      middle={org.isOther && <TwoLineTitle title={TITLES[joiner.type]} note={org.name} />}
      right={
        shown?.view_configs?.show_switch_org && (
          <IconButton
            icon={ArrowLeftRight}
            look={icon.row}
            label="切换机构课表"
            onPress={changeOrg}
          />
        )
      }
    >
      <CommonCalendarHeader
        date={date}
        timetable={days.timetable}
        changeSelectDate={days.choose}
        refreshLessonTimetable={days.loadTimetable}
      />
      {error ? (
        <RequestErrorView error={error} onPress={() => days.reload('spinner')} />
      ) : (
        <View style={[styles.lessons, !list && styles.late]}>
          <List
            key={key} // each day begins at its top
            sections={sections}
            id={idOf}
            row={Row}
            top={<View style={styles.gap} />}
            empty={list && NOTHING}
            refreshing={days.refreshing}
            onRefresh={() => days.reload('spinner')}
          />
        </View>
      )}
      {several && (
        <ChosenBar
          count={chosen.length}
          title="确 定"
          onPress={() =>
            backPageName &&
            popToPage(navigation, backPageName, { select_lessons_page_data: chosen } as never)
          }
        />
      )}
    </Page>
  );
}

/**
 * Both constants stand outside the page, so the list gets the same function and element at each
 * render.
 */
const idOf = ({ lesson }: OfferedLesson) => lesson.id;
const NOTHING = <Picture icon={CalendarDays} text={'今天没有安排课节\n请到班级界面安排课节'} />;

const styles = StyleSheet.create({
  lessons: { flex: 1 },
  /** The lessons of another day, until those of the chosen one come. */
  late: { opacity: 0.5, pointerEvents: 'none' },
  gap: { height: 12 },
});
