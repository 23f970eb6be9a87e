/*
 * Lists the org's devices and leads to renaming, unbinding, adding one or giving one another
 * network. A single load feeds the page: its `list` fills the blocks, and its `read_only` decides
 * whether the controls that change something appear. The forms open as pages of their own, while
 * unbinding is done here and followed by a reload.
 */
import { useNavigation } from '@react-navigation/native';
import Inbox from 'lucide-react-native/icons/inbox';
import { StyleSheet, View } from 'react-native';
import { space, text } from '../../app/look';
import { openWechatService } from '../../app/NativeUtils/device';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { chooseAction } from '../../common/choose';
import { ActionPills } from '../../common/controls/ActionPills';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  type FaceDevice,
  getFaceDeviceList,
  requestUnbindFaceDeviceNetwork,
} from '../FaceRecognitionApi/devices';
import { useNetworkForm } from './useNetworkForm';

/**
 * Serves both as the key of the menu entry and as the name marked destructive; the two must match
 * for the mark to fall on this entry.
 */
const UNBIND = '解除绑定并重置设备';

/** The org's devices, and the ways to another one. */
export default function FaceDeviceList() {
  const navigation = useNavigation();
  const openForm = useNetworkForm();
  const loaded = useLoad(getFaceDeviceList);
  // Falsy until the load has delivered, so no changing control shows before `read_only` is known.
  // The purchase button doesn't depend on it.
  const canChange = loaded.data && !loaded.data.read_only;

  // The reload waits for the request, so that the new list reflects the unbinding; a rejected
  // request skips it.
  const unbind = useSubmit(async (device_id: number) => {
    await requestUnbindFaceDeviceNetwork({ device_id });
    loaded.reload();
  });
  const openMenu = ({ id, name }: FaceDevice) =>
    chooseAction(
      {
        // The form hides the name field for an update, but the name is passed along so that the
        // activation page can show it.
        重新配网: () => openForm({ is_update_wifi: true, name, device_id: id }),
        [UNBIND]: () => unbind(id),
      },
      { destructive: UNBIND },
    );

  // A missing `list` counts as empty and shows the picture. A device without a name gets a
  // placeholder, and one without a `bind_time` has no date line.
  return (
    <Page>
      <Loaded {...loaded}>
        {({ list = [] }) => (
          <Scroll>
            {!list.length && <Picture icon={Inbox} text="暂无绑定设备" />}
            {list.map((device) => (
              <Rows key={device.id}>
                <View style={styles.device}>
                  <Text style={text.name} numberOfLines={1}>
                    {device.name || '（空）'}
                  </Text>
                  <Text style={text.small}>sn: {device.sn}</Text>
                  {!!device.bind_time && (
                    <Text style={text.small}>{formatTime(device.bind_time, 'YYYY-MM-DD')}添加</Text>
                  )}
                </View>
                {canChange && (
                  <ActionPills
                    actions={[
                      {
                        title: '修改名称',
                        onPress: () =>
                          jumpPage(navigation, 'update_face_device_name', {
                            device_id: device.id,
                            name: device.name,
                          }),
                      },
                      { title: '更多', onPress: () => openMenu(device) },
                    ]}
                  />
                )}
              </Rows>
            ))}
          </Scroll>
        )}
      </Loaded>
      <BottomBar>
        <Button kind="secondary" title="购买新设备" onPress={() => openWechatService()} />
        {canChange && <Button title="绑定新设备" onPress={() => openForm()} />}
      </BottomBar>
    </Page>
  );
}

const styles = StyleSheet.create({
  device: { paddingTop: 16, paddingHorizontal: space.inside, gap: 2 },
});
