/*
 * Draws the index letters and turns touches on them into `onPick`. A tap is handled by the letter
 * itself and says nothing; once the finger moves, the responder takes over and works out the
 * letter from its height on the screen. For that it needs where the bar begins, measured when a
 * touch starts, and how high a letter is, which follows from the layout. At least one letter is
 * expected.
 */
import { useRef, useState } from 'react';
import { type HostInstance, PanResponder, StyleSheet, View } from 'react-native';
import { color, layout } from '../../app/look';
import { sendFeedbackGenerator, toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { useStable } from '../../app/useStable';
import { useHeldTouches } from '../attachments/useHeldTouches';

interface Props {
  letters: string[];
  onPick: (letter: string) => void;
}
const CELL = 22;
/**
 * Padding above the first letter and below the last; `drag` takes it off before it counts letters.
 */
const EDGE = 14;

/** The letters at the edge of a list, beside its column on a tablet: a tap jumps, a drag jumps along and says where it is. */
export function LetterBar({ letters, onPick }: Props) {
  const pill = useRef<HostInstance>(null);
  const top = useRef(0);
  // The letter named last, so that moves within one letter don't repeat toast and vibration.
  const announced = useRef('');
  // Until the layout is known, letters have their full height.
  const [height, setHeight] = useState(Number.POSITIVE_INFINITY);
  /** Lower on a screen that has no room for all of them. */
  const cell = Math.min(CELL, (height - 2 * EDGE) / letters.length);

  const drag = useStable((pageY: number) => {
    // With the bar at 100 and letters of 22, a finger at 140 gives (140 - 100 - 14) / 22 = 1.18,
    // the second letter. Beyond either end the nearest letter counts.
    const place = Math.floor((pageY - top.current - EDGE) / cell);
    const letter = letters[Math.min(Math.max(place, 0), letters.length - 1)];
    if (letter !== announced.current) {
      announced.current = letter;
      sendFeedbackGenerator();
      toast(letter);
    }
    onPick(letter);
  });

  const [finger] = useState(() =>
    PanResponder.create({
      // Used only to measure in time for a drag. It returns false, so the letter under the finger
      // still gets its tap.
      onStartShouldSetPanResponderCapture() {
        pill.current?.measureInWindow((_x, y) => {
          top.current = y;
        });
        return false;
      },
      // A finger that trembles by up to 2 points is still tapping.
      onMoveShouldSetPanResponder: (_, { dy }) => Math.abs(dy) > 2,
      onPanResponderGrant() {
        // A new drag names its first letter even if the last one ended there.
        announced.current = '';
      },
      onPanResponderMove: ({ nativeEvent }) => drag(nativeEvent.pageY),
      onPanResponderRelease: ({ nativeEvent }) => drag(nativeEvent.pageY),
      onPanResponderTerminationRequest: () => false,
    }),
  );
  useHeldTouches(pill, () => true);

  return (
    <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
      <View style={[layout.column, styles.column]} pointerEvents="box-none">
        <View
          style={styles.bar}
          pointerEvents="box-none"
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        >
          <View ref={pill} style={styles.pill} {...finger.panHandlers}>
            {letters.map((letter) => (
              <Text
                key={letter}
                style={[styles.letter, cell < CELL && { height: cell, lineHeight: cell }]}
                onPress={() => onPick(letter)}
              >
                {letter}
              </Text>
            ))}
          </View>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1 },
  bar: { alignSelf: 'flex-end', flex: 1, width: 27, justifyContent: 'center' },
  pill: { paddingVertical: EDGE, userSelect: 'none' },
  letter: {
    height: CELL,
    fontSize: 13,
    lineHeight: CELL,
    textAlign: 'center',
    color: color.mute,
  },
});
