import { type ReactElement, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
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

/** Pages without end to either side, such as weeks or months. Three are there at a time. */
export function SwipePages({ width, fill, children, onTurn }: Props) {
  const scroll = useRef<ScrollViewInstance>(null);
  const [isLocked, setLocked] = useState(false);
  const { key } = children[1];

  // biome-ignore lint/correctness/useExhaustiveDependencies: the new page stands in the middle
  useLayoutEffect(() => scroll.current?.scrollTo({ x: width, animated: false }), [key, width]);

  const settle = useDebounce((offset: number) => {
    const place = offset / width - 1;
    const way = Math.round(place);
    if (!way || Math.abs(place - way) > 0.01) return; // it is back, or a finger holds it
    setLocked(true);
    setTimeout(setLocked, 100, false);
    onTurn(way < 0 ? -1 : 1);
  }, 50);

  return (
    <ScrollView
      ref={scroll}
      style={fill ? styles.fill : styles.pages}
      horizontal
      pagingEnabled
      scrollEnabled={!isLocked}
      showsHorizontalScrollIndicator={false}
      contentOffset={{ x: width, y: 0 }}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => settle(nativeEvent.contentOffset.x)}
    >
      {children.map((page, place) => (
        <View key={page.key} style={{ width }} {...(place !== 1 && AWAY)}>
          {page}
        </View>
      ))}
    </ScrollView>
  );
}

/** Neither a screen reader nor the Tab key finds the neighbours. */
const AWAY = { 'aria-hidden': true, inert: true };

const styles = StyleSheet.create({ pages: { flexGrow: 0 }, fill: { flex: 1 } });
