/*
 * Draws the share of students who signed in as half a ring, with both counts as text over its
 * lower edge. SignGauge makes a percentage of the counts and gaugeOption makes the chart's options
 * of that. The text lets touches through to what lies beneath.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { ChartView } from '../../common/chart/ChartView';
import type { ChartOption } from '../../common/chart/draw';
import type { SignStatistic } from '../SignRecordApi';

const HIDDEN = { show: false };

/** Half a ring: blue over red, as far as students were there. Grey, if nobody was expected. */
function gaugeOption(share: number, total: number): ChartOption {
  // 180 to 0 degrees is the upper half of the circle. The first entry fills it as the ground and
  // the share is laid over it from the same start, so at 75 the last quarter stays red. The order
  // of the two matters: the ground must come first.
  return {
    series: {
      type: 'gauge',
      startAngle: 180,
      endAngle: 0,
      min: 0,
      max: 100,
      radius: '150%',
      center: ['50%', '85%'],
      silent: true,
      pointer: HIDDEN,
      axisLine: HIDDEN,
      axisTick: HIDDEN,
      splitLine: HIDDEN,
      axisLabel: HIDDEN,
      title: HIDDEN,
      detail: HIDDEN,
      progress: { show: true, overlap: true, roundCap: true, width: 14 },
      data: [
        { value: 99.9999, itemStyle: { color: total ? color.red : color.ring } }, // a full 100 would have no round ends
        ...(share ? [{ value: share, itemStyle: { color: color.blue } }] : []), // no dot for nobody
      ],
    },
  };
}

export function SignGauge({ signed_count = 0, not_sign_count = 0 }: SignStatistic) {
  const total = signed_count + not_sign_count;
  // With nobody expected this stays 0, where 0 / 0 would give NaN. 18 signed in and 6 not make 18
  // / 24 * 100 = 75.
  const share = total && (signed_count / total) * 100;
  // Renders with the same numbers hand the chart the same object.
  const option = useMemo(() => gaugeOption(share, total), [share, total]);
  return (
    <View>
      <ChartView option={option} height={130} />
      <View style={styles.figures} pointerEvents="none">
        <Count word="签到" count={signed_count} ink={color.blue} />
        <Count word="未签到" count={not_sign_count} ink={not_sign_count ? color.red : color.ink} />
      </View>
    </View>
  );
}

const Count = ({ word, count, ink }: { word: string; count: number; ink: string }) => (
  <Text style={text.small}>
    {word} <Text style={[text.figure, { color: ink }]}>{count}</Text> 人次
  </Text>
);

const styles = StyleSheet.create({
  figures: { position: 'absolute', right: 0, bottom: 0, left: 0, alignItems: 'center' },
});
