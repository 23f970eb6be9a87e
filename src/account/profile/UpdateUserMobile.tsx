/*
 * Lets the user enter a new mobile, have a code sent to it and save both. Both fields pass through
 * `qxMobileRegex` on each change, so the state holds the stripped text that the checks and
 * requests use. `useCodeSending` does the sending and supplies the seconds that the link counts
 * down; `useSubmit` wraps the saving.
 */
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInputInstance } from 'react-native';
import { space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { getLocalUserMobile } from '../../app/NativeUtils/store';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { qxMobileRegex } from '../../common/CommonUtils/numberInput';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { requestChangeMobile } from '../AccountApi';
import { fromSms } from '../code/fromSms';
import { SendCodeLink } from '../code/SendCodeLink';
import { useCodeSending } from '../code/useCodeSending';
import { useFromShell } from '../useFromShell';

export default function UpdateUserMobile() {
  const goBack = useGoBack();
  const [oldMobile] = useFromShell(getLocalUserMobile);
  const [mobile, setMobile] = useState('');
  // Kept as a string because a code may begin with zeros: `0071` must reach the server with all
  // four digits.
  const [logincode, setCode] = useState('');
  const codeField = useRef<TextInputInstance>(null);
  // The callback moves the focus to the code field, where the phone can offer the received code.
  const { seconds, send } = useCodeSending(() => codeField.current?.focus());

  function sendCode() {
    if (!mobile) return toast('请输入手机号');
    // Works for a number typed with spaces or dashes too, since `mobile` has already lost them:
    // `138 0000-0001` is compared as `13800000001`.
    if (mobile === oldMobile) return toast('新手机号不能和原手机号一样');
    Keyboard.dismiss();
    send(mobile);
  }

  const save = useSubmit(async () => {
    // The mobile is checked before the code, so with both fields empty only the first message
    // shows.
    if (!mobile) return toast('请输入手机号');
    if (!logincode) return toast('请输入验证码');
    await requestChangeMobile({ mobile, logincode });
    // Reached only if the server accepts the change. A refused code throws above, and the page
    // stays open with what was typed.
    goBack();
  });

  return (
    <Page right={<HeaderButton title="保存" onPress={save} />}>
      <Scroll>
        <Text style={styles.note}>更换手机号后,你加入和创建的机构都要用新的手机号登录</Text>
        <Rows>
          <FieldRow
            label="手机号"
            placeholder="请输入新的手机号"
            value={mobile}
            onChange={(typed) => setMobile(qxMobileRegex(typed))}
            keyboardType="number-pad"
            style={text.dayFigure}
          />
          <FieldRow
            ref={codeField}
            label="验证码"
            placeholder="请输入验证码"
            value={logincode}
            onChange={(typed) => setCode(qxMobileRegex(typed))}
            {...fromSms}
            style={text.dayFigure}
            right={
              <SendCodeLink
                title="获取验证码"
                seconds={seconds}
                waiting="s重新获取"
                onPress={sendCode}
              />
            }
          />
        </Rows>
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  note: { ...text.small, paddingHorizontal: space.text, paddingBottom: space.card },
});
