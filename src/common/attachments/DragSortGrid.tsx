/*
 * Lays square cells out in three columns and lets a long press start a drag. The cell's own
 * pressable reports the long press; from the first move on, the grid's responder takes the touch
 * over. While a cell is lifted, the others already glide to the places they would have after a
 * drop. The new order is handed to `onDragRelease` only at the end, and the parent has to pass it
 * back as `items`.
 */
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { Animated, type HostInstance, PanResponder, StyleSheet, View } from 'react-native';
import { useNativeDriver } from '../../app/useNativeDriver';
import { useStable } from '../../app/useStable';
import { useHeldTouches } from './useHeldTouches';

/** What a cell's pressable needs so that a long press lifts it. */
export interface Hold {
  onLongPress: () => void;
  onPressOut: () => void;
}

interface Props<Item> {
  items: Item[];
  idOf: (item: Item) => string;
  /** Of a square cell. */
  side: number;
  cell: (item: Item, hold: Hold) => ReactNode;
  onDragStart?: () => void;
  onDragRelease: (items: Item[]) => void;
}

const COLUMNS = 3;

/** A grid whose cells can be brought into another order: a long press lifts one, the finger moves it. */
export function DragSortGrid<Item>({ items, idOf, side, cell, ...heard }: Props<Item>) {
  // `from` is an index into `items`; `x` and `y` are the finger's way since the touch was taken
  // over.
  const [drag, setDrag] = useState<{ from: number; x: number; y: number }>();
  // True once the responder has the touch, so that the pressable's `onPressOut` doesn't end the
  // drag as well.
  const followed = useRef(false);

  const spotOf = (index: number) => ({
    x: (index % COLUMNS) * side,
    y: Math.floor(index / COLUMNS) * side,
  });
  // With a side of 100, cell 0 moved by 130 and 90 rounds to column 1, row 1, which is index 4. In
  // a list of four that is cut to 3.
  const placeUnder = (from: number, dx: number, dy: number) => {
    const { x, y } = spotOf(from);
    const column = Math.min(COLUMNS - 1, Math.max(0, Math.round((x + dx) / side)));
    const row = Math.max(0, Math.round((y + dy) / side));
    return Math.min(items.length - 1, row * COLUMNS + column);
  };

  const lift = (from: number) => {
    heard.onDragStart?.();
    setDrag({ from, x: 0, y: 0 });
  };
  const drop = useStable((x: number, y: number) => {
    followed.current = false;
    // `letGo` comes here after plain taps too, when nothing is lifted.
    if (!drag) return;
    setDrag(undefined);
    heard.onDragRelease(moved(items, drag.from, placeUnder(drag.from, x, y)));
  });
  const isLifted = useStable(() => !!drag);
  const grid = useRef<HostInstance>(null);
  useHeldTouches(grid, isLifted);
  // Made once, so its handlers would keep the first render's state; they reach the current one
  // through `useStable` or the updater of `setDrag`.
  const [finger] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: isLifted,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => {
        followed.current = true;
      },
      onPanResponderMove: (_, { dx, dy }) => setDrag((old) => old && { ...old, x: dx, y: dy }),
      onPanResponderRelease: (_, { dx, dy }) => drop(dx, dy),
      onPanResponderTerminate: (_, { dx, dy }) => drop(dx, dy),
    }),
  );
  // A finger that moves leaves its pressable for the grid; one that doesn't just lets go.
  const letGo = () => setTimeout(() => followed.current || drop(0, 0));

  const order = drag ? moved(items, drag.from, placeUnder(drag.from, drag.x, drag.y)) : items;
  const height = Math.ceil(items.length / COLUMNS) * side;
  return (
    <View ref={grid} style={{ height }} {...finger.panHandlers}>
      {items.map((item, index) => {
        const lifted = drag?.from === index;
        // Found by identity, so the same object must not stand in `items` twice. The cells are
        // rendered in the old order throughout; only their positions change.
        const spot = spotOf(lifted ? index : order.indexOf(item));
        return (
          <Cell
            key={idOf(item)}
            x={spot.x + (lifted ? drag.x : 0)}
            y={spot.y + (lifted ? drag.y : 0)}
            lifted={lifted}
          >
            {cell(item, { onLongPress: () => lift(index), onPressOut: letGo })}
          </Cell>
        );
      })}
    </View>
  );
}

/**
 * `to` counts in the list without the moved item: a, b, c, d from 0 to 2 gives b, c, a, d.
 * `toSpliced` copies, so the caller's list stays as it was.
 */
function moved<Item>(items: Item[], from: number, to: number) {
  const others = items.toSpliced(from, 1);
  return others.toSpliced(to, 0, items[from]);
}

interface CellProps {
  x: number;
  y: number;
  lifted: boolean;
  children: ReactNode;
}
/** Stays under the finger while it is lifted, and glides to its place otherwise. */
function Cell({ x, y, lifted, children }: CellProps) {
  // Starts at the cell's first place, so a new cell doesn't glide in from the corner.
  const [at] = useState(() => new Animated.ValueXY({ x, y }));
  useLayoutEffect(() => {
    if (lifted) return at.setValue({ x, y });
    Animated.timing(at, { toValue: { x, y }, duration: 150, useNativeDriver }).start();
  }, [at, x, y, lifted]);

  const transform = [...at.getTranslateTransform(), { scale: lifted ? 1.06 : 1 }];
  return (
    <Animated.View style={[styles.cell, lifted && styles.lifted, { transform }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  cell: { position: 'absolute' },
  lifted: { zIndex: 1 },
});
