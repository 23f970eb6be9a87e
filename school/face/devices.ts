/*
 * Answers requests about an org's face devices and about its scan settings. Adding a device or
 * changing its network makes a code file, whose random key stays on the device record until the
 * device counts as bound. No word comes back from a device: it is bound once its bind_time has
 * passed, and devicesOf leaves it out until then. The settings live in one record per org, which
 * is changed in place and which scanning reads again for the next scan.
 */
import { pull } from 'es-toolkit';
import type * as Api from '../../src/face/FaceRecognitionApi/devices';
import type * as Settings from '../../src/face/FaceRecognitionApi/settings';
import { now } from '../common/clock';
import { setsUp, settings } from '../common/family';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { keepCode } from '../common/qrPicture';
import { answer, type Caller, checkRight, Refusal, type Routes } from '../common/routes';
import type { School } from '../School';
import { dayTimesOf } from '../scheduling/dayTimes';
import type { DeviceRecord } from './FaceScans';
import { configOf, devicesOf } from './scanning';

/** Seconds until a device has read its code. */
const READING = 6;

interface Network {
  ssid: string;
  wifi_password: string;
}
/**
 * Refuses by throwing, so it has to run before a caller changes anything.
 */
function checkNetwork({ ssid, wifi_password }: Network) {
  if (!ssid || !wifi_password) throw new Refusal('请输入WIFI名称和密码');
}

/** Makes the code that a device reads. It holds the password, but its address tells nothing. */
function codeFor(school: School, { org }: Caller, device: DeviceRecord, network: Network) {
  // Comes before forgetCode, so that a form with an empty field leaves the device's last code as
  // it was.
  checkNetwork(network);
  // The old file has to go while device.code still names it; after the next line nothing on the
  // record would lead to it.
  forgetCode(school, device);
  device.code = crypto.randomUUID();
  return {
    device_id: device.id,
    org_name: org.name,
    qrcode_url: keepCode(school, device.code, JSON.stringify({ device: device.sn, ...network })),
  };
}

/** Once a device has read its code, nobody else is to. */
function forgetCode({ files }: School, device: DeviceRecord) {
  // Without a code nothing happens, so this may be called again and again, as it is when the
  // binding status is polled.
  if (device.code) files.delete(device.code);
  device.code = undefined;
}

const deviceOf = (school: School, { org }: Caller, id: number) =>
  find(school, org, 'faceDevices', id);

/**
 * A missing value counts as 0 and passes, as do 0 and 180; 181, -1, 2.5 and null do not.
 */
const isMinute = (value = 0) => Number.isInteger(value) && value >= 0 && value <= 180;

export const deviceRoutes: Routes = settings({
  'GET /face_recognition/face/device/list': answer<typeof Api.getFaceDeviceList>(
    (school, _, { org }) => ({
      list: devicesOf(school, org.id).map(({ id, name, sn, bind_time }) => ({
        id,
        name,
        sn,
        bind_time,
      })),
    }),
  ),
  'POST /face_recognition/face/device/activation.json': answer<
    typeof Api.requestActivationFaceDevice
  >((school, { name, ...network }, caller) => {
    const { id: org_id } = caller.org;
    if (!configOf(school, org_id)) {
      throw new Refusal('当前机构初始化设备失败，请联系客服初始化');
    }
    // codeFor checks this too, but by then the pending device would be gone and a new one added.
    checkNetwork(network);
    // Whoever has gone back to mend the form shows the new code to the same device.
    const pending = school.faceDevices.find(
      (one) => one.org_id === org_id && one.bind_time > now(),
    );
    // Bound devices of the org are left alone, as their bind_time has passed. Since a new
    // activation removes the one still waiting, an org has at most one such device.
    if (pending) {
      // Has to precede the removal: the record holds the key of its code file.
      forgetCode(school, pending);
      pull(school.faceDevices, [pending]);
    }
    const id = nextId(school, 'faceDevices');
    // Device 7 of org 3 gets the serial number TF73. Added at second 1000, it has a bind_time of
    // 1006 and shows up in lists from then on.
    const device = { id, org_id, name, sn: `TF${id}${org_id}`, bind_time: now() + READING };
    school.faceDevices.push(device);
    return codeFor(school, caller, device, network);
  }),
  'GET /face_recognition/face/device/set_network_qrcode': answer<
    typeof Api.requestUpdateFaceDeviceNetwork
  >((school, { device_id, ...network }, caller) => {
    // The request is a GET, yet it replaces the code, so the right to set up is checked before the
    // device is touched.
    checkRight(setsUp(school, caller)); // the device's last code is gone then
    return codeFor(school, caller, deviceOf(school, caller, device_id), network);
  }),
  'GET /face_recognition/face/device/bind_status': answer<typeof Api.getFaceDeviceBindStatus>(
    (school, { device_id }, caller) => {
      const device = deviceOf(school, caller, device_id);
      // The same comparison as in devicesOf, so a device is reported as bound from the very second
      // in which the list shows it.
      const bind_success = device.bind_time <= now();
      if (bind_success) forgetCode(school, device);
      return { bind_success };
    },
  ),
  'POST /face_recognition/face/device/change_name.json': answer<
    typeof Api.requestUpdateFaceDeviceName
  >((school, { device_id, name }, caller) => {
    deviceOf(school, caller, device_id).name = name;
  }),
  'POST /face_recognition/face/device/unbind.json': answer<
    typeof Api.requestUnbindFaceDeviceNetwork
  >((school, { device_id }, caller) => {
    const device = deviceOf(school, caller, device_id);
    forgetCode(school, device);
    pull(school.faceDevices, [device]);
  }),

  'GET /face_recognition/face/config': answer<typeof Settings.getFaceScanConfig>(
    (school, _, { org }) => {
      // An org without a config still gets an answer, with just the two counts; org_id is taken
      // out so that it isn't sent along.
      const { org_id, ...config } = configOf(school, org.id) ?? { org_id: org.id };
      return {
        face_config: {
          ...config,
          leave_time_range_count: dayTimesOf(school, org, 'leave').length,
        },
        device_count: devicesOf(school, org.id).length,
      };
    },
  ),
  'POST /face_recognition/face/config/update.json': answer<typeof Settings.requestUpdateFaceConfig>(
    (school, changes, { org }) => {
      const config = configOf(school, org.id);
      if (!config) throw new Refusal('当前机构初始化设备失败，请联系客服初始化');
      // What the request leaves out keeps its present value: sending just lesson_begin_minute
      // changes nothing else.
      const {
        face_scan_notify = config.face_scan_notify,
        arrival_leave_notify = config.arrival_leave_notify,
        auto_lesson_sign = config.auto_lesson_sign,
        lesson_begin_minute = config.lesson_begin_minute,
        lesson_after_minute = config.lesson_after_minute,
      } = changes;
      // Both minutes are checked before the assignment, so a refused change leaves the whole
      // config as it was.
      if (!isMinute(lesson_begin_minute) || !isMinute(lesson_after_minute)) {
        throw new Refusal('时间应在0到180分钟之间');
      }
      Object.assign(config, {
        face_scan_notify: !!face_scan_notify,
        arrival_leave_notify: !!arrival_leave_notify,
        auto_lesson_sign: !!auto_lesson_sign,
        lesson_begin_minute,
        lesson_after_minute,
      });
    },
  ),
});
