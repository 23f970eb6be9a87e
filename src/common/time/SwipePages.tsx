import { range } from 'es-toolkit/math';
import { type ReactElement, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { useStable } from '../../app/useStable';
import { useDebounce } from '../CommonUtils/useDebounce';

interface Props {
  /** Of a page. */
  width: number;
  /** They are as high as what is left of the screen, not as their content. */
  fill?: boolean;
  /** The page before, the one that shows and the page after, each with a key of its own. */
  children: ReactElement[];
  /** A swipe has brought in the page before or after: it is to become the middle one. */
  onTurn: (way: -1 | 1) => void;
}

/** How many pages fit on either side before the strip has to be moved back, which it is at rest. */
const ROOM = 30;
const HOME = { at: ROOM, to: ROOM };
/** A part of a page that nobody sees. */
const HAIR = 0.01;

/**
 * Pages without end to either side, such as weeks or months. Three are there at a time, on a strip
 * of empty places: the next swipe may begin while the page of the last one still comes in.
 */
export function SwipePages({ width, fill, children, onTurn }: Props) {
  const scroll = useRef<ScrollViewInstance>(null);
  /** Where the middle page stands. */
  const middle = useRef(ROOM);
  const [strip, setStrip] = useState({ middle: ROOM, moves: 0 });
  const scrollTo = (place: number) =>
    scroll.current?.scrollTo({ x: place * width, animated: false });

  // biome-ignore lint/correctness/useExhaustiveDependencies: swipes scroll by themselves
  useLayoutEffect(() => scrollTo(middle.current), [strip.moves, width]);

  /** Where it is, and the page that it moves towards. */
  const motion = useRef(HOME);
  const isTouched = useRef(false);

  const rest = useDebounce(() => {
    if (!scroll.current || isTouched.current || Math.abs(middle.current - ROOM) < 6) return;
    if (Math.abs(motion.current.at - middle.current) >= 1 - HAIR) return rest(); // turns are still to come
    middle.current = ROOM;
    motion.current = HOME;
    setStrip({ middle: ROOM, moves: strip.moves + 1 });
  }, 200);
  /** The page in front becomes the middle one; behind a busy moment it may be some pages on. */
  const follow = useStable(() => {
    const way = motion.current.at - middle.current;
    const isDrawn = strip.middle === middle.current; // with the last turn
    if (!isDrawn || Math.abs(way) < 1 - HAIR) return;
    middle.current += Math.sign(way);
    setStrip({ ...strip, middle: middle.current });
    onTurn(way < 0 ? -1 : 1);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: one turn after the other
  useEffect(follow, [follow, strip.middle]);
  function move(at: number) {
    const isOnward = at > motion.current.at;
    motion.current = { at, to: isOnward ? Math.ceil(at - HAIR) : Math.floor(at + HAIR) };
    follow();
    rest();
  }
  function touch() {
    isTouched.current = true;
    const { at, to } = motion.current;
    if (at !== to) scrollTo(to); // or the new swipe would only end the last one
  }
  function letGo() {
    isTouched.current = false;
    rest();
  }

  return (
    <ScrollView
      ref={scroll}
      style={fill ? styles.fill : styles.pages}
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      contentOffset={{ x: ROOM * width, y: 0 }}
      scrollEventThrottle={16}
      onTouchStart={touch}
      onTouchEnd={letGo}
      onTouchCancel={letGo}
      onScroll={({ nativeEvent }) => move(nativeEvent.contentOffset.x / width)}
    >
      {range(2 * ROOM + 1).map((place) => (
        // The places stay: a browser scrolls along with one that moves.
        <View key={place} style={{ width }} {...(place !== strip.middle && AWAY)}>
          {children[place - strip.middle + 1]}
        </View>
      ))}
    </ScrollView>
  );
}

/** Neither a screen reader nor the Tab key finds the neighbours. */
const AWAY = { 'aria-hidden': true, inert: true };

const styles = StyleSheet.create({ pages: { flexGrow: 0 }, fill: { flex: 1 } });
