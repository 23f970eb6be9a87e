/*
 * Requests for the devices that scan faces: listing, binding, changing the network, renaming and
 * unbinding. Binding takes two steps, as activation returns a code for the device to read and the
 * bind status is then asked for separately by device_id. The calls only pass parameters on and
 * keep nothing between them.
 */
import { get, LOADING, type Loading, post, QUIETLY, type ReadOnly } from '../../app/api';

export interface FaceDevice {
  id: number;
  name?: string;
  /** Its serial number. */
  sn?: string;
  /** Unix seconds. */
  bind_time?: number;
}
/**
 * Shows the usual loading sign unless the caller passes another one.
 */
export const getFaceDeviceList = (loading: Loading = LOADING) =>
  get<{ list?: FaceDevice[] } & ReadOnly>('/face_recognition/face/device/list', {}, loading);

interface Network {
  ssid: string;
  wifi_password: string;
}
/** A code that the device reads: it brings it into the network, and binds a new one to the org. */
interface DeviceCode {
  device_id?: number;
  org_name?: string;
  qrcode_url?: string;
}
/**
 * Takes a name and no device_id, since the device is not bound yet; the id can come back with the
 * code.
 */
export const requestActivationFaceDevice = (params: Network & { name: string }) =>
  post<DeviceCode>('/face_recognition/face/device/activation.json', params, LOADING);
/**
 * For a device that already has an id. The answer has the same shape as that of activation, so one
 * view can show either code.
 */
export const requestUpdateFaceDeviceNetwork = (params: Network & { device_id: number }) =>
  get<DeviceCode>('/face_recognition/face/device/set_network_qrcode', params, LOADING);

/**
 * Asked with QUIETLY, unlike the other calls here, which use LOADING by default.
 */
export const getFaceDeviceBindStatus = (params: { device_id: number }) =>
  get<{ bind_success?: boolean }>('/face_recognition/face/device/bind_status', params, QUIETLY);
export const requestUpdateFaceDeviceName = (params: { device_id: number; name: string }) =>
  post('/face_recognition/face/device/change_name.json', params, LOADING);
export const requestUnbindFaceDeviceNetwork = (params: { device_id: number }) =>
  post('/face_recognition/face/device/unbind.json', params, LOADING);
