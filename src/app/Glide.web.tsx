/*
 * Moves or fades a view with a browser animation, started anew whenever the target changes.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { type HostInstance, View } from 'react-native';
import { animate } from './animate';
import type { GlideProps } from './Glide';
import { useStable } from './useStable';

/** The same, run by the browser. */
export function Glide({ from, to, ms, fade, across, onEnd, style, ...rest }: GlideProps) {
  const view = useRef<HostInstance>(null);
  // Kept from the first render, so a later change of from doesn't make the view jump.
  const [start] = useState(() => {
    if (fade) return { opacity: from };
    return { transform: [across ? { translateX: from } : { translateY: from }] };
  });
  const end = useStable(() => onEnd?.());

  useLayoutEffect(() => {
    // Names only the target, so the browser starts from where the view stands.
    const path = fade
      ? { opacity: [to] }
      : { transform: [`translate${across ? 'X' : 'Y'}(${to}px)`] };
    return animate(view.current, path, { duration: ms, fill: 'forwards' }, end);
  }, [to, ms, fade, across, end]);

  return <View ref={view} style={[style, start]} {...rest} />;
}
