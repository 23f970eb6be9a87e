/*
 * Renders the whole text, then shortens it directly in the DOM whenever the parent's size is
 * reported.
 */
import { useLayoutEffect, useRef } from 'react';
import type { TextInstance, TextProps } from 'react-native';
import { Text } from 'react-native-web';

interface Props extends TextProps {
  children: string;
}

/** One line that loses its middle when it doesn't fit: CSS can only cut off the end. */
export function MiddleText({ ellipsizeMode, ...props }: Props) {
  const ref = useRef<TextInstance & HTMLElement>(null);
  const text = props.children;

  useLayoutEffect(() => {
    const line = ref.current;
    if (!line?.parentElement) return;
    const observer = new ResizeObserver(() => {
      // Starts from the whole text again, so a wider parent gives letters back.
      line.textContent = text;
      // Ends at 2: with 1 kept, `half - kept` would be 0 and slice(0) the whole text. Of ten
      // letters with 5 kept, the first 3 and last 2 stay.
      for (let kept = text.length - 1; kept > 1 && line.scrollWidth > line.clientWidth; kept--) {
        const half = Math.ceil(kept / 2);
        line.textContent = `${text.slice(0, half)}…${text.slice(half - kept)}`;
      }
    });
    observer.observe(line.parentElement);
    return () => observer.disconnect();
  }, [text]);

  return <Text ref={ref} {...props} />;
}
