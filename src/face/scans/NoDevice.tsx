/*
 * Fills the record list's place when the day reports no devices. The day object is spread in as
 * props: it brings the page to show, the customer service link, the face mode and whether the
 * viewer may only read.
 */
import { StyleSheet, View } from 'react-native';
import { openWechatService } from '../../app/NativeUtils/device';
import { toast } from '../../app/NativeUtils/feedback';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { WebDocument } from '../../common/web/WebDocument';
import { useNetworkForm } from '../devices/useNetworkForm';
import type { FaceScanDay } from '../FaceRecognitionApi/scans';

/** Tells what devices do, and how the org gets one. */
export function NoDevice({ link_url, kf_url, face_mode, read_only }: FaceScanDay) {
  const openForm = useNetworkForm();
  // The form opens only for an org that already has a face mode. Without one the tap ends in a
  // toast that points to customer service.
  const activate = () =>
    face_mode ? openForm() : toast('当前机构初始化设备失败，请联系客服初始化');
  return (
    <>
      <View style={styles.introduction}>
        {!!link_url && <WebDocument url={link_url} title="刷脸考勤" onEnd={() => {}} />}
      </View>
      <BottomBar>
        <Button
          kind="secondary"
          title="联系客服购买设备"
          onPress={() => openWechatService(kf_url)}
        />
        {!read_only && <Button title="去激活设备" onPress={activate} />}
      </BottomBar>
    </>
  );
}

/**
 * Takes all the height that is left, so the bar stays at the bottom even when there is no link and
 * this view is empty.
 */
const styles = StyleSheet.create({ introduction: { flex: 1 } });
