import type { ComponentType } from 'react';

// biome-ignore lint/suspicious/noExplicitAny: each view has properties of its own
type NativeView = ComponentType<any>;

/** The native views by name. The shell adds its own. */
export const nativeViews: Record<string, NativeView> = {};

export const requireNativeComponent =
  (name: string): NativeView =>
  (props) => {
    const View = nativeViews[name];
    return View ? <View {...props} /> : null;
  };
