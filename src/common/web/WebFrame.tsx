import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { IS_ANDROID } from '../../app/NativeUtils/system';

export interface WebFrameProps {
  /** A file that ships with the app: "CAPTCHA.html". */
  page: string;
  title: string;
  /** What the page posts, and nobody else. */
  onMessage: (text: string) => void;
  /** It can't be shown. */
  onFail: () => void;
}

/** A web page in the middle of a screen. It is see-through where it draws nothing. */
export const WebFrame = ({ page, title, onMessage, onFail }: WebFrameProps) => (
  <WebView
    source={{ uri: IS_ANDROID ? `file:///android_asset/${page}` : page }}
    accessibilityLabel={title}
    style={styles.frame}
    originWhitelist={['*']} // otherwise what the page loads opens in the browser
    allowFileAccess
    onMessage={({ nativeEvent: { url, data } }) => {
      if (url.startsWith('file:') && url.endsWith(`/${page}`)) onMessage(data);
    }}
    onError={onFail}
  />
);

const styles = StyleSheet.create({ frame: { flex: 1, backgroundColor: 'transparent' } });
