/*
 * Turns a finger on the grip into three calls: start, moves, end. The responder is made once and
 * kept in state, so it reaches the props through `useStable`. The end is told both when the finger
 * lifts and when the touch is taken away, so a drag that began doesn't stay open.
 */
import GripVertical from 'lucide-react-native/icons/grip-vertical';
import { use, useState } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';
import { color, icon } from '../../app/look';
import { useStable } from '../../app/useStable';
import { Fixed } from '../load/Fixed';

interface Props {
  onStart: () => void;
  /** How far the finger has come, and where on the screen it is. */
  onMove: (way: number, y: number) => void;
  onEnd: () => void;
}

/** What a row is held and dragged by. */
export function DragHandle(props: Props) {
  const start = useStable(props.onStart);
  const move = useStable(props.onMove);
  const end = useStable(props.onEnd);
  const [finger] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      // Refuses to hand the touch over, for instance to a scroll view around the row.
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: start,
      onPanResponderMove: (_, { dy, moveY }) => move(dy, moveY),
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
    }),
  );
  // Under a truthy `Fixed` there is no grip. The hooks stand above, as they must run in every
  // render.
  if (use(Fixed)) return null;
  return (
    <View style={styles.handle} aria-label="拖动排序" {...finger.panHandlers}>
      <GripVertical {...icon.small} color={color.arrow} />
    </View>
  );
}

const styles = StyleSheet.create({
  handle: {
    width: 44,
    height: 44,
    marginRight: -12,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
