/*
 * Loads an order's receipt, turns it into print commands and shows them as a paper preview, with
 * the printer's state above and the print button below. One command list feeds both the preview
 * and, through `getBytes`, the bytes that `print` sends, so the two come from the same source.
 * Printing needs a device and a loaded receipt. The bar on top names the first obstacle, or the
 * device in use, and where something can be done about it a tap leads there.
 */
import { useNavigation } from '@react-navigation/native';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { OpenSettingsURLString } from '../../app/NativeUtils/device';
import { toast } from '../../app/NativeUtils/feedback';
import { bluetoothModule } from '../../app/NativeUtils/modules';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { studentOrderReceipt } from '../../orders/StudentOrderApi/receipt';
import { BluetoothBar } from './BluetoothBar';
import { Paper } from './Paper';
import { jumpBluetoothSettings } from './PrinterUtils';
import { print } from './print';
import { generatePrinterConfigs } from './receipt/generatePrinterConfigs';
import { getBytes } from './receipt/getBytes';
import { isOff } from './useBluetoothState';
import { usePrinter } from './usePrinter';

interface Props {
  student_order_id: number;
  /** One payment, for its voucher; otherwise all of the order. */
  client_sn?: string;
}

/** The receipt of an order as it will be printed, and the printer. */
export default function PrinterIndex({ student_order_id, client_sn }: Props) {
  const navigation = useNavigation();
  const printer = usePrinter();
  const { device } = printer;
  const load = useLoad((loading) => studentOrderReceipt({ student_order_id }, loading));
  const { data: receipt } = load;
  // Until the receipt is loaded the list is empty; after that it is built anew only when the
  // receipt or the payment number changes.
  const commands = useMemo(
    () => (receipt ? generatePrinterConfigs(receipt, client_sn) : []),
    [receipt, client_sn],
  );

  const submit = useSubmit(async () => {
    if (!device) return;
    // The device may have gone since the page learned of it, so the connection is checked at the
    // press. A check that fails counts as disconnected, and then no bytes are sent.
    if (await bluetoothModule.isConnected(device.id).catch(() => false)) {
      return print(device.id, getBytes(commands));
    }
    printer.forget();
    toast('设备已断开连接');
  });
  // Before the receipt is loaded the setting is undefined, and the next page then starts from an
  // empty one.
  const openSettings = () =>
    jumpPage(navigation, 'printer-setting', { print_setting: receipt?.print_setting });

  return (
    <Page
      right={
        receipt?.show_print_setting && (
          <HeaderButton quiet title="打印配置" onPress={openSettings} />
        )
      }
    >
      <PrinterBar {...printer} />
      <View style={styles.body}>
        <Loaded {...load}>
          {() => (
            <Scroll>
              <Paper commands={commands} />
            </Scroll>
          )}
        </Loaded>
      </View>
      <BottomBar>
        <Button title="打印" disabled={!device || !receipt} onPress={submit} />
      </BottomBar>
    </Page>
  );
}

const DENIED = 'Tovrel未获取到设备蓝牙权限，请前往打开';

/** What keeps the receipt from being printed, or who prints it. */
function PrinterBar({ device, state, isAllowed }: ReturnType<typeof usePrinter>) {
  const navigation = useNavigation();
  // The first check that applies wins: permission, then radio, then hardware. A device that is
  // still known is therefore not shown as connected while one of them stands in the way.
  if (!isAllowed || state === 'Unauthorized') {
    return <BluetoothBar title={DENIED} onPress={OpenSettingsURLString} />;
  }
  if (isOff(state)) {
    const title = 'Tovrel检测到设备蓝牙未打开，请前往打开';
    return <BluetoothBar title={title} onPress={jumpBluetoothSettings} />;
  }
  if (state === 'Unsupported') return <BluetoothBar title="当前设备不支持蓝牙功能" />;
  // While the state is unknown nothing is shown, rather than claiming that no printer is
  // connected.
  if (!state) return null;
  // The list page marks this device as chosen from the start, and tapping it there does nothing.
  const choose = () => jumpPage(navigation, 'printer_bluetooth_list', { current_device: device });
  return device ? (
    <BluetoothBar isFine title={`已连接设备:${device.name}，点击更换设备`} onPress={choose} />
  ) : (
    <BluetoothBar title="未连接打印设备，手动连接" onPress={choose} />
  );
}

const styles = StyleSheet.create({ body: { flex: 1 } });
