import type { PublicModule } from '../../src/app/NativeUtils/Native';
import type { LocalOrg, LocalStaff, OrgTab } from '../../src/app/Org';

interface Stored {
  org: LocalOrg;
  staff: LocalStaff;
  tabs: OrgTab[];
  profile: { id: number; mobile: string };
}

const PREFIX = 'tovrel:';
const get = (key: string) => localStorage.getItem(PREFIX + key) ?? '';
const set = (key: string, text: string) =>
  text ? localStorage.setItem(PREFIX + key, text) : localStorage.removeItem(PREFIX + key);

/** What the app stored as JSON, for the shell's own use. */
export const readStore = <Key extends keyof Stored>(key: Key): Stored[Key] | undefined =>
  JSON.parse(get(key) || 'null') ?? undefined;

export const storeModule = {
  getLocalCache: get,
  setLocalCache: set,
  getLocalOrg: () => get('org'),
  getLocalStaff: () => get('staff'),
  saveLocalOrg: (json) => set('org', json),
  saveLocalStaff: (json) => set('staff', json),
  saveLocalTabs: (json) => set('tabs', json),
  getLocalUserId: () => String(readStore('profile')?.id ?? ''),
  getLocalUserMobile: () => readStore('profile')?.mobile ?? '',
  getCurrentLanguage: () => get('language'),
  changeLocalLanguage: (code) => set('language', code),
} satisfies Partial<PublicModule>;
