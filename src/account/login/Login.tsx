/*
 * Collects a phone number and the agreement, then sends the user on by SMS code, one tap, WeChat
 * or a test account's code. All of these hand their reply to `logIn`, which stores it and leaves
 * the page. A WeChat account without a mobile turns the same page into a binding form: its refresh
 * token is kept, the other ways in are hidden, and the token travels along to the code page.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { isWXAppInstalled } from '../../app/NativeUtils/device';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { useModalFocus } from '../../app/useModalFocus';
import { useAppWindow } from '../../app/WindowParams';
import { Arrow } from '../../common/controls/Arrow';
import { Button } from '../../common/controls/Button';
import { requestLogin } from '../AccountApi';
import { EntryPage } from '../EntryPage';
import type { LoginReply } from '../LoginReply';
import { AgreementRow } from './AgreementRow';
import { AgreementSheet } from './AgreementSheet';
import { DebugRow, type TestAccount } from './DebugRow';
import { PhoneField } from './PhoneField';
import { useLogIn } from './useLogIn';
import { useOneTapLogin } from './useOneTapLogin';
import { useWechatLogin } from './useWechatLogin';
import { WechatMark } from './WechatMark';

/** Where every use of the app begins: by phone and SMS, by one tap, or by WeChat. */
export default function Login() {
  const navigation = useNavigation();
  const openModal = useModal();
  const { is_debug } = useAppWindow();
  const field = useModalFocus();
  // The ref is read only when the timer fires, so a field that is gone by then is simply skipped.
  const focusSoon = () => setTimeout(() => field.ref.current?.focus(), 200); // in front again

  const [phone, setPhone] = useState('');
  const [dialCode, setDialCode] = useState('86');
  const [isAgreed, setIsAgreed] = useState(false);
  // The function itself is passed, so React calls it once for the first render and keeps the
  // answer.
  const [hasWechat] = useState(isWXAppInstalled);
  /** A WeChat account that waits for its mobile. */
  const [wechat_refresh_token, setWechat] = useState('');
  const isBinding = !!wechat_refresh_token;
  const [testCode, setTestCode] = useState('');
  // Dialling code 852 and phone 91234567 give 0085291234567.
  const mobile = `00${dialCode}${phone}`;

  // A test code belongs to one account, so any edit of the number drops it and the button returns
  // to the SMS way.
  const type = (typed: string) => {
    setPhone(typed);
    setTestCode('');
  };
  // A non-empty token is what switches the page to binding. The number typed before is cleared.
  const bindMobile = (token: string) => {
    type('');
    setWechat(token);
    focusSoon();
  };
  // Going back out of binding: without the token, the page shows the normal login again.
  const startOver = () => {
    type('');
    setWechat('');
  };

  // A ref rather than state: it is shared with the WeChat hook, and changing it needs no render.
  const ticket = useRef('');
  const enter = useLogIn();
  // The ticket is emptied first, whichever way the reply came, so that a pending WeChat login
  // isn't followed up after this one.
  const logIn = (reply: LoginReply) => {
    ticket.current = '';
    enter(reply);
  };
  const openOneTap = useOneTapLogin(logIn, focusSoon);
  const openWechat = useWechatLogin({ ticket, logIn, bindMobile, isBinding });

  const openCountries = () =>
    jumpPage(navigation, 'country_list', {
      didSelectCountry({ code }) {
        setDialCode(code);
        focusSoon();
      },
    });
  // Sets the number directly, as `type` would clear the test code. The agreement is ticked too, so
  // the next press logs in without the sheet.
  const chooseAccount = (account: TestAccount) => {
    setDialCode('86');
    setPhone(account.mobile);
    setTestCode(account.logincode);
    setIsAgreed(true);
  };

  /** Goes on once the user has agreed, which they are asked for if they haven't. */
  async function agreed(goOn: () => void) {
    Keyboard.dismiss();
    // A sheet closed without consent gives no true, and the step the user wanted is dropped.
    if (!isAgreed && !(await openModal(AgreementSheet))) return;
    setIsAgreed(true);
    goOn();
  }
  // The code page gets `logIn` as its callback, so a login completed there ends the same way as
  // one from here.
  const verify = () =>
    jumpPage(navigation, 'verify_code', { mobile, wechat_refresh_token, loginSuccess: logIn });
  const logInAtOnce = async () => logIn(await requestLogin({ mobile, logincode: testCode }));
  // An empty number gives only a toast. With a number, a test code logs in directly and its
  // absence leads to the SMS code.
  const submit = () => (phone ? agreed(testCode ? logInAtOnce : verify) : toast('请输入手机号'));

  return (
    <EntryPage
      title={isBinding ? '请绑定手机号' : '手机号登录'}
      left={!isBinding && <View />}
      right={is_debug && !isBinding && <DebugRow onAccount={chooseAccount} />}
      onBack={startOver}
      beside={openOneTap && !isBinding && <OneTapLink onPress={openOneTap} />}
    >
      <PhoneField
        {...field}
        phone={phone}
        onChange={type}
        onSubmit={submit}
        code={dialCode}
        onPressCode={openCountries}
      />
      <AgreementRow isAgreed={isAgreed} onToggle={() => setIsAgreed(!isAgreed)} />
      <View style={styles.buttons}>
        <Button
          title={testCode ? '直接登录' : '继续'}
          testID="login-continue-btn"
          onPress={submit}
        />
        {hasWechat && !isBinding && (
          <Button
            title="微信登录"
            kind="wechat"
            icon={WechatMark}
            onPress={() => agreed(openWechat)}
          />
        )}
      </View>
    </EntryPage>
  );
}

const OneTapLink = ({ onPress }: { onPress: () => void }) => (
  <CustomButton style={styles.oneTap} hideShadowView onPress={onPress}>
    <Text style={styles.oneTapText}>一键登录</Text>
    <Arrow color={color.blue} />
  </CustomButton>
);

const styles = StyleSheet.create({
  buttons: { marginTop: 16, gap: 16 },
  oneTap: { height: 44, gap: 2, flexDirection: 'row', alignItems: 'center' },
  oneTapText: { ...text.tabName, color: color.blue },
});
