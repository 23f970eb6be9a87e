import FileX from 'lucide-react-native/icons/file-x';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color } from '../../app/look';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { WebDocument } from '../../common/web/WebDocument';

interface Props {
  title?: string;
  url?: string;
  /** Sent along by whoever previews a file. */
  nativeName?: string;
}

/** An address of the web, or a path on the app's own host. */
const isWebAddress = (url: string) => /^(https?:\/\/|\/)/i.test(url);

/** A document that a web page shows. */
export default function CommonPreviewFileView({ title, url = '' }: Props) {
  const { bottom } = useSafeAreaInsets();
  const [busy, setBusy] = useState(true);
  const name = title || '在线文档';
  return (
    <Page name={name}>
      {isWebAddress(url) ? (
        <View style={[styles.document, { marginBottom: bottom || 20 }]}>
          <WebDocument url={url} title={name} onEnd={() => setBusy(false)} />
          {busy && <ActivityIndicator color={color.blue} style={styles.spinner} />}
        </View>
      ) : (
        <Picture icon={FileX} text="文件错误,无法预览" />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  document: { flex: 1 },
  spinner: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
