import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';

export interface WebDocumentProps {
  url: string;
  title: string;
  /** It is there, or can't be shown: it says so itself. */
  onEnd: () => void;
}

/** A page of the web in the middle of a screen. It can't reach the app. */
export const WebDocument = ({ url, title, onEnd }: WebDocumentProps) => (
  <WebView
    source={{ uri: url }}
    accessibilityLabel={title}
    style={styles.fill}
    originWhitelist={['http://*', 'https://*']}
    showsHorizontalScrollIndicator={false}
    showsVerticalScrollIndicator={false}
    onLoadEnd={onEnd}
  />
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
