import { readJson } from './NativeUtils/Json';
import { getLocalCache } from './NativeUtils/store';
import type { NativePageParams } from './WindowParams';

interface StoredProfile {
  id?: number;
  org_count?: number;
  mobile?: string;
}

/** Where a window starts: "app_launch" stands for the page that the stored login leads to. */
export function launchPage(params: NativePageParams): NativePageParams {
  const { pageName, setting } = params;
  if (pageName === 'teacher_perf' && (!setting || setting === 'false')) {
    return { ...params, pageName: 'teacher_perf_not_tab' };
  }
  if (pageName !== 'app_launch') return params;

  if (!getLocalCache('welcome_load')) return { ...params, pageName: 'welcome' };
  const profile = readJson<StoredProfile>(getLocalCache('profile'));
  if (!getLocalCache('auth_token') || !profile?.id) return { ...params, pageName: 'login' };

  return profile.org_count
    ? { ...params, pageName: 'select_org_list', is_hide_back: true }
    : {
        ...params,
        pageName: 'select_create_or_join_org',
        is_hide_back: true,
        mobile: profile.mobile ?? '',
      };
}
