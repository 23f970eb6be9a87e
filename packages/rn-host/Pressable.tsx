import { type KeyboardEvent, type PointerEvent, useRef, useState } from 'react';
import type { GestureResponderEvent, PressableProps } from 'react-native';
import { Pressable as FullPressable, StyleSheet } from 'react-native-web';
import { View } from './plain';

/**
 * Answers to the browser's own click. react-native-web's, which also draws itself anew for each focus
 * and hovering mouse, remains where more than a press is followed.
 */
export const Pressable = (props: PressableProps) =>
  props.onLongPress || props.onPressIn || props.onPressOut ? (
    <FullPressable {...props} />
  ) : (
    <Clickable {...props} />
  );

/** Milliseconds until a touch is a press and not the start of scrolling, and until it has faded. */
const [PRESSED, FADED] = [50, 100];

function Clickable({
  children,
  style,
  disabled,
  onPress,
  accessible, // this and the next mean nothing to a browser
  hitSlop,
  ...view
}: PressableProps) {
  const [pressed, setPressed] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isDrawn = typeof children === 'function' || typeof style === 'function';
  function turn(isPressed: boolean) {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setPressed(isPressed), isPressed ? PRESSED : FADED);
  }
  const letGo = () => turn(false);
  const draw = isDrawn && {
    onPointerDown: (event: PointerEvent) => isInnermost(event) && turn(true),
    onPointerUp: letGo,
    onPointerCancel: letGo,
    onPointerLeave: letGo,
  };

  return (
    <View
      {...view}
      aria-disabled={disabled}
      tabIndex={disabled ? -1 : 0}
      style={[
        disabled ? styles.disabled : styles.enabled,
        typeof style === 'function' ? style({ pressed }) : style,
      ]}
      onClick={(event: GestureResponderEvent) => {
        if (disabled) return; // what is around it may answer
        event.stopPropagation();
        onPress?.(event);
      }}
      {...({ disabled, onKeyDown: pressByKey, ...draw } as object)}
    >
      {typeof children === 'function' ? children({ pressed }) : children}
    </View>
  );
}

const isInnermost = ({ target, currentTarget }: PointerEvent) =>
  (target as Element).closest('[tabindex]') === currentTarget;

/** Buttons do it by themselves. */
function pressByKey(event: KeyboardEvent<HTMLElement>) {
  const { key, target, currentTarget } = event;
  if (target !== currentTarget || currentTarget.matches('button')) return;
  if (key !== 'Enter' && key !== ' ') return;
  event.preventDefault(); // Space scrolls
  currentTarget.click();
}

const styles = StyleSheet.create({
  enabled: { cursor: 'pointer', touchAction: 'manipulation' } as object,
  disabled: { pointerEvents: 'box-none' },
});
