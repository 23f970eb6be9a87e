import { Alert, type AlertButton } from 'react-native';
import { dialogOpens, frontChanges } from '../app/front';
import { LocalizedString } from '../app/LocalizationUtils';

/** The system's dialog, in the user's language. */
export function showAlert(title: string, message: string | undefined, buttons: AlertButton[]) {
  dialogOpens();
  Alert.alert(
    LocalizedString(title),
    message && LocalizedString(message),
    buttons.map(({ text, style, onPress }) => ({
      text: LocalizedString(text),
      style,
      onPress() {
        frontChanges();
        onPress?.();
      },
    })),
  );
}

/** What deletes something is red without being told. */
const deletes = (text: string) => text.includes('删除');

interface Words {
  message?: string;
  yes?: string;
  no?: string;
  /** The answer undoes something. One to a question about "删除" does so by itself. */
  destructive?: boolean;
}

/** Asks in the system's dialog. Resolves with whether the user agreed. */
export const ask = (
  title: string,
  { message, yes = '确定', no = '取消', destructive = deletes(title) }: Words = {},
) =>
  new Promise<boolean>((resolve) =>
    showAlert(title, message, [
      { text: no, style: 'cancel', onPress: () => resolve(false) },
      {
        text: yes,
        style: destructive ? 'destructive' : 'default',
        onPress: () => resolve(true),
      },
    ]),
  );

/** Offers answers of its own, and "取消". Resolves with the one that is picked, or with nothing. */
export const askWhich = <Answer extends string>(
  title: string,
  answers: Answer[],
  { message, destructive = answers.find(deletes) }: { message?: string; destructive?: Answer } = {},
) =>
  new Promise<Answer | undefined>((resolve) =>
    showAlert(title, message, [
      ...answers.map((answer) => ({
        text: answer,
        style: answer === destructive ? ('destructive' as const) : ('default' as const),
        onPress: () => resolve(answer),
      })),
      { text: '取消', style: 'cancel', onPress: () => resolve(undefined) },
    ]),
  );

/** Tells what has to be read. Resolves once it has been. */
export const tell = (
  title: string,
  { message, yes = '确定' }: Pick<Words, 'message' | 'yes'> = {},
) =>
  new Promise<void>((resolve) =>
    showAlert(title, message, [{ text: yes, onPress: () => resolve() }]),
  );
