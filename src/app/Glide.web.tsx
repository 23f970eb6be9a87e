import { useLayoutEffect, useRef, useState } from 'react';
import { type HostInstance, View } from 'react-native';
import type { GlideProps } from './Glide';
import { useStable } from './useStable';

interface Element {
  animate(
    path: { opacity: number[] } | { transform: string[] },
    timing: object,
  ): { onfinish: (() => void) | null };
}

/** The same, run by the browser while the screen goes on rendering. */
export function Glide({ from, to, ms, fade, onEnd, style, ...rest }: GlideProps) {
  const view = useRef<HostInstance>(null);
  const [start] = useState(fade ? { opacity: from } : { transform: [{ translateY: from }] });
  const end = useStable(() => onEnd?.());

  useLayoutEffect(() => {
    const element = view.current as unknown as Element;
    const glide = element.animate(
      fade ? { opacity: [to] } : { transform: [`translateY(${to}px)`] },
      { duration: ms, fill: 'forwards' },
    );
    glide.onfinish = end;
    return () => {
      glide.onfinish = null;
    };
  }, [to, ms, fade, end]);

  return <View ref={view} style={[style, start]} {...rest} />;
}
