/*
 * Shows the app's icon and slogan, its version, and the ways to the privacy policy, to customer
 * service and to the public filing registry. The debug flag of the app window goes into the
 * version text, and the filing's number and registry come from the settings. Nothing is loaded or
 * saved here: each row either shows a value or opens something else.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { openWechatService } from '../../app/NativeUtils/device';
import { openWebPage } from '../../app/NativeUtils/windows';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useAppWindow } from '../../app/WindowParams';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { settings } from '../../settings';
import { AppIcon } from '../AppIcon';
import { privacyHtml } from '../agreements';
import { TextLink } from '../TextLink';
import { versionText } from './versionText';

const { number, registry } = settings.filing;
const openFiling = () => openWebPage(`${registry}/#/Integrated/recordQuery`);

export default function AboutUs() {
  const { is_debug } = useAppWindow();
  // The initializer runs on the first render only, so later renders neither ask the native side
  // again nor change the text.
  const [version] = useState(() => versionText(is_debug));
  return (
    <Page>
      <Scroll>
        <View style={styles.top}>
          <AppIcon name="original_icon" size={80} />
          <Text style={styles.slogan}>{'专为教育培训行业\n让机构管理更轻松'}</Text>
        </View>
        <Rows>
          <ListRow title="当前版本" value={version} />
          <ListRow title="隐私政策" onPress={privacyHtml} />
          <ListRow title="联系我们" value="在线联系" onPress={() => openWechatService()} />
        </Rows>
        <TextLink title={`APP备案编号：${number}`} look={text.small} onPress={openFiling} />
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  top: { paddingTop: 24, paddingBottom: 32, gap: 16, alignItems: 'center' },
  slogan: { ...text.body, textAlign: 'center', color: color.ink2 },
});
