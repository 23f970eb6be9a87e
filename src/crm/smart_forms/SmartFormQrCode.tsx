/*
 * Loads a form's QR code as base64 text, shows it with the title beneath and saves it to the album
 * on request. The same text serves both purposes: the image needs a data URI prefix, while the
 * album module gets it bare.
 */
import { Image, StyleSheet, View } from 'react-native';
import { layout, text } from '../../app/look';
import { SaveAlbumModule } from '../../app/NativeUtils/modules';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { requestAlbum } from '../../common/CommonUtils/requestPermissionAlert';
import { Button } from '../../common/controls/Button';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getSmartFormQrCode } from '../CrmApi/smartForms';

interface Props {
  /**
   * Both come from whoever opens the page. The title is just a caption and isn't needed to load
   * the code.
   */
  smart_form_id?: number;
  title?: string;
}

/** The code that parents scan to fill in a form. */
export default function SmartFormQrCode({ smart_form_id = 0, title }: Props) {
  const code = useLoad(() => getSmartFormQrCode({ smart_form_id }), { again: false });
  // The permission is asked for at the press, not when the page opens. Without it nothing is
  // saved.
  const save = async (picture: string) => {
    if (await requestAlbum()) SaveAlbumModule.saveImageToAlbum(picture);
  };
  return (
    <Page>
      <Loaded {...code}>
        {(picture) => (
          <View style={layout.column}>
            <View style={styles.card}>
              <Image
                style={styles.code}
                source={{ uri: `data:image/jpeg;base64,${picture}` }}
                accessibilityLabel="表单二维码"
              />
              <Text style={styles.title}>{title}</Text>
              <Button title="保存图片" onPress={() => save(picture)} />
            </View>
          </View>
        )}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  card: { ...layout.card, marginTop: 8, padding: 32, gap: 20, alignItems: 'center' },
  code: { width: 200, height: 200 },
  title: { ...text.small, textAlign: 'center' },
});
