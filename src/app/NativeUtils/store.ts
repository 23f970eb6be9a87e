import type { LocalOrg, LocalStaff, OrgTab } from '../Org';
import { type Json, readJson } from './Json';
import { nativePublicModule as shell } from './modules';

/** The shell's key-value store: texts under text keys, shared by all windows, kept over restarts. */
export type StoreKey =
  | 'welcome_load'
  | 'init_sdks'
  | 'auth_token'
  | 'profile'
  | 'env_value'
  | 'api_url'
  | 'h5_url'
  | 'pushy_update_version'
  | 'pushy_update_app_version'
  | 'last_post_request_time_'
  | 'connected_bluetooth_id'
  | 'student_share_bind_wechat_alert'
  | `selected_group_${number}`
  /** Of a user in an org. */
  | `history_Email_addr:${string}:${number}`;

export const getLocalCache = (key: StoreKey) => shell.getLocalCache(key) ?? '';
export const setLocalCache = (key: StoreKey, text: string) => shell.setLocalCache(key, text);

export const getLocalCacheSize = () =>
  new Promise<string>((resolve) => shell.getLocalCacheSize(resolve));
export const clearLocalCache = () =>
  new Promise<boolean>((resolve) => shell.clearLocalCache(resolve));

/** Forgets the stored login. */
export const deleteLocalLoginData = () => shell.deleteLocalLoginData();
export const getLocalUserId = () => shell.getLocalUserId();
export const getLocalUserMobile = () => shell.getLocalUserMobile();

/** The org the user works in, or an empty record. */
export const getLocalOrg = () => readJson<LocalOrg>(shell.getLocalOrg()) ?? ({} as LocalOrg);
/** The user's staff record in that org, or an empty record. */
export const getLocalStaff = () =>
  readJson<LocalStaff>(shell.getLocalStaff()) ?? ({} as LocalStaff);

export const saveLocalOrg = (org: LocalOrg) => shell.saveLocalOrg(JSON.stringify(org));
export const saveLocalStaff = (staff: LocalStaff) => shell.saveLocalStaff(JSON.stringify(staff));
export const saveLocalTabs = (tabs: OrgTab[]) => shell.saveLocalTabs(JSON.stringify(tabs));

/** Lesson and student or class are 0 where the draft has none. */
export const getDraft = (type: string, lessonId: number, studentId: number) =>
  new Promise<Json>((resolve) => shell.getDraft(type, lessonId, studentId, resolve));
/** An empty text clears the draft. */
export const saveDraft = (type: string, lessonId: number, studentId: number, draft: Json) =>
  shell.saveDraft(type, lessonId, studentId, draft);
