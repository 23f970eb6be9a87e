import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import type { PageParams } from '../../app/pageTable';
import { requestLocation } from '../../common/CommonUtils/requestPermissionAlert';

/** Opens the form that brings a device into a network: Android tells networks only with the location. */
export function useNetworkForm() {
  const navigation = useNavigation();
  return async (device?: PageParams<'bind_face_recognition_device'>) => {
    if (await requestLocation()) jumpPage(navigation, 'bind_face_recognition_device', device);
  };
}
