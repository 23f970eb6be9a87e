/*
 * Runs WeChat login along two paths that both end in the caller's `logIn`. The returned function
 * requests a login ticket, stores it in the caller's ref and opens the mini program with it; when
 * the app becomes active again, `check` asks whether that ticket has been confirmed. The other
 * path starts with a `refreshWechatLoginResult` event, whose code is exchanged either for a login
 * or for a token that leads to binding a mobile.
 */
import { useNavigation } from '@react-navigation/native';
import { type RefObject, useEffect } from 'react';
import { AppState } from 'react-native';
import { useEvent } from '../../app/events';
import { toast, writeLog } from '../../app/NativeUtils/feedback';
import { isTablet } from '../../app/NativeUtils/system';
import { pushNative } from '../../app/NativeUtils/windows';
import { useStable } from '../../app/useStable';
import { useAppWindow } from '../../app/WindowParams';
import { useDebounce } from '../../common/CommonUtils/useDebounce';
import { settings } from '../../settings';
import { requestLoginQrcode, requestLoginStatus, requestWechatLogin } from '../AccountApi';
import type { LoginReply } from '../LoginReply';

interface Options {
  /** The login that waits for its confirmation in the mini program, if any. */
  ticket: RefObject<string>;
  logIn: (reply: LoginReply) => void;
  /** The WeChat account has no mobile yet. */
  bindMobile: (wechat_refresh_token: string) => void;
  /** It is being given one. */
  isBinding: boolean;
}

/** Logging in by WeChat. Gives the way there. */
export function useWechatLogin({ ticket, logIn, bindMobile, isBinding }: Options) {
  const navigation = useNavigation();
  const { vcIdentifier, is_debug } = useAppWindow();
  const log = (text: string) => is_debug && writeLog('RN登录模块', text);

  /** The app is in front again: the user may have confirmed. */
  const check = useStable(async () => {
    // Returning to the front for any other reason costs no request as long as no ticket has been
    // stored.
    if (!ticket.current) return;
    const reply = await requestLoginStatus({ login_ticket: ticket.current });
    // An unconfirmed login is passed over quietly and the ticket stays in the ref, so the next
    // return to the front asks again.
    if (reply.login_success) logIn(reply);
  });
  useEffect(() => {
    const listener = AppState.addEventListener('change', (state) => {
      if (state === 'active') check();
    });
    return () => listener.remove();
  }, [check]);

  const takeCode = useDebounce(async (code: string) => {
    log(`发送微信登录请求 code:${code}`);
    try {
      const reply = await requestWechatLogin({ code });
      log(`微信登录请求返回 success:${JSON.stringify(reply)}`);
      // The token decides: such a reply goes to `bindMobile` and is not a login yet.
      if (reply.wechat_refresh_token) bindMobile(reply.wechat_refresh_token);
      else logIn(reply);
    } catch (error) {
      log(`微信登录请求返回 fail:${error}`);
    } finally {
      log('微信登录请求返回 finally');
    }
  }, 500);
  useEvent('refreshWechatLoginResult', (result) => {
    // A result is ignored while a mobile is being bound or when another page has the focus, so it
    // can't disturb either of them.
    if (isBinding || !navigation.isFocused()) return;
    log(`收到登录成功监听 ${JSON.stringify(result)}`);
    if (result.is_success && result.code) takeCode(result.code);
    else toast('微信登录失败');
  });

  return async () => {
    const { login_ticket } = await requestLoginQrcode();
    if (!login_ticket) return;
    // Must be stored before the mini program opens, since `check` reads it when the user comes
    // back.
    ticket.current = login_ticket;
    const platform = isTablet() ? 'pad' : 'phone';
    pushNative(vcIdentifier, {
      nativeName: 'launch_mini_program',
      mini_program_user_name: settings.miniProgram,
      mini_program_path: `pages/app-login/app-login?login_ticket=${login_ticket}&login_ticket_platform=${platform}`,
    });
  };
}
