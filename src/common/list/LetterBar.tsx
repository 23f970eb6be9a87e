import { useMemo, useRef } from 'react';
import { PanResponder, Pressable, StyleSheet, View, type ViewInstance } from 'react-native';
import { color } from '../../app/look';
import { sendFeedbackGenerator, toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { useStable } from '../../app/useStable';

interface Props {
  letters: string[];
  onPick: (letter: string) => void;
}
const CELL = 22;
const EDGE = 14;

/** The letters at the edge of a list: a tap jumps, a drag jumps along and says where it is. */
export function LetterBar({ letters, onPick }: Props) {
  const pill = useRef<ViewInstance>(null);
  const top = useRef(0);
  const announced = useRef('');

  const drag = useStable((pageY: number) => {
    const place = Math.floor((pageY - top.current - EDGE) / CELL);
    const letter = letters[Math.min(Math.max(place, 0), letters.length - 1)];
    if (letter !== announced.current) {
      announced.current = letter;
      sendFeedbackGenerator();
      toast(letter);
    }
    onPick(letter);
  });

  const { panHandlers } = useMemo(
    () =>
      PanResponder.create({
        onMoveShouldSetPanResponder: () => true,
        onPanResponderGrant: () => {
          announced.current = '';
          pill.current?.measure((_x, _y, _width, _height, _pageX, pageY) => {
            top.current = pageY;
          });
        },
        onPanResponderMove: ({ nativeEvent }) => drag(nativeEvent.pageY),
        onPanResponderRelease: ({ nativeEvent }) => drag(nativeEvent.pageY),
      }),
    [drag],
  );

  return (
    <View style={styles.bar} pointerEvents="box-none">
      <View ref={pill} style={styles.pill} {...panHandlers}>
        {letters.map((letter) => (
          <Pressable key={letter} style={styles.cell} onPress={() => onPick(letter)}>
            <Text style={styles.letter}>{letter}</Text>
          </Pressable>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, right: 0, bottom: 0, width: 27, justifyContent: 'center' },
  pill: { paddingVertical: EDGE },
  cell: { height: CELL, alignItems: 'center', justifyContent: 'center' },
  letter: { fontSize: 13, color: color.mute },
});
