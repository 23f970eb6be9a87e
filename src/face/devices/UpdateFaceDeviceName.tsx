/*
 * Wraps the shared name form and ties the device id into the rename request, so that the form only
 * supplies the new name.
 */
import { NameForm } from '../../common/form/NameForm';
import { requestUpdateFaceDeviceName } from '../FaceRecognitionApi/devices';

interface Props {
  device_id: number;
  name?: string;
}

export default function UpdateFaceDeviceName({ device_id, name }: Props) {
  const rename = (name: string) => requestUpdateFaceDeviceName({ device_id, name });
  return <NameForm label="设备名" placeholder="请输入设备名称" name={name} rename={rename} />;
}
