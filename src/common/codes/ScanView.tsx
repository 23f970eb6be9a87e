import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { color } from '../../app/look';
import { CodeScanner } from './CodeScanner';
import { ScanWindow } from './ScanWindow';

interface Props {
  /** Gets one code, however often the camera tells of it. Resolves with whether to look for another. */
  onRead: (text: string) => Promise<boolean>;
  /** Stands under the window that codes are held into. */
  children?: ReactNode;
}

/** Fills a page with the camera, which reads while the page is in front. */
export function ScanView({ onRead, children }: Props) {
  const isInFront = useIsFocused();
  const [looks, setLooks] = useState(true);
  const isTaken = useRef(false);

  async function read(text: string) {
    if (!text || isTaken.current) return;
    isTaken.current = true;
    setLooks(false);
    const again = await onRead(text);
    isTaken.current = !again;
    setLooks(again);
  }
  return (
    <View style={styles.camera}>
      {isInFront && <CodeScanner style={StyleSheet.absoluteFill} onRead={read} />}
      <ScanWindow moves={looks && isInFront}>{children}</ScanWindow>
    </View>
  );
}

const styles = StyleSheet.create({
  camera: { flex: 1, overflow: 'hidden', backgroundColor: color.ink },
});
