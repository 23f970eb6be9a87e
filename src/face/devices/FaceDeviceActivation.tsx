/*
 * Shows the picture of a code for a device and, when binding, polls until the school reports the
 * device as bound. The page then swaps the code for a success picture and takes the form out of
 * the navigation history, so that going back doesn't return to it. For a network update no polling
 * interval is set, and the page just presents the code.
 */
import { useNavigation } from '@react-navigation/native';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { useEffect, useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { color, radius, text } from '../../app/look';
import { leaveOut, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { ArrowLink } from '../../common/controls/ArrowLink';
import { Card } from '../../common/controls/Card';
import { Facts } from '../../common/controls/Facts';
import { Scroll } from '../../common/form/Scroll';
import { useLoad } from '../../common/load/useLoad';
import { getFaceDeviceBindStatus } from '../FaceRecognitionApi/devices';
import { PresentActivationCodeModal } from './PresentActivationCodeModal';

interface Props {
  /** The device is bound already, and only gets another network. */
  is_update_wifi?: boolean;
  device_id?: number;
  org_name?: string;
  name?: string;
  ssid?: string;
  /**
   * Without it the frame for the code is drawn with nothing inside.
   */
  qrcode_url?: string;
}

const PAUSE = 2000;

/** The code that a device reads. Whether it has done so, the school knows. */
export default function FaceDeviceActivation({
  is_update_wifi = false,
  device_id = 0,
  org_name,
  name,
  ssid,
  qrcode_url,
}: Props) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  // A ref rather than state, since flipping it must not cause a render.
  const isShown = useRef(false);
  const { data } = useLoad(
    async (): Promise<{ bind_success?: boolean }> => {
      // Read before the flag is set: in the other order the first load would already ask the
      // server instead of returning `{}`.
      const isAsked = isShown.current;
      isShown.current = true; // no device is faster than the first pause
      return isAsked ? getFaceDeviceBindStatus({ device_id }) : {};
    },
    {
      again: false,
      every: is_update_wifi ? undefined : PAUSE,
      // The default covers the empty first answer, which counts as not bound yet.
      until: ({ bind_success = false }) => bind_success,
    },
  );
  const isBound = !!data?.bind_success;
  // Acts only once `isBound` is true. Until then the form must stay in the history, because the
  // link in the card goes back to it to correct an entry.
  useEffect(() => {
    if (isBound) leaveOut(navigation, 'bind_face_recognition_device');
  }, [isBound, navigation]);

  const title = is_update_wifi ? '设备联网' : '绑定设备';
  if (isBound) {
    return (
      <Page title={title}>
        <Picture icon={CircleCheck} text="绑定成功" />
      </Page>
    );
  }
  return (
    <Page title={title}>
      <Scroll>
        <View style={styles.present}>
          <Text style={text.name}>
            {is_update_wifi ? '请出示给需要重新配网的设备' : '请出示给需要激活的设备'}
          </Text>
          <View style={styles.code}>
            {!!qrcode_url && <Image style={styles.picture} source={{ uri: qrcode_url }} />}
          </View>
          <ArrowLink title="如何出示？" onPress={() => openModal(PresentActivationCodeModal)} />
        </View>
        <Card title="设备信息" right={<ArrowLink title="返回修改" onPress={goBack} />}>
          <Facts facts={{ 绑定机构: org_name, 设备备注: name, 链接wifi: ssid }} />
        </Card>
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  present: { paddingVertical: 20, gap: 16, alignItems: 'center' },
  code: { padding: 16, borderRadius: radius.card, backgroundColor: color.card },
  picture: { width: 200, height: 200 },
});
