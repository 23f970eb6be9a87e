import { Alert } from 'react-native';
import { LocalizedString } from '../app/LocalizationUtils';

interface Words {
  message?: string;
  yes?: string;
  no?: string;
  /** The answer deletes something. */
  destructive?: boolean;
}

/** Asks in the system's dialog. Resolves with whether the user agreed. */
export const ask = (title: string, { message = '', yes, no, destructive }: Words = {}) =>
  new Promise<boolean>((resolve) =>
    Alert.alert(title, message, [
      { text: no ?? LocalizedString('取消'), style: 'cancel', onPress: () => resolve(false) },
      {
        text: yes ?? LocalizedString('确定'),
        style: destructive ? 'destructive' : 'default',
        onPress: () => resolve(true),
      },
    ]),
  );
