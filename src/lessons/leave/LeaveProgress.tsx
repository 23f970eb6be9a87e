/*
 * Draws a request for leave as three steps in a row, joined by dashed lines. The result alone
 * decides the state of the second and third step and the colour of the line between them, while
 * the times are only captions.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Card } from '../../common/controls/Card';
import type { LeaveRequest } from '../LeaveRequest';

/**
 * A time of 0 counts as missing, like undefined, and gives an empty caption rather than a date at
 * the start of the epoch.
 */
const timeText = (seconds = 0) => (seconds ? formatTime(seconds, 'MM-DD HH:mm:ss') : '');

/** How far a request for leave has come: sent in, waiting, decided. */
export function LeaveProgress({ request: { result, create_time, reply_time } }: Props) {
  // While waiting the steps are done, now, later; after either decision they are done, done, now.
  // An agreement and a refusal look the same here.
  const isWaiting = result === 'waiting';
  return (
    <Card>
      <View style={styles.steps}>
        <Step title="提交成功" time={timeText(create_time)} state="done" />
        <View style={[styles.line, styles.doneLine]} />
        <Step title="等待处理" state={isWaiting ? 'now' : 'done'} />
        <View style={[styles.line, !isWaiting && styles.doneLine]} />
        <Step
          title="处理结果"
          time={isWaiting ? '' : timeText(reply_time)}
          state={isWaiting ? 'later' : 'now'}
        />
      </View>
    </Card>
  );
}
interface Props {
  request: LeaveRequest;
}

interface StepProps {
  title: string;
  time?: string;
  state: 'done' | 'now' | 'later';
}
/**
 * A mark that is now gets the blue border of done plus a blue fill, and one that is later keeps
 * the grey border.
 */
const Step = ({ title, time, state }: StepProps) => (
  <View style={styles.step}>
    <View style={[styles.mark, state !== 'later' && styles.done, state === 'now' && styles.now]} />
    <Text style={state === 'later' ? text.small : styles.title}>{title}</Text>
    <Text style={styles.time}>{time}</Text>
  </View>
);

/**
 * The line's top margin is 14 / 2 - 1 = 6, which puts it at the middle of the mark. A step is 88
 * wide, so 37 lie free beside its mark; the line reaches 28 into that and stops 9 short. Change
 * these sizes together.
 */
const MARK = 14;

const styles = StyleSheet.create({
  steps: { flexDirection: 'row', justifyContent: 'space-between' },
  step: { width: 88, alignItems: 'center' },
  mark: {
    width: MARK,
    height: MARK,
    marginBottom: 8,
    borderWidth: 2,
    borderRadius: MARK / 2,
    borderColor: color.edge,
  },
  done: { borderColor: color.blue },
  now: { backgroundColor: color.blue },
  title: { ...text.state, color: color.blue },
  time: { ...text.caption, minHeight: 16, marginTop: 2 },
  line: {
    flex: 1,
    marginTop: MARK / 2 - 1,
    marginHorizontal: -28, // from mark to mark
    height: 0,
    borderTopWidth: 1,
    borderStyle: 'dashed',
    borderColor: color.edge,
  },
  doneLine: { borderColor: color.blue },
});
