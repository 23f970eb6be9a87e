/*
 * A bottom sheet with the plan of a task in a line of text and a row for each of its days. It
 * changes nothing itself: it closes with the chosen day, or with 'delete' when the task is to be
 * given up, and whoever opened it acts on that.
 */
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Arrow } from '../../common/controls/Arrow';
import { Row } from '../../common/controls/Row';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import type { Assignment } from '../Assignment';
import type { TaskDay } from '../AssignmentDetailApi';
import { weekdaysText } from '../taskDays';
import { hasBegun } from './loadTask';

/**
 * The result is either a whole `TaskDay` or the bare word 'delete', so the opener has to test for
 * the word before it reads a day.
 */
interface Props extends Closable<TaskDay | 'delete'> {
  assignment: Assignment;
  timetable: TaskDay[];
  /** It can be given up as a whole. */
  deletes: boolean;
}

/** "2026-09-14至2026-09-20，每天，共7次"; a practice has no last day of its own. */
function planOf({ assignment_type, start_date = 0, end_date = 0, ...task }: Assignment) {
  const dayAt = (seconds: number) => formatTime(seconds, 'YYYY-MM-DD');
  // Only a daka names its end. A practice reads "2026-09-14开始，每天，共7次", and its `end_date`, which
  // may be missing and then counts as 0, is never formatted.
  const until = assignment_type === 'daka' ? `至${dayAt(end_date)}` : '开始';
  const often = weekdaysText(task.byweekday);
  // Named weekdays need "每" before them, so "周一" becomes "每周一"; a text with another beginning,
  // such as "每天", is taken as it is.
  const days = often.startsWith('周') ? `每${often}` : often;
  return `${dayAt(start_date)}${until}，${days}，共${task.total_daka_days ?? 0}次`;
}

/** All days of a task, to choose one. */
export function SelectAssignmentInstanceModal({ assignment, timetable, deletes, close }: Props) {
  return (
    <CommonBottomSheet
      title={assignment.assignment_type === 'daka' ? '打卡安排' : '练习计划'}
      subTitle={planOf(assignment)}
      dataSource={timetable}
      renderItem={(day) => {
        // Counts may be left out and are then 0. With 2 handed in and 3 not, a day that has begun
        // shows "2/5"; one still to come shows "待开始" instead, but can be chosen all the same.
        const { assignment_instance: instance, submit_count = 0, not_submit_count = 0 } = day;
        // The height is set by hand, so it has to follow the content: 72 leaves room for the
        // second line with `task_desc`, 56 fits the date alone.
        return (
          <Row
            key={instance.id}
            height={day.task_desc ? 72 : 56}
            left={<Text style={styles.number}>{instance.order_index}</Text>}
            onPress={() => close(day)}
          >
            <View style={styles.texts}>
              <Text style={text.row} numberOfLines={1}>
                {formatTime(instance.planned_time, 'MM月DD日')} {day.week_desc}
              </Text>
              {!!day.task_desc && (
                <Text style={text.small} numberOfLines={1}>
                  {day.task_desc}
                </Text>
              )}
            </View>
            {hasBegun(instance) ? (
              <>
                <Text style={text.amount}>
                  {submit_count}/{submit_count + not_submit_count}
                </Text>
                <Arrow />
              </>
            ) : (
              <Text style={styles.toCome}>{LocalizedString('待开始')}</Text>
            )}
          </Row>
        );
      }}
    >
      {deletes && (
        <Text style={styles.remove} role="button" onPress={() => close('delete')}>
          {LocalizedString('取消此打卡')}
        </Text>
      )}
    </CommonBottomSheet>
  );
}

/**
 * `minWidth` lets one-digit and two-digit numbers take the same room where they fit in it, so that
 * the dates beside them line up.
 */
const styles = StyleSheet.create({
  number: { ...text.dayFigure, minWidth: 18, color: color.mute },
  texts: { flex: 1 },
  toCome: { ...text.body, color: color.mute },
  remove: {
    ...text.body,
    lineHeight: 44,
    paddingHorizontal: space.inside,
    color: color.ink2,
    textAlign: 'right',
  },
});
