import type { ReactNode } from 'react';
import {
  Platform,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

type Passed =
  | 'onPress'
  | 'onLongPress'
  | 'onLayout'
  | 'testID'
  | 'accessible'
  | 'accessibilityLabel'
  | 'role'
  | 'aria-selected'
  | 'aria-checked';

export interface CustomButtonProps extends Pick<PressableProps, Passed> {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Drawn dimmed, and deaf. */
  disabled?: boolean;
  /** Nothing darkens while it is pressed. */
  hideShadowView?: boolean;
  /** Points around it that answer too: what is drawn small answers to 44 x 44. */
  hitSlop?: number;
}

/** The app's one pressable surface. It darkens while a finger is on it. */
export const CustomButton = ({
  style,
  disabled,
  hideShadowView,
  hitSlop,
  children,
  ...passed
}: CustomButtonProps) => (
  <Pressable
    role="button"
    accessible={!!passed.accessibilityLabel} // otherwise its texts speak for it, each for itself
    {...passed}
    style={disabled ? [styles.disabled, style] : style}
    disabled={disabled}
    hitSlop={hitSlop}
  >
    {({ pressed }) => (
      <>
        {IN_BROWSER && !!hitSlop && <View style={[styles.under, inset(-hitSlop)]} />}
        {pressed && !hideShadowView && <View style={[styles.shadow, cornersOf(style)]} />}
        {children}
      </>
    )}
  </Pressable>
);

const IN_BROWSER = Platform.OS === 'web'; // where `hitSlop` does nothing by itself

const inset = (by: number) => ({ top: by, right: by, bottom: by, left: by });

const cornersOf = (style: StyleProp<ViewStyle>) =>
  Object.fromEntries(
    Object.entries(StyleSheet.flatten(style) ?? {}).filter(([name]) => name.includes('Radius')),
  );

const under = { position: 'absolute', zIndex: -1 } as const;

const styles = StyleSheet.create({
  disabled: { opacity: 0.5 },
  under,
  shadow: { ...under, ...inset(0), backgroundColor: 'rgba(208, 207, 212, 0.5)' },
});
