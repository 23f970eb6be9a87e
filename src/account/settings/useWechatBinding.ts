/*
 * Joins the server's WeChat setting with the login answer that comes from the shell as an event. A
 * tap opens WeChat, the event brings the code, and after binding or unbinding the setting is
 * loaded again, so the state shown is the server's.
 */
import { useNavigation } from '@react-navigation/native';
import { useEvent } from '../../app/events';
import { openWechatLogin } from '../../app/NativeUtils/device';
import { toast } from '../../app/NativeUtils/feedback';
import { useStable } from '../../app/useStable';
import { useDebounce } from '../../common/CommonUtils/useDebounce';
import { choose } from '../../common/choose';
import { useLoad } from '../../common/load/useLoad';
import { getUsersSetting, requestBindWechat, requestUnbindWechat } from '../AccountApi';

const UNBIND = '解除绑定';
const QUESTION = '是否要解除绑定？解除后将不能使用微信账户快速登录”';

/** Whether the user can log in by WeChat, and the way to change it. */
export function useWechatBinding() {
  const navigation = useNavigation();
  const { data, reload } = useLoad(getUsersSetting);

  // Waits 500 ms for further answers: of two codes in a row, the later one is sent.
  const bind = useDebounce(async (code: string) => {
    await requestBindWechat({ code });
    reload();
  }, 500);
  useEvent('refreshWechatLoginResult', ({ is_success, code }) => {
    // The page stays mounted under others, and must not react to an answer that arrives while it
    // is covered.
    if (!navigation.isFocused()) return;
    if (is_success && code) bind(code);
    else toast('微信绑定失败');
  });

  async function unbind() {
    // The result is an index into the list, so below 0 nothing was chosen.
    if ((await choose([UNBIND], { title: QUESTION, destructive: UNBIND })) < 0) return;
    await requestUnbindWechat();
    reload();
  }

  const change = useStable(() => {
    if (!data)
      reload(); // it couldn't be asked yet
    else if (data.bind_wechat) unbind();
    else openWechatLogin();
  });
  return { state: data && (data.bind_wechat ? '已绑定' : '去绑定'), change };
}
