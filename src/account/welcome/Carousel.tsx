import { type ReactElement, useEffect, useLayoutEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewInstance,
  useWindowDimensions,
  View,
} from 'react-native';
import { useStable } from '../../app/useStable';

interface Props {
  slides: ReactElement[];
  shown: number;
  onShow: (index: number) => void;
}

const PAUSE = 3000;
/** How many slides stand again at either end, so that it can go round. */
const AGAIN = 2;

/** Slides as wide as the screen that go round, by themselves or by hand. */
export function Carousel({ slides, shown, onShow }: Props) {
  const { width } = useWindowDimensions();
  const [isHeld, setIsHeld] = useState(false);
  const scroll = useRef<ScrollViewInstance>(null);
  const count = slides.length;

  const moveTo = useStable((index: number, animated: boolean) =>
    scroll.current?.scrollTo({ x: (index + AGAIN) * width, animated }),
  );
  const stay = useStable(() => moveTo(shown, false));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a slide is as wide as the screen
  useLayoutEffect(stay, [width]);
  useEffect(() => {
    if (isHeld) return;
    const timer = setTimeout(moveTo, PAUSE, shown + 1, true);
    return () => clearTimeout(timer);
  }, [shown, isHeld, moveTo]);

  function follow({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const place = nativeEvent.contentOffset.x / width - AGAIN;
    const nearest = Math.round(place);
    if (Math.abs(place - nearest) > 0.01) return; // on the move
    const index = (nearest + count) % count;
    if (index !== nearest) moveTo(index, false);
    onShow(index);
  }

  return (
    <ScrollView
      ref={scroll}
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={follow}
      onScrollBeginDrag={() => setIsHeld(true)}
      onScrollEndDrag={() => setIsHeld(false)}
    >
      {[...slides.slice(-AGAIN), ...slides, ...slides.slice(0, AGAIN)].map((slide, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a slide is its place
        <View key={place} style={{ width }} aria-hidden={place !== shown + AGAIN}>
          {slide}
        </View>
      ))}
    </ScrollView>
  );
}
