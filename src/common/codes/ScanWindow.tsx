/*
 * Lays dimmed areas around a clear square and, while `moves` is true, runs a line down inside it.
 * The square's side and the space above it come from the window's size, so they are worked out
 * again when the screen turns. The line is a component of its own: mounting it sets its timer and
 * turning `moves` off unmounts it, which ends timer and loop alike.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';
import { color } from '../../app/look';
import { useNativeDriver } from '../../app/useNativeDriver';

interface Props {
  /** A line runs down the window, over and over. */
  moves: boolean;
  /** Stands under it. */
  children?: ReactNode;
}

/** Dims the camera's picture around a bright square that codes are held into. */
export function ScanWindow({ moves, children }: Props) {
  const { width, height } = useWindowDimensions();
  // Taken from the shorter side, so the square fits either way up: 390 by 844 gives 273.
  const side = 0.7 * Math.min(width, height);
  // In landscape this asks for more than there is: 844 by 390 wants about 183 over a square of
  // 273, where only 117 is left, so `above` has to shrink.
  const top = 0.32 * (Math.max(width, height) - side);
  return (
    <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
      <View style={[styles.dim, styles.above, { height: top }]} />
      <View style={styles.middle}>
        <View style={[styles.dim, styles.beside]} />
        <View style={[styles.window, { width: side, height: side }]}>
          {CORNERS.map((corner, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: there are always four
            <View key={place} style={[styles.corner, corner]} />
          ))}
          {moves && <ScanLine way={side} />}
        </View>
        <View style={[styles.dim, styles.beside]} />
      </View>
      <View style={[styles.dim, styles.below]}>{children}</View>
    </View>
  );
}

function ScanLine({ way }: { way: number }) {
  // Begins one line's height above the window, whose hidden overflow clips it; at `way` it is just
  // past the lower edge, so the jump back isn't seen.
  const [place] = useState(() => new Animated.Value(-LINE));
  useEffect(() => {
    const run = Animated.loop(
      Animated.timing(place, {
        toValue: way,
        duration: 1500,
        easing: Easing.linear,
        useNativeDriver,
      }),
    );
    const timer = setTimeout(() => run.start(), 500); // the page has come in by then
    // Both are needed: within the first 500 ms only the timer exists, and left alone it would
    // start the loop after the line is gone.
    return () => {
      clearTimeout(timer);
      run.stop();
    };
  }, [place, way]);
  return <Animated.View style={[styles.line, { transform: [{ translateY: place }] }]} />;
}

const LINE = 2;
const EDGE = 4;
const CORNERS = [
  { top: 0, left: 0, borderTopWidth: EDGE, borderLeftWidth: EDGE },
  { top: 0, right: 0, borderTopWidth: EDGE, borderRightWidth: EDGE },
  { bottom: 0, left: 0, borderBottomWidth: EDGE, borderLeftWidth: EDGE },
  { bottom: 0, right: 0, borderBottomWidth: EDGE, borderRightWidth: EDGE },
];

const styles = StyleSheet.create({
  dim: { backgroundColor: '#00000080', pointerEvents: 'none' },
  above: { flexShrink: 1 }, // on a wide screen there is more need of room below
  middle: { flexDirection: 'row', pointerEvents: 'none' },
  beside: { flex: 1 },
  window: { overflow: 'hidden' },
  corner: { position: 'absolute', width: 24, height: 24, borderColor: color.blue },
  line: { height: LINE, backgroundColor: color.blue },
  below: { flexGrow: 1, pointerEvents: 'box-none' },
});
