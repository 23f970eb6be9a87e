import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Polygon, Stop } from 'react-native-svg';
import { color, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import { pyramidChart } from './pyramidChart';

interface Step {
  name: string;
  count: number;
}

/** From the tip up. The bands always have the same size: only the counts beside them change. */
const BANDS = pyramidChart([
  { value: 4, style: ['#F70A51', '#FE689D'] },
  { value: 6, style: ['#A77DFF', '#F3D1FF'] },
  { value: 8, style: ['#0072FF', '#00B2FF'] },
]);

const HEIGHT = 152;
const MIDDLE = 78;
const LABEL = 40;
const GAP = 8;

/** How many were to come, came and enrolled. */
export const TrialFunnel = ({ steps }: { steps: Step[] }) => (
  <View style={styles.funnel}>
    <Svg width={2 * MIDDLE} height={HEIGHT}>
      <Defs>
        {BANDS.map(({ style: [from, to] }) => (
          <LinearGradient key={from} id={from.slice(1)} x1="1" x2="0" y1="0" y2="0">
            <Stop offset="0" stopColor={from} />
            <Stop offset="1" stopColor={to} />
          </LinearGradient>
        ))}
      </Defs>
      {BANDS.map(({ style: [fill], points }) => (
        <Polygon
          key={fill}
          fill={`url(#${fill.slice(1)})`}
          points={points.map(([x, y]) => `${MIDDLE + x},${HEIGHT - 4 - y}`).join(' ')}
        />
      ))}
      <Path d={`M${MIDDLE} ${HEIGHT - 4}V3`} stroke="#F2F2F2" opacity={0.2} />
    </Svg>
    <View style={styles.labels}>
      {steps.map(({ name, count }) => (
        <View key={name} style={styles.step}>
          <View style={styles.line} />
          <View style={styles.label}>
            <Text style={[text.body, styles.name]} numberOfLines={1}>
              {name}
            </Text>
            <Text style={text.dayFigure}>{count}</Text>
          </View>
        </View>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  funnel: { flexDirection: 'row', alignItems: 'center' },
  labels: { flex: 1, gap: GAP, paddingTop: GAP },
  step: { height: LABEL, flexDirection: 'row', alignItems: 'center' },
  /** From the middle of the funnel. */
  line: { width: MIDDLE + 27, height: 1, marginLeft: -MIDDLE, backgroundColor: '#DDE0E6' },
  label: {
    flex: 1,
    height: LABEL,
    paddingHorizontal: 12,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: radius.picture,
    backgroundColor: color.bg,
  },
  name: { flex: 1 },
});
