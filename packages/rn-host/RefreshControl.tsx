/*
 * Shows a spinner above content that is pulled down, and asks for a refresh once the pull is long
 * enough. followPull reports distances to `follow`, which moves the elements directly, and the end
 * of the pull to `release`. After that, or when `refreshing` changes, `settle` slides the content
 * to its resting place.
 */
import { type PropsWithChildren, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { RefreshControlProps } from 'react-native';
import { ActivityIndicator, Text } from 'react-native-web';
import { followPull } from './followPull';

/** Where the content rests while it is refreshed, and how far it must be pulled for that. */
const OPEN = 50;

const FILL = { flex: 1, minHeight: 0, display: 'flex', flexDirection: 'column' } as const;
const AROUND = { ...FILL, position: 'relative', overflow: 'hidden' } as const;
const SPINNER = {
  position: 'absolute',
  top: 15,
  left: 0,
  right: 0,
  display: 'none',
  alignItems: 'center',
  justifyContent: 'center',
  gap: 8,
} as const;

/** Stands before the content of a ScrollView, or round any other scroller. */
export function RefreshControl({
  refreshing,
  onRefresh,
  enabled = true,
  tintColor = '#8B8B8B',
  title,
  titleColor = tintColor,
  children,
}: PropsWithChildren<RefreshControlProps>) {
  const spinner = useRef<HTMLDivElement>(null);
  const [pulls, setPulls] = useState(0);
  // Stays true after the first pull, so the spinner is there for later ones.
  const [wasPulled, setWasPulled] = useState(false); // few ever are: the rest draw no spinner

  function place(distance: number, duration = 0) {
    // The content is whatever comes right after the spinner: the wrapper below, or the sibling
    // that a ScrollView puts there.
    const content = spinner.current?.nextElementSibling as HTMLElement | null | undefined;
    if (!spinner.current || !content) return;
    spinner.current.style.display = distance ? 'flex' : 'none';
    // At 25 pixels the spinner is half opaque, from 50 on fully.
    spinner.current.style.opacity = String(distance / OPEN);
    content.style.transition = `transform ${duration}ms`;
    // At rest the transform is removed, not set to zero.
    content.style.transform = distance ? `translateY(${distance}px)` : '';
  }
  const settle = useEffectEvent(() => place(refreshing ? OPEN : 0, 200));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a pull that led to no refresh goes back, too
  useLayoutEffect(settle, [refreshing, pulls]);

  const follow = useEffectEvent((distance: number) => {
    setWasPulled(true);
    place(distance);
  });
  const release = useEffectEvent((distance: number) => {
    if (distance >= OPEN) onRefresh?.();
    // Counting makes `settle` run even if `refreshing` stays as it was. A pull of 30 asks for
    // nothing and slides back to 0.
    setPulls(pulls + 1);
  });
  // While a refresh runs, nothing is followed, so a second pull can't ask again.
  const isOn = enabled && !refreshing && !!onRefresh;
  useLayoutEffect(() => {
    const area = spinner.current?.parentElement;
    // The cleanup that followPull returns takes its listeners off when this turns off or unmounts.
    if (isOn && area) return followPull(area, follow, release);
  }, [isOn]);

  const indicator = (
    <div ref={spinner} style={SPINNER}>
      {(refreshing || wasPulled) && (
        <>
          <ActivityIndicator size="small" color={tintColor} />
          {!!title && <Text style={{ fontSize: 13, color: titleColor }}>{title}</Text>}
        </>
      )}
    </div>
  );
  if (!children) return indicator;
  return (
    <div style={AROUND}>
      {indicator}
      <div style={FILL}>{children}</div>
    </div>
  );
}
