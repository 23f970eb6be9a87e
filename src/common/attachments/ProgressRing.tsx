/*
 * Draws progress as an arc over a full circle, with the figure in the middle unless `bare` is set.
 */
import { StyleSheet, View } from 'react-native';
import { Circle, Svg } from 'react-native-svg';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  /**
   * From 0 to 100, and shown as it is, so the caller does the rounding.
   */
  percent: number;
  radius: number;
  /** Of the line. */
  width: number;
  track: string;
  ink?: string;
  /** Without its percentage. */
  bare?: boolean;
}

export function ProgressRing({ percent, radius, width, track, ink = color.blue, bare }: Props) {
  // Half of the line lies outside the radius on each side: radius 20 and width 4 need 44.
  const size = 2 * radius + width;
  // The arc is one dash of this circumference. At 25 percent and radius 20 it is about 31 of 126;
  // the gap is a whole round, so no second dash appears.
  const round = 2 * Math.PI * radius;
  const circle = { cx: size / 2, cy: size / 2, r: radius, strokeWidth: width };
  return (
    <View style={[styles.box, { width: size, height: size }]}>
      <Svg width={size} height={size} style={styles.turned}>
        <Circle {...circle} fill="none" stroke={track} />
        <Circle
          {...circle}
          fill="none"
          stroke={ink}
          strokeLinecap="round"
          strokeDasharray={[(percent / 100) * round, round]}
        />
      </Svg>
      {!bare && <Text style={styles.percent}>{percent}%</Text>}
    </View>
  );
}

/**
 * An SVG circle starts at three o'clock; the turn makes the arc start at the top.
 */
const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  percent: { ...text.ringFigure, fontSize: 10, lineHeight: 13 },
  turned: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
});
