import type { AlertButton } from 'react-native';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { showAlert } from '../ask';

/** The system's alert. Android shows a long title as the message, and can turn the buttons around. */
export function qxAlert(title: string, buttons: AlertButton[], reverseOnAndroid = false) {
  if (!IS_ANDROID) return showAlert(title, undefined, buttons);
  const [heading, message] = title.length > 10 ? ['', title] : [title];
  showAlert(heading, message, reverseOnAndroid ? buttons.toReversed() : buttons);
}
