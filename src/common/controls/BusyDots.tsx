/*
 * Draws three dots moved by a single looping value that runs from 0 to 1. Each dot maps that value
 * to its own height, so they can't drift apart, and unmounting stops the loop.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { color } from '../../app/look';
import { useNativeDriver } from '../../app/useNativeDriver';

const DOTS = [0, 1, 2];
const TURN = 900;

/** Something small is under way: three dots that bounce in turn. */
export function BusyDots() {
  const [time] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const bounce = Animated.loop(
      Animated.timing(time, { toValue: 1, duration: TURN, useNativeDriver }),
    );
    bounce.start();
    return () => bounce.stop();
  }, [time]);

  return (
    <View style={styles.dots} role="progressbar">
      {DOTS.map((place) => (
        <Animated.View
          key={place}
          style={[styles.dot, { transform: [{ translateY: time.interpolate(pathOf(place)) }] }]}
        />
      ))}
    </View>
  );
}

/** Up and down again, each dot a little after the one before. */
const pathOf = (place: number) => {
  // The last dot starts at 0.4, peaks at 0.6 and lands at 0.8 of a turn. The landing has to stay
  // below 1, as the input range must ascend; a fifth dot would land at 1.1.
  const start = 0.1 + place * 0.15;
  return {
    inputRange: [0, start, start + 0.2, start + 0.4, 1],
    outputRange: [0, 0, -8, 0, 0],
  };
};

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: color.blue },
});
