import { useNavigation } from '@react-navigation/native';
import { delay } from 'es-toolkit/promise';
import { getNotifyAuthorized, OpenSettingsURLString } from '../../app/NativeUtils/device';
import { toast } from '../../app/NativeUtils/feedback';
import { getLocalCache, setLocalCache } from '../../app/NativeUtils/store';
import { replacePage } from '../../app/navigation';
import { ask } from '../../common/ask';
import type { LoginReply } from '../LoginReply';
import { saveProfile, type UserProfile } from '../UserProfile';

/** Takes what any way of logging in answered, and goes on to the user's orgs or to a first one. */
export function useLogIn() {
  const navigation = useNavigation();

  return async ({ auth_token, profile }: LoginReply) => {
    const { orgs, ...user } = profile ?? {};
    const org_count = orgs?.length ?? 0;
    if (!auth_token || !(await keep(auth_token, { ...user, org_count }))) {
      return toast('登录失败，请重试');
    }
    const next = org_count ? 'select_org_list' : 'select_create_or_join_org';
    replacePage(navigation, next, { is_hide_back: true });
    await offerNotifications();
  };
}

/** The shell can take a moment until it reads what it has stored. Resolves with whether it does. */
async function keep(token: string, profile: Partial<UserProfile>) {
  for (let reads = 0; reads < 33; reads++) {
    if (reads % 11 === 0) {
      setLocalCache('auth_token', token);
      saveProfile(profile);
    }
    if (getLocalCache('auth_token')) return true;
    await delay(100);
  }
  return false;
}

async function offerNotifications() {
  if (await getNotifyAuthorized()) return;
  const question = '打开推送通知，可实时接收学员请假、约课等提醒，是否前往？';
  if (await ask(question, { yes: '前往' })) OpenSettingsURLString();
}
