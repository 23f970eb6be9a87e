/*
 * An explanatory sheet with a drawing made of icons: a phone with a code on it, a dashed line, and
 * a scanning device. Its button closes the sheet without a value.
 */
import QrCode from 'lucide-react-native/icons/qr-code';
import ScanFace from 'lucide-react-native/icons/scan-face';
import Smartphone from 'lucide-react-native/icons/smartphone';
import { StyleSheet, View } from 'react-native';
import { color, icon, radius } from '../../app/look';
import type { Closable } from '../../app/useModal';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';

/** Shows how the code on the phone is held before the device. */
export const PresentActivationCodeModal = ({ close }: Closable) => (
  <CommonBottomSheet title="出示激活码" hiddenTopRightCloseBtn>
    <View style={styles.picture}>
      <View style={styles.phone}>
        <Smartphone size={76} strokeWidth={1} color={color.ink} />
        <QrCode size={24} strokeWidth={1.6} color={color.blue} style={styles.code} />
      </View>
      <View style={styles.way} />
      <View style={styles.device}>
        <ScanFace {...icon.picture} color={color.ink} />
      </View>
    </View>
    <SheetButton title="知道了" onPress={() => close()} />
  </CommonBottomSheet>
);

const styles = StyleSheet.create({
  picture: {
    width: 190,
    height: 116,
    alignSelf: 'center',
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sheet,
    backgroundColor: color.mist,
  },
  phone: { alignItems: 'center', justifyContent: 'center' },
  code: { position: 'absolute' },
  way: { width: 16, borderTopWidth: 2, borderStyle: 'dashed', borderColor: color.blue },
  device: { padding: 6, borderRadius: radius.card, backgroundColor: color.card },
});
