import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, type ViewProps } from 'react-native';
import { useStable } from './useStable';

export interface GlideProps extends Pick<ViewProps, 'style' | 'onLayout' | 'children'> {
  /** How far down it stands, in points; with `fade`, how opaque it is. */
  from: number;
  /** Where it goes, at once and whenever this changes, from wherever it is. */
  to: number;
  ms: number;
  fade?: boolean;
  /** To the right instead of down. */
  across?: boolean;
  onEnd?: () => void;
}

/** What comes and goes over a screen: a sheet, its backdrop, the search. */
export function Glide({ from, to, ms, fade, across, onEnd, style, ...view }: GlideProps) {
  const [place] = useState(() => new Animated.Value(from));
  const end = useStable(() => onEnd?.());

  useLayoutEffect(() => {
    Animated.timing(place, {
      toValue: to,
      duration: ms,
      easing: Easing.linear,
      useNativeDriver: true,
    }).start(({ finished }) => finished && end());
  }, [place, to, ms, end]);

  const move = across ? { translateX: place } : { translateY: place };
  return (
    <Animated.View style={[style, fade ? { opacity: place } : { transform: [move] }]} {...view} />
  );
}
