/*
 * Collects a network name and password, plus a device name when a new device is bound. The network
 * starts as the one the phone reports; it can be replaced by typing, from the list page, or by a
 * trip to the iOS settings. Submitting checks the fields, sends them through one of two requests,
 * and hands the answer to the page that shows the code.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import { useCallback, useEffect, useState } from 'react';
import { AppState, Linking } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { icon } from '../../app/look';
import { getCurrentWiFiSSID } from '../../app/NativeUtils/device';
import { toast } from '../../app/NativeUtils/feedback';
import { IS_IOS } from '../../app/NativeUtils/system';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useStable } from '../../app/useStable';
import { chooseAction } from '../../common/choose';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { FormNote } from '../../common/form/FormNote';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import {
  requestActivationFaceDevice,
  requestUpdateFaceDeviceNetwork,
} from '../FaceRecognitionApi/devices';

interface Props {
  /** A device of the org gets another network. Otherwise a new one is bound. */
  is_update_wifi?: boolean;
  /**
   * Seeds the name field when binding. For an update the field is hidden, and the name just
   * travels on to the next page.
   */
  name?: string;
  device_id?: number;
}

/** An iPhone that may not tell its network says so: the name is typed then. */
const UNTOLD = 'custom_input_style';

/** Asks for the network that a device is to join. The answer is a code that the device reads. */
export default function BindFaceRecognitionDevice({
  is_update_wifi = false,
  device_id = 0,
  ...device
}: Props) {
  const navigation = useNavigation();
  const [name, setName] = useState(device.name ?? '');
  const [ssid, setSsid] = useState('');
  // Only ever turned on: once the network name has to be typed, the text field stays for the life
  // of the page.
  const [isTyped, setTyped] = useState(false);
  const [wifi_password, setPassword] = useState('');
  const [isShown, setShown] = useState(false);

  // Needs a stable identity, because both effects below depend on it; a new function on each
  // render would make them run on each render. An empty answer changes nothing, so a network that
  // was filled in earlier is kept.
  const readNetwork = useStable(async () => {
    const current = await getCurrentWiFiSSID();
    if (IS_IOS && current === UNTOLD) setTyped(true);
    else if (current) setSsid(current);
  });
  useEffect(() => void readNetwork(), [readNetwork]);
  // Listens only while the page has focus; the returned function removes the listener on blur or
  // unmount.
  useFocusEffect(
    useCallback(() => {
      if (!IS_IOS) return;
      const subscription = AppState.addEventListener('change', (state) => {
        if (state === 'active') readNetwork(); // another one may have been chosen in the settings
      });
      return () => subscription.remove();
    }, [readNetwork]),
  );

  // On iOS the network is changed in the settings, and the listener above reads it again on
  // return. Elsewhere the list page calls `setSsid` with the name that was tapped.
  const chooseNetwork = () =>
    IS_IOS
      ? chooseAction({ 更换wifi: () => Linking.openURL('App-Prefs:root=WIFI').catch(() => {}) })
      : jumpPage(navigation, 'wifi_list', { didSelectedWifi: setSsid });

  const submit = useSubmit(async () => {
    // An update skips this check, as its name field isn't on the screen.
    if (!is_update_wifi && !name) return toast('请输入设备名称');
    if (!ssid) return toast(isTyped ? '请输入WIFI名称' : '请选择要连接的wifi');
    if (!wifi_password) return toast('请输入WIFI密码');
    const code = is_update_wifi
      ? await requestUpdateFaceDeviceNetwork({ ssid, wifi_password, device_id })
      : await requestActivationFaceDevice({ name, ssid, wifi_password });
    // The fields after the spread win over any of the same name in the answer.
    jumpPage(navigation, 'face_device_activation', { ...code, is_update_wifi, name, ssid });
  });

  return (
    <Page title={is_update_wifi ? '重新为设备配网' : '绑定设备'}>
      <Scroll>
        {!is_update_wifi && (
          <Rows>
            <FieldRow label="设备名" placeholder="如前台、门口等" value={name} onChange={setName} />
          </Rows>
        )}
        <FormNote>仅支持2.4GHz的无线</FormNote>
        <Rows>
          {isTyped ? (
            <FieldRow label="WIFI名称" placeholder="输入WIFI名称" value={ssid} onChange={setSsid} />
          ) : (
            <PickedRow
              label="WIFI名称"
              placeholder="选择wifi"
              value={ssid}
              onPress={chooseNetwork}
            />
          )}
          <FieldRow
            label="WIFI密码"
            placeholder="输入密码"
            value={wifi_password}
            onChange={setPassword}
            secureTextEntry={!isShown}
            autoCapitalize="none"
            autoComplete="off"
            right={
              <IconButton
                icon={isShown ? Eye : EyeOff}
                look={icon.small}
                label={isShown ? '隐藏密码' : '显示密码'}
                onPress={() => setShown(!isShown)}
              />
            }
          />
        </Rows>
      </Scroll>
      <BottomBar>
        <Button title={is_update_wifi ? '生成联网二维码' : '生成设备激活码'} onPress={submit} />
      </BottomBar>
    </Page>
  );
}
