/*
 * Keeps a page's scroll view and its measures together, so that something on the page can scroll
 * it and learn how far it really went. The view's events write position, height and content height
 * into a ref, without a render. `by` reads them, and `hold` switches the finger's own scrolling
 * off.
 */
import { clamp } from 'es-toolkit';
import { type ComponentProps, useMemo, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import type { Scrolling } from './PageScroll';

type Props = ComponentProps<typeof ScrollView>;

/** The scroll view of a page's body, and what things on it may do with it. */
export function usePageScroll() {
  const [isHeld, hold] = useState(false);
  const view = useRef<{ scrollTo(place: { y: number; animated: boolean }): void }>(null);
  const at = useRef({ y: 0, height: 0, content: 0 });

  const scrolling = useMemo<Scrolling>(
    () => ({
      hold,
      by(points) {
        const { y, height, content } = at.current;
        // Stays within the content: at 380, with 1000 points of content in a view of 600, `by(50)`
        // ends at 400 and returns 20.
        const next = clamp(y + points, 0, Math.max(0, content - height));
        // Kept at once, so a second call before the next scroll event adds to this one.
        at.current.y = next;
        view.current?.scrollTo({ y: next, animated: false });
        return next - y;
      },
    }),
    [],
  );
  const props = {
    ref: view as Props['ref'],
    scrollEnabled: !isHeld,
    scrollEventThrottle: 16,
    onScroll({ nativeEvent }) {
      at.current.y = nativeEvent.contentOffset.y;
    },
    onLayout({ nativeEvent }) {
      at.current.height = nativeEvent.layout.height;
    },
    onContentSizeChange(_, height) {
      at.current.content = height;
    },
  } satisfies Props;
  return { props, scrolling };
}
