/*
 * Draws a QR code with a logo and, on request, a scanner beneath it. One flag decides whether the
 * scanner is mounted and what the button says.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toast } from '../app/NativeUtils/feedback';
import { CodeScanner } from '../common/codes/CodeScanner';
import { QrCode } from '../common/codes/QrCode';
import { Button } from '../common/controls/Button';

export function Codes() {
  const [scans, setScans] = useState(false);
  // The first code read is shown and ends the scan: clearing the flag unmounts the scanner, so
  // another scan needs a new press of the button.
  const read = (text: string) => {
    toast(text);
    setScans(false);
  };
  return (
    <View style={styles.codes}>
      <QrCode
        text="https://www.example.com/booking/01234567"
        size={160}
        logo="/original_icon.svg"
      />
      {scans && <CodeScanner style={styles.scanner} onRead={read} />}
      <Button title={scans ? '停止扫码' : '扫码'} onPress={() => setScans(!scans)} />
    </View>
  );
}

const styles = StyleSheet.create({
  codes: { gap: 12, alignItems: 'center' },
  scanner: { width: 240, height: 240 },
});
