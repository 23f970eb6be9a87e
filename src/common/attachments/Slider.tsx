/*
 * Shows a position on a short line and lets a finger drag its knob. The parent owns `value`;
 * during a drag the place comes from `held` instead, and the parent hears only of the start and
 * the end.
 */
import { useState } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';
import { color } from '../../app/look';
import { useStable } from '../../app/useStable';

interface Props {
  /** From 0 to 1. */
  value: number;
  onSlidingStart: (value: number) => void;
  onSlidingComplete: (value: number) => void;
}

const LENGTH = 90;
const KNOB = 10;

/** A line with a knob on it that a finger can move. */
export function Slider({ value, onSlidingStart, onSlidingComplete }: Props) {
  // Keeps the value at the touch's start, so that a `value` that goes on changing doesn't pull the
  // knob from the finger.
  const [held, setHeld] = useState<{ from: number; dx: number }>();
  // From 0.5, a move of 27 gives 0.5 + 27 / 90 = 0.8; a move of 60 would pass the end and is cut
  // to 1.
  const placeAt = (dx: number) => Math.min(1, Math.max(0, (held?.from ?? value) + dx / LENGTH));

  const start = useStable(() => {
    setHeld({ from: value, dx: 0 });
    onSlidingStart(value);
  });
  const end = useStable((dx: number) => {
    // `placeAt` below still sees this render's `held`, so clearing it first doesn't lose the
    // start.
    setHeld(undefined);
    onSlidingComplete(placeAt(dx));
  });
  const [finger] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => false, // no scrolling meanwhile
      onPanResponderGrant: start,
      onPanResponderMove: (_, { dx }) => setHeld((old) => old && { ...old, dx }),
      onPanResponderRelease: (_, { dx }) => end(dx),
      // A touch that is taken away ends like a release, so the knob is not left held.
      onPanResponderTerminate: (_, { dx }) => end(dx),
    }),
  );

  return (
    <View style={styles.line}>
      <View
        style={[styles.grip, { left: placeAt(held?.dx ?? 0) * LENGTH - (GRIP - KNOB) / 2 }]}
        role="slider"
        aria-label="播放进度"
        aria-valuenow={Math.round(placeAt(held?.dx ?? 0) * 100)}
        {...finger.panHandlers}
      >
        <View style={styles.knob} />
      </View>
    </View>
  );
}

/**
 * Wider than the knob by 13 on each side. The grip's `left` takes these off, so at 0 the knob
 * itself starts at the line's start.
 */
const GRIP = 36; // what answers to the finger

const styles = StyleSheet.create({
  line: { width: LENGTH + KNOB, height: 2, borderRadius: 1, backgroundColor: color.card },
  grip: {
    position: 'absolute',
    top: 1 - GRIP / 2,
    width: GRIP,
    height: GRIP,
    alignItems: 'center',
    justifyContent: 'center',
  },
  knob: { width: KNOB, height: KNOB, borderRadius: KNOB / 2, backgroundColor: color.card },
});
