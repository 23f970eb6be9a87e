/*
 * Shared frame for the two pages that bind a scan to a lesson: a two-line title with the scan's
 * day, above a list of lessons. The pages spread their list state into it and pick one of the two
 * row components, which differ only in the label at the end.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime, getWeekStr } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { TwoLineTitle } from '../../common/controls/TwoLineTitle';
import { PagedList } from '../../common/list/PagedList';
import type { Lesson } from '../../lessons/Lesson';
import { LessonFacts } from '../../lessons/LessonFacts';

/** What both pages are opened with. */
export interface Scanned {
  face_scan_record_id: number;
  student_id?: number;
  /** Unix seconds. */
  record_create_time?: number;
}

/**
 * Takes whatever PagedList takes for lessons, so a page can pass its list state on unchanged;
 * title and time are split off before the rest reaches the list.
 */
interface Props extends ComponentProps<typeof PagedList<Lesson>> {
  title: string;
  time?: number;
}

/**
 * Takes seconds, as dayjs.unix expects; milliseconds would give a day far in the future. day()
 * counts from 0 for Sunday to 6 for Saturday, and that number is what getWeekStr receives. A time
 * of 0 or undefined never gets here, as the title then has no second line.
 */
const dayOf = (time: number) =>
  `${formatTime(time, 'YYYY年MM月DD日')}  周${getWeekStr(dayjs.unix(time).day())}`;

/** The lessons of a scan's day that the student could join for once. */
export const JoinByScan = ({ title, time, ...lessons }: Props) => (
  <Page middle={<TwoLineTitle title={title} note={time ? dayOf(time) : undefined} />}>
    <PagedList {...lessons} empty={'今天没有安排课节\n请到班级界面安排课节'} />
  </Page>
);

const Joinable = ({ lesson, label }: { lesson: Lesson; label: string }) => (
  <View style={styles.row}>
    <LessonFacts lesson={lesson} />
    <Text style={styles.label}>{label}</Text>
  </View>
);
/**
 * Declared at module level so that the component keeps its identity between renders; one created
 * inside a page would remount its rows each time.
 */
export const LessonToJoin = ({ item }: { item: Lesson }) => <Joinable lesson={item} label="加入" />;
export const LessonToShiftTo = ({ item }: { item: Lesson }) => (
  <Joinable lesson={item} label="调入" />
);

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  label: { ...text.tabName, color: color.blue },
});
