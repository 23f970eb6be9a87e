/*
 * Shows the camera's picture and passes on the texts read from it. If reading ends without a
 * camera or fails, a button takes the video's place and opens a dialog where a code is typed or
 * picked. Both ways end in `read`, so the app can't tell them apart.
 */
import { useCallback, useState } from 'react';
import { View } from 'react-native';
import { color } from '../../src/app/look';
import { useStable } from '../../src/app/useStable';
import type { ScannerViewProps } from '../../src/common/codes/CodeScanner';
import { actOnPhone } from '../modules/onDemand';
import { codesAtHand } from '../modules/phone/codesAtHand';

const FILL = { width: '100%', height: '100%', objectFit: 'cover' } as const;
const DARK = { ...FILL, border: 0, color: color.card, background: color.ink, cursor: 'pointer' };

/** The camera, or a simulated phone that holds a code up for whoever has none. */
export function CodeScanner({ style, onRead }: ScannerViewProps) {
  const [hasCamera, setHasCamera] = useState(true);
  // `show` depends on this function. If it changed with each render, React would detach the ref
  // and attach it again, and reading would start over.
  const read = useStable((text: string) => onRead({ nativeEvent: { text } }));
  const show = useCallback(
    (video: HTMLVideoElement) => {
      const left = new AbortController();
      // Loads the reader only when a video is on the page. What `readCodes` resolves to decides
      // whether the video stays; a failed import counts as no camera too.
      import('./readCodes')
        .then(({ readCodes }) => readCodes(video, read, left.signal))
        .then(setHasCamera, () => setHasCamera(false));
      // React runs this when the video goes away, and the signal tells the reader to stop.
      return () => left.abort();
    },
    [read],
  );
  async function holdUp() {
    // The first code at hand is filled in beforehand; with none, the field starts empty.
    const choices = await codesAtHand();
    const { is, value } = await actOnPhone({
      title: '没有相机：出示一个码',
      yields: { name: '内容', value: choices?.[0]?.value ?? '', choices },
      ends: { cancel: '取消', success: '出示' },
    });
    // Cancelling or an empty text reports nothing, and the button stays for another try.
    if (is === 'success' && value) read(value);
  }
  return (
    <View style={style}>
      {hasCamera ? (
        <video ref={show} autoPlay muted playsInline style={FILL} />
      ) : (
        <button type="button" style={DARK} onClick={holdUp}>
          没有相机，点此出示一个码
        </button>
      )}
    </View>
  );
}
