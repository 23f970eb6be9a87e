import { Alert, type AlertButton } from 'react-native';
import { IS_ANDROID } from '../../app/NativeUtils/system';

/** The system's alert. Android shows a long title as the message, and can turn the buttons around. */
export function qxAlert(title: string, buttons: AlertButton[], reverseOnAndroid = false) {
  if (!IS_ANDROID) return Alert.alert(title, undefined, buttons);
  const [heading, message] = title.length > 10 ? ['', title] : [title];
  Alert.alert(heading, message, reverseOnAndroid ? buttons.toReversed() : buttons);
}
