/*
 * Draws the head of an assignment's detail page: a banner or a strip of days on top, and below it
 * one card with what there is to do. It keeps no state of its own, so all it shows comes from
 * `task`, and taps leave through the callbacks or the navigation. A filled `count_down` turns the
 * banner on, and both the day strip and the check-in statistics link off. Practice lists its tasks
 * in the place where the other types show scoring and author.
 */
import { useNavigation } from '@react-navigation/native';
import AlarmClock from 'lucide-react-native/icons/alarm-clock';
import Presentation from 'lucide-react-native/icons/presentation';
import { StyleSheet, View } from 'react-native';
import { color, icon, layout, radius, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { ArrowLink } from '../../common/controls/ArrowLink';
import { Card } from '../../common/controls/Card';
import { FoldedText } from '../../common/controls/FoldedText';
import type { AssignmentInstance } from '../Assignment';
import type { AssignmentDetail } from '../AssignmentDetailApi';
import { TaskIcon } from '../progress/TaskIcon';
import { TaskTag } from '../TaskTag';
import { DayStrip } from './DayStrip';

/**
 * TaskTop itself uses `task` and `sendNow`. The remaining props are gathered in `days` and handed
 * to DayStrip, so a prop added here reaches DayStrip too unless it is taken out by name.
 */
interface Props {
  /**
   * Its `read_only` hides the send action inside the banner, but not the banner itself.
   */
  task: AssignmentDetail;
  /**
   * Out of reach while the task still waits or has no timetable, since DayStrip isn't rendered
   * then. The same goes for `remove`.
   */
  chooseDay: (day: AssignmentInstance) => void;
  /** Tells its students before their lesson has ended. */
  sendNow: () => void;
  /** Left out for whoever may not delete it. */
  remove?: () => void;
}

/** What there is to do, under the days on which there is. */
export function TaskTop({ task, sendNow, ...days }: Props) {
  const navigation = useNavigation();
  // The defaults let the lengths below be read when a list is left out. They step in for
  // undefined, not for null.
  const { assignment, tasks = [], timetable = [] } = task;
  // Renamed because the page params ask for `assignment_id`; the audio key is made from it as
  // well, so id 12 gives `assignmentId:12`.
  const { id: assignment_id, assignment_type, content, deadline, user, create_time } = assignment;
  // The texts are tested with `!!` below, because `'' && …` would yield the empty string itself,
  // and React Native wants strings inside a Text.
  const { count_down, format_class_name, attachments = [] } = assignment;
  const isPractice = assignment_type === 'practice';
  // Either part can be falsy: there may be no user, or no creation time. The falsy ones are
  // filtered out before joining, so the dot stands only between two parts that exist.
  const author = [user?.name, create_time && formatTime(create_time, 'YYYY.MM.DD HH:mm:ss')];

  // `timetable` follows the spread of `task` on DayStrip so that the defaulted list wins over the
  // optional field of the same name.
  return (
    <View style={layout.column}>
      {!!count_down && (
        <View style={styles.banner}>
          <Text style={styles.waits}>{count_down}</Text>
          {!task.read_only && (
            <Text style={styles.send} role="button" onPress={sendNow}>
              立即发送
            </Text>
          )}
        </View>
      )}
      {!count_down && timetable.length > 0 && (
        <DayStrip {...task} timetable={timetable} {...days} />
      )}
      <Card>
        <View style={styles.parts}>
          <View>
            <View style={styles.top}>
              <Text style={[text.title, styles.title]}>{assignment.title}</Text>
              <TaskTag type={assignment_type} />
            </View>
            {!!format_class_name && (
              <View style={styles.line}>
                <Presentation {...icon.note} />
                <Text style={[text.small, styles.whole]} numberOfLines={1}>
                  {format_class_name}
                </Text>
              </View>
            )}
          </View>
          {!!content && <FoldedText text={content} maxLines={3} />}
          {attachments.length > 0 && (
            <AttachmentsView
              attachments={attachments}
              playAudioKey={`assignmentId:${assignment_id}`}
            />
          )}
          {!!deadline && (
            <View style={styles.line}>
              <AlarmClock {...icon.small} size={16} />
              <Text style={text.bodyName}>{formatTime(deadline, 'YYYY年MM月DD日 HH:mm')}截止</Text>
            </View>
          )}
          {!isPractice && (
            <View style={styles.foot}>
              <View style={styles.whole}>
                {assignment.score_homework && (
                  <Text style={text.small}>评分：开启（{assignment.score_desc}）</Text>
                )}
                <Text style={text.small}>{author.filter(Boolean).join(' · ')}</Text>
              </View>
              {!count_down && assignment_type === 'daka' && (
                <ArrowLink
                  title="打卡统计"
                  onPress={() => jumpPage(navigation, 'assignment_daka_analyse', { assignment_id })}
                />
              )}
            </View>
          )}
          {isPractice && tasks.length > 0 && (
            <View style={styles.tasks}>
              <View style={layout.hairline} />
              {tasks.map(({ task_type, title }, place) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: none comes or goes
                <View key={place} style={styles.task}>
                  <TaskIcon type={task_type} />
                  <Text style={[text.tab, styles.whole]}>{title}</Text>
                </View>
              ))}
            </View>
          )}
        </View>
      </Card>
    </View>
  );
}

/**
 * `title` may shrink but doesn't grow, which keeps the tag right beside a short title. `whole`
 * takes the width that is left, so long names are cut within their own line.
 */
const styles = StyleSheet.create({
  banner: {
    minHeight: 48,
    marginHorizontal: space.card,
    marginBottom: space.card,
    paddingHorizontal: space.inside,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: radius.card,
    backgroundColor: color.leaveTint,
  },
  waits: { ...text.body, flex: 1, paddingVertical: 8, color: color.leave },
  send: { ...text.bodyName, lineHeight: 44, color: color.amber },
  parts: { gap: 12 },
  top: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  title: { flexShrink: 1 },
  line: { marginTop: 2, gap: 6, flexDirection: 'row', alignItems: 'center' },
  whole: { flex: 1 },
  foot: { gap: 12, flexDirection: 'row', alignItems: 'flex-end' },
  tasks: { gap: 16 },
  task: { gap: 12, flexDirection: 'row', alignItems: 'center' },
});
