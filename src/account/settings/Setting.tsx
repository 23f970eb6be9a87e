/*
 * Shows what the shell and the server know about the user, in rows that lead on to other pages or
 * questions. The phone number, the org and the cache size come through useFromShell, which reads
 * them anew whenever the page is shown, so a change made on a page opened from here appears on
 * return. The WeChat row takes both its value and its tap from useWechatBinding. Clearing the
 * cache asks first and then measures again.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import {
  clearLocalCache,
  getLocalCacheSize,
  getLocalOrg,
  getLocalUserMobile,
} from '../../app/NativeUtils/store';
import { IS_IOS } from '../../app/NativeUtils/system';
import { openWebPage } from '../../app/NativeUtils/windows';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { useAppWindow } from '../../app/WindowParams';
import { ask } from '../../common/ask';
import { ListRow } from '../../common/controls/ListRow';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { settings } from '../../settings';
import { askToLogOut } from '../askToLogOut';
import { useFromShell } from '../useFromShell';
import { SelectAppIconModal } from './SelectAppIconModal';
import { useWechatBinding } from './useWechatBinding';

const openHelp = () => openWebPage(`${settings.webHost}/help.html`, 'Tovrel帮助');

export default function Setting() {
  const navigation = useNavigation();
  const openModal = useModal();
  // Taken from the window and not from the page's own parameters. It has two effects: on iOS it
  // adds the row for the icon, and it goes to askToLogOut with the tap on the last row.
  const { is_debug } = useAppWindow();
  // Undefined until the first reading is done, and also if the shell can't tell; hence org?.name
  // below.
  const [org] = useFromShell(getLocalOrg);
  const [mobile] = useFromShell(getLocalUserMobile);
  // Here the refresh function is kept too. Clearing the cache doesn't take the focus from the
  // page, so without a call of it the old size would stay.
  const [cacheSize, measureCache] = useFromShell(getLocalCacheSize);
  const wechat = useWechatBinding();

  async function clearCache() {
    if (!(await ask('确认清除缓存?'))) return;
    // The size is read again rather than set to 0, so the row shows what the shell reports. If the
    // shell answers false, the old size stays and a toast tells of the failure.
    if (await clearLocalCache()) measureCache();
    else toast('清除失败');
  }

  return (
    <Page title="设置">
      <Scroll>
        <Rows>
          <ListRow
            title={LocalizedString('手机号')}
            value={mobile}
            onPress={() => jumpPage(navigation, 'show_user_mobile')}
          />
          <ListRow title={LocalizedString('微信')} value={wechat.state} onPress={wechat.change} />
        </Rows>
        <Rows>
          <ListRow title={LocalizedString('功能说明')} onPress={openHelp} />
          <ListRow title={LocalizedString('清除缓存')} value={cacheSize} onPress={clearCache} />
          <ListRow
            title={LocalizedString('关于TovrelAPP')}
            onPress={() => jumpPage(navigation, 'about_us')}
          />
          {IS_IOS && is_debug && (
            <ListRow title="更改桌面图标" onPress={() => openModal(SelectAppIconModal)} />
          )}
          <ListRow
            title={LocalizedString('多语言')}
            onPress={() => jumpPage(navigation, 'change_language')}
          />
        </Rows>
        <Rows>
          <ListRow
            title={LocalizedString('切换机构')}
            value={org?.name}
            onPress={() => jumpPage(navigation, 'select_org_list', { is_change: true })}
          />
        </Rows>
        <Rows>
          <Row onPress={() => askToLogOut({ is_debug })}>
            <Text style={styles.logOut}>{LocalizedString('退出登录')}</Text>
          </Row>
        </Rows>
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  logOut: { ...text.name, flex: 1, textAlign: 'center', color: color.red },
});
