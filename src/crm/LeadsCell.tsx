/*
 * Draws one lead as a list row in one of three looks that two flags choose between. The plain look
 * closes with the salesman and the date of assignment; the other two swap these for text lines
 * built by dueLines or endLines, which the row prints under the latest activity. The helpers only
 * read the lead, so the row keeps no state and follows its props alone.
 */
import { StyleSheet, View } from 'react-native';
import { color, radius, text } from '../app/look';
import { Text } from '../app/Text';
import { formatTime } from '../common/CommonUtils/dateTexts';
import { NameLine } from '../common/controls/NameLine';
import { Said } from '../common/controls/Said';
import { StudentAvatarView } from '../common/controls/StudentAvatarView';
import { Tag } from '../common/controls/Tag';
import type { Leads } from './Leads';

interface Props {
  item: Leads;
  /** Tells who follows the lead and when next, for lists of what is due. */
  next_follow?: boolean;
  /** Tells how the talks ended, for the public pool. */
  is_commpleted?: boolean;
}

/** A lead as a row of a list. */
export function LeadsCell({ item, next_follow, is_commpleted }: Props) {
  const { student, intention, source, latest_activity_content: said } = item;
  // In the plain look the foot row is drawn even without a source: its empty text still takes the
  // free width and so keeps the follower at the right edge. In the other looks the foot appears
  // only when there is a source.
  const isPlain = !next_follow && !is_commpleted;
  // With both flags set the due lines win, though the tag for a present student still follows
  // is_commpleted. The texts also serve as React keys, so the lines of one row must differ from
  // each other.
  const lines = next_follow ? dueLines(item) : is_commpleted ? endLines(item) : [];
  return (
    <View>
      <View style={styles.top}>
        <View style={styles.name}>
          <NameLine name={student.name}>
            {!!intention && (
              <View style={styles.grade}>
                <Text style={styles.letter}>{intention}</Text>
              </View>
            )}
            {is_commpleted && student.status === 'in_progress' && <Tag tone="blue" title="在读" />}
          </NameLine>
        </View>
        {item.have_trial_lesson && <Tag tone="orange" title="有试听安排" />}
        {item.have_paid_order && <Tag tone="grey" title="已成单" />}
      </View>
      {!!said && <Said>{said}</Said>}
      {lines.map((line) => (
        <Text key={line} style={[text.small, styles.line]}>
          {line}
        </Text>
      ))}
      {(!!source || isPlain) && (
        <View style={styles.by}>
          <Text style={[styles.caption, styles.source]} numberOfLines={1}>
            {source}
          </Text>
          {isPlain && <Follower {...item} />}
        </View>
      )}
    </View>
  );
}

/**
 * Gets the whole lead spread into its props. A missing salesman leaves an empty caption, and an
 * assigned_time of 0 counts as none.
 */
const Follower = ({ salesman, assigned_time }: Leads) => (
  <>
    {!!salesman?.avatar_uri && <StudentAvatarView style={styles.face} uri={salesman.avatar_uri} />}
    <Text style={styles.caption}>{salesman?.name}</Text>
    {!!assigned_time && (
      <Text style={[styles.caption, styles.since]}>{formatTime(assigned_time, 'YYYY.MM.DD')}</Text>
    )}
  </>
);

/**
 * The follower's line is there even with no name to put in it, while the line for the next talk
 * drops out when no time is set, so the row has one or two lines.
 */
const dueLines = ({ salesman, next_follow_time }: Leads) => [
  `跟进人：${salesman?.name ?? ''}`,
  ...(next_follow_time ? [`下次跟进：${formatTime(next_follow_time, 'YYYY-MM-DD HH:mm')}`] : []),
];

function endLines({ status, abandoned_reason = '', last_terminal_time }: Leads) {
  // Stays undefined or 0 when no end is recorded; both are falsy, so the checks below leave out
  // the time line.
  const time = last_terminal_time && formatTime(last_terminal_time, 'YYYY年MM月DD日 HH:mm:ss');
  if (status === 'finished') return time ? [`完成时间：${time}`] : [];
  if (status !== 'abandoned') return [];
  // An abandoned lead keeps its reason line even when the reason is empty. With a reason and a
  // time there are two lines, without the time just the first.
  return [`废弃原因：${abandoned_reason}`, ...(time ? [`废弃时间：${time}`] : [])];
}

const styles = StyleSheet.create({
  top: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
  grade: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.picture,
    backgroundColor: color.bg,
  },
  letter: { ...text.amount, fontSize: 14 },
  line: { marginTop: 4 },
  by: { marginTop: 8, gap: 4, flexDirection: 'row', alignItems: 'center' },
  caption: { ...text.caption, color: color.ink2 },
  source: { flex: 1 },
  face: { width: 16, height: 16, borderRadius: 8 },
  since: { marginLeft: 4 },
});
