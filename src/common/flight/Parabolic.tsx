/*
 * Moves its children along a precomputed path while turning them by 60 degrees, then calls
 * `onEnd`. Two animated values run in parallel for the same duration: `place` counts steps along
 * the points, and `turn` goes from 0 to 1.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, type ViewStyle } from 'react-native';
import { useNativeDriver } from '../../app/useNativeDriver';
import { useStable } from '../../app/useStable';
import { type Flight, flightPath } from './flightPath';

interface Props {
  flight: Flight;
  /** Milliseconds. */
  duration?: number;
  style: ViewStyle;
  onEnd: () => void;
  children?: ReactNode;
}

/** One ball. It flies once, from the moment it is shown. */
export function Parabolic({ flight, duration = 350, style, onEnd, children }: Props) {
  // Computed on the first render only. A later change of `flight` has no effect on a mounted ball;
  // another flight needs a new instance.
  const [points] = useState(() => flightPath(flight));
  const [place] = useState(() => new Animated.Value(0));
  const [turn] = useState(() => new Animated.Value(0));
  // The effect depends on `end`: if its identity changed between renders, the flight would be
  // stopped and started again.
  const end = useStable(onEnd);

  useEffect(() => {
    const shared = { duration, useNativeDriver };
    const flying = Animated.parallel([
      Animated.timing(place, { ...shared, toValue: points.length, easing: Easing.linear }),
      Animated.timing(turn, { ...shared, toValue: 1 }),
    ]);
    // `finished` is false when the animation is stopped, so unmounting in mid-flight doesn't call
    // `onEnd`.
    flying.start(({ finished }) => finished && end());
    return () => flying.stop();
  }, [points, place, turn, duration, end]);

  // The indexes of the points: a `place` of 1.5 lies halfway between the second and the third.
  // `interpolate` needs at least two of them.
  const inputRange = points.map((_, step) => step);
  const along = (outputRange: number[]) => place.interpolate({ inputRange, outputRange });
  const transform = [
    { translateX: along(points.map(({ x }) => x)) },
    { translateY: along(points.map(({ y }) => y)) },
    { rotate: turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '60deg'] }) },
  ];
  return <Animated.View style={[styles.ball, style, { transform }]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({ ball: { position: 'absolute', left: 0, top: 0 } });
