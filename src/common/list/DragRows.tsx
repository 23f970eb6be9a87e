/*
 * Lets people reorder rows by a handle. `useDraggedRow` keeps the state of the drag: each handle
 * tells it of lift, move and drop, each `Slot` tells it its height, and it gives back where a row
 * is drawn meanwhile. The items themselves change only when the parent passes the new order that
 * `onMoved` hands it.
 */
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { Animated, type HostInstance, StyleSheet } from 'react-native';
import { color } from '../../app/look';
import { useNativeDriver } from '../../app/useNativeDriver';
import { useStable } from '../../app/useStable';
import { useHeldTouches } from '../attachments/useHeldTouches';
import { Rows } from '../controls/Rows';
import { DragHandle } from './DragHandle';
import { useDraggedRow } from './useDraggedRow';

interface Props<Item> {
  items: Item[];
  idOf: (item: Item) => string | number;
  /** Draws the item, with the handle that it is dragged by. */
  row: (item: Item, handle: ReactNode) => ReactNode;
  /** Has the items in their new order. */
  onMoved: (items: Item[]) => void;
}

/** Rows on a card that people bring into another order. They stand in a `Scroll`. */
export function DragRows<Item>({ items, idOf, row, onMoved }: Props<Item>) {
  // `to` counts without the moved item: from 0 to 2, 一二三四 first becomes 二三四 and then 二三一四. The
  // given array stays as it is.
  const drag = useDraggedRow(items.map(idOf), (from, to) =>
    onMoved(items.toSpliced(from, 1).toSpliced(to, 0, items[from])),
  );
  const view = useRef<HostInstance>(null);
  const isHeld = useStable(() => drag.isDragged);
  useHeldTouches(view, isHeld);

  return (
    <Rows ref={view}>
      {items.map((item, place) => {
        // Key and height go by id, not by place, so a `Slot` keeps its state when its row moves.
        const id = idOf(item);
        const handle = (
          <DragHandle onStart={() => drag.lift(place)} onMove={drag.move} onEnd={drag.drop} />
        );
        return (
          <Slot
            key={id}
            finger={drag.fingerOn(id)}
            shift={drag.shiftOf(place)}
            glides={drag.isDragged}
            onHeight={(height) => drag.keepHeight(id, height)}
          >
            {row(item, handle)}
          </Slot>
        );
      })}
    </Rows>
  );
}

interface SlotProps {
  /**
   * While it is given, the row follows it instead of `shift`, and is drawn above the others.
   */
  finger?: Animated.Value;
  shift: number;
  /** Otherwise it is where it belongs at once. */
  glides: boolean;
  onHeight: (height: number) => void;
  children: ReactNode;
}
function Slot({ finger, shift, glides, onHeight, children }: SlotProps) {
  const [y] = useState(() => new Animated.Value(0));
  // A layout effect runs before the screen is painted. When the drag ends, the shift is set at
  // once, so rows in their new order aren't seen with the old shift first.
  useLayoutEffect(() => {
    if (!glides) return y.setValue(shift);
    Animated.timing(y, { toValue: shift, duration: 150, useNativeDriver }).start();
  }, [y, shift, glides]);
  return (
    <Animated.View
      style={[finger && styles.lifted, { transform: [{ translateY: finger ?? y }] }]}
      onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  lifted: { zIndex: 1, backgroundColor: color.card, boxShadow: '0 0 18px #0000001F' },
});
