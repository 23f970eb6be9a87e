import { requireNativeComponent, type ViewProps } from 'react-native';

export interface ScannerViewProps extends Pick<ViewProps, 'style'> {
  onRead: (event: { nativeEvent: { text: string } }) => void;
}
const ScannerView = requireNativeComponent<ScannerViewProps>('RNCodeScanner');

interface Props extends Pick<ViewProps, 'style'> {
  /** Hears of a code over and over, for as long as it is in the picture. */
  onRead: (text: string) => void;
}

/** Looks through the camera for QR codes and barcodes, as long as it is drawn. */
export const CodeScanner = ({ style, onRead }: Props) => (
  <ScannerView style={style} onRead={({ nativeEvent }) => onRead(nativeEvent.text)} />
);
