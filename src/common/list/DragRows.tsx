import { type ReactNode, use, useLayoutEffect, useRef, useState } from 'react';
import { Animated, type HostInstance, Platform, StyleSheet } from 'react-native';
import { color, HAIRLINE } from '../../app/look';
import { useStable } from '../../app/useStable';
import { useHeldTouches } from '../attachments/useHeldTouches';
import { Rows } from '../controls/Rows';
import { PageScroll } from '../form/PageScroll';
import { DragHandle } from './DragHandle';

interface Props<Item> {
  items: Item[];
  idOf: (item: Item) => string | number;
  /** Draws the item, with the handle that it is dragged by. */
  row: (item: Item, handle: ReactNode) => ReactNode;
  /** Has the items in their new order. */
  onMoved: (items: Item[]) => void;
}

interface Drag {
  id: string | number;
  from: number;
  to: number;
}

const useNativeDriver = Platform.OS !== 'web';

/** Rows on a card that people bring into another order, for lists of a page's length. */
export function DragRows<Item>({ items, idOf, row, onMoved }: Props<Item>) {
  const [drag, setDrag] = useState<Drag>();
  /** The one that follows the finger, or still glides to its place. */
  const [lifted, setLifted] = useState<string | number>();
  const [finger] = useState(() => new Animated.Value(0));
  const heights = useRef(new Map<string | number, number>());
  const setPageScroll = use(PageScroll);
  const heightAt = (place: number) => (heights.current.get(idOf(items[place])) ?? 0) + HAIRLINE;

  /** A row gives way once the finger has covered half of it. */
  const placeUnder = (from: number, way: number) => {
    const step = way > 0 ? 1 : -1;
    let [to, rest] = [from, Math.abs(way)];
    while (items[to + step] && rest > heightAt(to + step) / 2) {
      to += step;
      rest -= heightAt(to);
    }
    return to;
  };
  const lift = (from: number) => {
    setPageScroll(false);
    finger.stopAnimation();
    finger.setValue(0);
    setDrag({ id: idOf(items[from]), from, to: from });
    setLifted(idOf(items[from]));
  };
  const move = (way: number) => {
    finger.setValue(way);
    if (!drag) return;
    const to = placeUnder(drag.from, way);
    if (to !== drag.to) setDrag({ ...drag, to });
  };
  const drop = (way: number) => {
    setPageScroll(true);
    if (!drag) return;
    const { from } = drag;
    const to = placeUnder(from, way);
    const step = Math.sign(to - from);
    let rest = way;
    for (let place = from; place !== to; place += step) rest -= step * heightAt(place + step);
    finger.setValue(rest);
    Animated.timing(finger, { toValue: 0, duration: 150, useNativeDriver }).start(
      ({ finished }) => finished && setLifted(undefined),
    );
    setDrag(undefined);
    if (to !== from) onMoved(items.toSpliced(from, 1).toSpliced(to, 0, items[from]));
  };

  const view = useRef<HostInstance>(null);
  useHeldTouches(
    view,
    useStable(() => !!drag),
  );
  /** How far a row gives way to the one that is dragged. */
  const shiftOf = (place: number) => {
    if (!drag || place === drag.from) return 0;
    const height = heightAt(drag.from);
    if (place > drag.from && place <= drag.to) return -height;
    return place < drag.from && place >= drag.to ? height : 0;
  };
  return (
    <Rows ref={view}>
      {items.map((item, place) => {
        const id = idOf(item);
        return (
          <Slot
            key={id}
            finger={id === lifted ? finger : undefined}
            shift={shiftOf(place)}
            glides={!!drag}
            onHeight={(height) => heights.current.set(id, height)}
          >
            {row(item, <DragHandle onStart={() => lift(place)} onMove={move} onEnd={drop} />)}
          </Slot>
        );
      })}
    </Rows>
  );
}

interface SlotProps {
  finger?: Animated.Value;
  shift: number;
  /** Otherwise it is where it belongs at once. */
  glides: boolean;
  onHeight: (height: number) => void;
  children: ReactNode;
}
function Slot({ finger, shift, glides, onHeight, children }: SlotProps) {
  const [y] = useState(() => new Animated.Value(0));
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
