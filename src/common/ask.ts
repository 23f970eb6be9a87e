import { Alert } from 'react-native';

interface Words {
  message?: string;
  yes?: string;
  no?: string;
  /** The answer deletes something. */
  destructive?: boolean;
}

/** Asks in the system's dialog. Resolves with whether the user agreed. */
export const ask = (
  title: string,
  { message = '', yes = '确定', no = '取消', destructive }: Words = {},
) =>
  new Promise<boolean>((resolve) =>
    Alert.alert(title, message, [
      { text: no, style: 'cancel', onPress: () => resolve(false) },
      { text: yes, style: destructive ? 'destructive' : 'default', onPress: () => resolve(true) },
    ]),
  );
