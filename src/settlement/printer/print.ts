import { delay } from 'es-toolkit';
import { hideLoading, showLoading, toast, writeLog } from '../../app/NativeUtils/feedback';
import { bluetoothModule } from '../../app/NativeUtils/modules';
import type { BluetoothCharacteristic } from '../../app/NativeUtils/Native';
import { IS_ANDROID } from '../../app/NativeUtils/system';

/** Milliseconds that the printer needs between two writes. */
const PAUSE = 20;

const log = (text: string) => writeLog('printer', text);
const named = ({ serviceUUID, uuid }: Partial<BluetoothCharacteristic>) =>
  `serviceUUID:${serviceUUID} characteristicUUID:${uuid}`;

/** Where a device takes what is to be printed: the last place that can be written to. */
async function getEnableCharacteristic(id: string) {
  const all = await bluetoothModule.discover(id).catch((error: unknown) => {
    writeLog('printer Error 获取特征信息失败 ', `${error}`);
    return [];
  });
  const able = all.filter((one) => one.isWritableWithoutResponse && one.serviceUUID && one.uuid);
  for (const one of able) log(named(one));
  const chosen = able.at(-1);
  log(`最终使用的特征 ${named(chosen ?? {})}`);
  return chosen;
}

/** The phone's engine has it; react-native's types don't tell. */
declare function btoa(binary: string): string;
const base64Of = (bytes: number[]) => btoa(String.fromCharCode(...bytes));

/** Sends what is to be printed, and tells how that went. */
export async function print(id: string, lists: number[][]) {
  const place = await getEnableCharacteristic(id);
  if (!place) return toast('该设备不支持打印');
  const writes = (IS_ANDROID ? lists : [lists.flat()]).map(base64Of);
  if (IS_ANDROID) showLoading('任务发送中');
  try {
    for (const [index, base64] of writes.entries()) {
      if (index) await delay(PAUSE);
      writeLog('printer ', `sub_base64:${base64}:timer:${index}`);
      const { serviceUUID, uuid } = place;
      const reply = await bluetoothModule.writeWithoutResponse(id, serviceUUID, uuid, base64);
      writeLog('printer ', `timer: ${index} res: ${JSON.stringify(reply)}`);
    }
    toast('打印任务发送成功');
  } catch (error) {
    writeLog('printer Error', `${error}`);
    toast('打印失败(1)');
  } finally {
    if (IS_ANDROID) hideLoading();
  }
}
