import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { toast, writeLog } from '../../app/NativeUtils/feedback';
import { UMLoginModule } from '../../app/NativeUtils/modules';
import { useStable } from '../../app/useStable';
import { requestUMLogin } from '../AccountApi';
import type { LoginReply } from '../LoginReply';

/**
 * Logging in with the number of the phone's own card, on a page of the shell. That page opens by
 * itself as soon as it is ready. Gives the way to open it again, once there is one.
 */
export function useOneTapLogin(logIn: (reply: LoginReply) => void, onCancel: () => void) {
  const navigation = useNavigation();
  const [isReady, setIsReady] = useState(false);

  const open = useStable(() => {
    Keyboard.dismiss();
    UMLoginModule.getUMLoginToken(async ({ is_success, token = '', is_cancel, result, msg }) => {
      if (is_success) return logIn(await requestUMLogin({ token }));
      if (is_cancel) return onCancel();
      writeLog('RN:一键登录获取Token', JSON.stringify(result ?? {}));
      writeLog('RN:一键登录获取Token失败msg', msg ?? '');
      toast('一键登录失败');
    });
  });

  useEffect(() => {
    UMLoginModule.checkEnvAvailable((isAvailable) => {
      if (!isAvailable) return;
      UMLoginModule.accelerateLoginPage(({ is_success }) => {
        setIsReady(is_success);
        if (is_success && navigation.isFocused()) open();
      });
    });
  }, [navigation, open]);

  return isReady ? open : undefined;
}
