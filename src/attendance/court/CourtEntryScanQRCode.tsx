import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { ask } from '../../common/ask';
import { ScanView } from '../../common/codes/ScanView';

const PREFIX = 'booking_code://';

interface Props {
  /** Gets the entry code. */
  scanQRcodeSucccess?: (code: string) => void;
}

/** Reads the code that a customer shows. */
export default function CourtEntryScanQRCode({ scanQRcodeSucccess }: Props) {
  const navigation = useNavigation();
  const goBack = useGoBack();

  // The result tells ScanView whether to go on reading: false after a hit or when the user gives
  // up, true for another try.
  async function read(code: string) {
    if (code.startsWith(PREFIX)) {
      // Leaving comes first, so that the sheet the callback opens doesn't come up over the
      // scanner.
      goBack();
      // Nothing after the prefix leaves an empty string, which is replaced so that the lookup
      // still has a code to turn down.
      scanQRcodeSucccess?.(code.slice(PREFIX.length) || 'error_code');
      return false;
    }
    const again = await ask('扫描二维码无效,是否重新扫描?', { yes: '重新扫描', no: '取消扫描' });
    if (!again) goBack();
    return again;
  }

  return (
    <Page>
      <ScanView onRead={read}>
        <View style={styles.below}>
          <Text style={styles.words}>
            {'让顾客将订单打开 (通过小程序或短信)\n然后扫描入场二维码'}
          </Text>
          <CustomButton
            style={styles.type}
            onPress={() => jumpPage(navigation, 'court_entry_input')}
          >
            <Text style={styles.typeText}>{'识别不了,手动输入>'}</Text>
          </CustomButton>
        </View>
      </ScanView>
    </Page>
  );
}

/**
 * With box-none the empty space lets touches through to what lies beneath, while the button still
 * takes its own.
 */
const styles = StyleSheet.create({
  below: {
    flex: 1,
    paddingTop: 20,
    paddingBottom: 32,
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  words: { ...text.body, textAlign: 'center', color: color.card, pointerEvents: 'none' },
  type: { height: 44, paddingHorizontal: 20, justifyContent: 'center' },
  typeText: { ...text.row, color: color.card },
});
