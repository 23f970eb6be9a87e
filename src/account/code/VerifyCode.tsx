import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { useStable } from '../../app/useStable';
import { useAppWindow } from '../../app/WindowParams';
import { requestLogin } from '../AccountApi';
import { EntryPage } from '../EntryPage';
import type { LoginReply } from '../LoginReply';
import { CodeField, LENGTH } from './CodeField';
import { SendCodeLink } from './SendCodeLink';
import { useCodeSending } from './useCodeSending';

interface Props {
  /** "00", the dialling code and the digits. */
  mobile: string;
  /** Binds this WeChat account to the mobile. */
  wechat_refresh_token?: string;
  loginSuccess?: (reply: LoginReply) => void;
}

/** Logs in with the code that an SMS brings. */
export default function VerifyCode({ mobile, wechat_refresh_token, loginSuccess }: Props) {
  const { is_debug } = useAppWindow();
  const field = useRef<TextInputInstance>(null);
  const [code, setCode] = useState('');
  const [isSending, setIsSending] = useState(false);
  const type = (typed: string) => {
    setCode(typed);
    if (typed.length === LENGTH) field.current?.blur();
  };

  const { seconds, send } = useCodeSending(() => {
    type('');
    field.current?.focus();
  });
  const sendCode = useStable(() => {
    field.current?.blur();
    send(mobile);
  });
  const begin = useCallback(() => {
    if (is_debug) return; // a test account's code is known
    const timer = setTimeout(sendCode, AFTER_SHEET);
    return () => clearTimeout(timer);
  }, [is_debug, sendCode]);

  const logIn = useCallback(() => {
    if (code.length < LENGTH) return;
    let hasLeft = false;
    setIsSending(true);
    const timer = setTimeout(async () => {
      const params = { mobile, logincode: code, wechat_refresh_token };
      const reply = await requestLogin(params).finally(() => setIsSending(false));
      if (!hasLeft) loginSuccess?.(reply);
    }, 500);
    return () => {
      hasLeft = true;
      clearTimeout(timer);
      setIsSending(false);
    };
  }, [code, mobile, wechat_refresh_token, loginSuccess]);

  // Both end when the page is left, not when it has slid away.
  useFocusEffect(begin);
  useFocusEffect(logIn);

  return (
    <EntryPage title="输入验证码">
      <View style={styles.code}>
        <CodeField ref={field} code={code} onChange={type} editable={!isSending} />
        <SendCodeLink title="重新获取" seconds={seconds} waiting="s后可重发" onPress={sendCode} />
      </View>
    </EntryPage>
  );
}

/** An iPhone shows a modal only when the sheet of the last page has gone. */
const AFTER_SHEET = 300;

const styles = StyleSheet.create({
  code: { marginTop: 24, gap: 16, alignItems: 'flex-end', alignSelf: 'flex-start' },
});
