import { use, useEffect, useRef, useState } from 'react';
import { Animated, useWindowDimensions } from 'react-native';
import { HAIRLINE } from '../../app/look';
import { useNativeDriver } from '../../app/useNativeDriver';
import { useStable } from '../../app/useStable';
import { PageScroll } from '../form/PageScroll';

type Id = string | number;
interface Drag {
  from: number;
  to: number;
}

/** So near to the end of the screen, the page scrolls on. */
const EDGE = 100;
const STEP = 8;

/** Where a row is while it is dragged, and how the others give way. `ids` are the rows'. */
export function useDraggedRow(ids: Id[], onMoved: (from: number, to: number) => void) {
  const [drag, setDrag] = useState<Drag>();
  /** The one that follows the finger, or still glides to its place. */
  const [lifted, setLifted] = useState<Id>();
  const [finger] = useState(() => new Animated.Value(0));
  const heights = useRef(new Map<Id, number>());
  const page = use(PageScroll);
  const { height: screen } = useWindowDimensions();
  /** How far the finger has come, where it is on the screen, and how far the page went. */
  const way = useRef({ finger: 0, y: 0, page: 0 });

  const heightAt = (place: number) => (heights.current.get(ids[place]) ?? 0) + HAIRLINE;
  const wayOf = () => way.current.finger + way.current.page;

  /** A row gives way once half of it is covered. */
  function placeUnder(from: number) {
    const step = wayOf() > 0 ? 1 : -1;
    let [to, rest] = [from, Math.abs(wayOf())];
    while (to + step in ids && rest > heightAt(to + step) / 2) {
      to += step;
      rest -= heightAt(to);
    }
    return to;
  }
  const follow = useStable(() => {
    finger.setValue(wayOf());
    if (!drag) return;
    const to = placeUnder(drag.from);
    if (to !== drag.to) setDrag({ ...drag, to });
  });

  function lift(from: number) {
    page.hold(true);
    way.current = { finger: 0, y: screen / 2, page: 0 };
    finger.stopAnimation();
    finger.setValue(0);
    setDrag({ from, to: from });
    setLifted(ids[from]);
  }
  function move(distance: number, y: number) {
    way.current = { ...way.current, finger: distance, y };
    follow();
  }
  function drop() {
    page.hold(false);
    if (!drag) return;
    const { from } = drag;
    const to = placeUnder(from);
    const step = Math.sign(to - from);
    let rest = wayOf();
    for (let place = from; place !== to; place += step) rest -= step * heightAt(place + step);
    finger.setValue(rest);
    Animated.timing(finger, { toValue: 0, duration: 150, useNativeDriver }).start(
      ({ finished }) => finished && setLifted(undefined),
    );
    setDrag(undefined);
    if (to !== from) onMoved(from, to);
  }

  const isDragged = !!drag;
  useEffect(() => {
    if (!isDragged) return;
    const timer = setInterval(() => {
      const { y } = way.current;
      const step = y < EDGE ? -STEP : y > screen - EDGE ? STEP : 0;
      if (!step) return;
      way.current.page += page.by(step);
      follow();
    }, 16);
    return () => clearInterval(timer);
  }, [isDragged, screen, page, follow]);

  return {
    isDragged,
    lift,
    move,
    drop,
    /** What moves the row, if it is this one. */
    fingerOn: (id: Id) => (id === lifted ? finger : undefined),
    keepHeight: (id: Id, height: number) => heights.current.set(id, height),
    /** How far a row gives way. */
    shiftOf(place: number) {
      if (!drag || place === drag.from) return 0;
      const height = heightAt(drag.from);
      if (place > drag.from && place <= drag.to) return -height;
      return place < drag.from && place >= drag.to ? height : 0;
    },
  };
}
