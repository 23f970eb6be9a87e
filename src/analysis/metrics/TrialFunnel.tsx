/*
 * Draws a funnel of three coloured bands, with a labelled count for each step joined to it by a
 * thin line. The bands are computed once, when the module loads, and don't depend on the counts;
 * the steps affect the labels alone. The drawing and the labels share the same width, so the lines
 * still begin in the funnel's middle on a narrow screen.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Polygon, Stop } from 'react-native-svg';
import { color, NARROW, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import { pyramidChart } from './pyramidChart';

/**
 * The name is also the React key of its row, so it must be unique among the steps.
 */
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

/**
 * Height and width of the viewBox. Points are given from the tip, with x to the side and y upward,
 * while SVG counts y downward: the point [10, 20] lands at 78 + 10 = 88 and 148 - 20 = 128.
 */
const HEIGHT = 152;
const WIDTH = 156;
/** Where the tip stands, a little above the lower edge. */
const TIP = HEIGHT - 4;
/**
 * Three labels take 8 + 3 × 40 + 2 × 8 = 144, which fits the height of 152; a fourth would bring
 * it to 192. Steps run from the top down but the bands from the tip up, so the last step stands
 * beside the first band.
 */
const LABEL = 40;
const GAP = 8;
/** From the funnel's edge to the labels; it begins in its middle. */
const LINE = 27;

/** How many were to come, came and enrolled. */
export function TrialFunnel({ steps }: { steps: Step[] }) {
  // On a narrow screen 156 shrinks to about 109. The viewBox keeps its size and
  // preserveAspectRatio is "none", so the funnel gets slimmer at full height. At full width a line
  // is 78 + 27 = 105 long and is pulled left by 78, which starts it at the middle and ends it 27
  // past the edge.
  const width = useWindowDimensions().width < NARROW ? WIDTH * 0.7 : WIDTH;
  return (
    <View style={styles.funnel}>
      <Svg
        width={width}
        height={HEIGHT}
        viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
        preserveAspectRatio="none"
      >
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
            points={points.map(([x, y]) => `${WIDTH / 2 + x},${TIP - y}`).join(' ')}
          />
        ))}
        <Path d={`M${WIDTH / 2} ${TIP}V3`} stroke="#F2F2F2" opacity={0.2} />
      </Svg>
      <View style={styles.labels}>
        {steps.map(({ name, count }) => (
          <View key={name} style={styles.step}>
            <View style={[styles.line, { width: width / 2 + LINE, marginLeft: -width / 2 }]} />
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
}

const styles = StyleSheet.create({
  funnel: { flexDirection: 'row', alignItems: 'center' },
  labels: { flex: 1, gap: GAP, paddingTop: GAP },
  step: { height: LABEL, flexDirection: 'row', alignItems: 'center' },
  line: { height: 1, backgroundColor: '#DDE0E6' },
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
