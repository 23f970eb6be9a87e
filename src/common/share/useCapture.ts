import { useRef } from 'react';
import type { HostInstance } from 'react-native';
import { captureRef } from 'react-native-view-shot';
import { hideLoading, showLoading } from '../../app/NativeUtils/feedback';
import { useIsHere } from '../../app/navigation';
import { requestAlbum } from '../CommonUtils/requestPermissionAlert';

interface Options {
  /** What the user reads meanwhile. */
  says?: string;
  /** Waits for what the view shows. Nothing is captured if that fails. */
  ready?: () => Promise<unknown>;
}

/**
 * Makes a picture of the view that gets `ref`, which may stand out of sight. `capture` resolves with
 * the picture's address or its content, or with nothing where the user doesn't allow it or
 * has left.
 *
 *   <View ref={ref} style={outOfSight} collapsable={false}>…</View>
 */
export function useCapture({ says, ready }: Options = {}) {
  const isHere = useIsHere();
  const ref = useRef<HostInstance>(null);
  async function capture(result: 'tmpfile' | 'base64' = 'tmpfile') {
    if (!(await requestAlbum())) return;
    showLoading(says);
    try {
      await ready?.();
      await new Promise<void>((settled) => setTimeout(settled, SETTLED)); // its pictures come meanwhile
      const picture = await captureRef(ref, { result });
      if (isHere()) return picture;
    } catch (error) {
      if (isHere()) throw error;
    } finally {
      hideLoading();
    }
  }
  return { ref, capture };
}

const SETTLED = 500;

/** Laid out, but never seen. */
export const outOfSight = { position: 'absolute', top: -5000, left: -5000, width: 375 } as const;
