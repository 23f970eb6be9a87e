import { readJson } from '../../src/app/NativeUtils/Json';
import type { PublicModule } from '../../src/app/NativeUtils/Native';
import type { LocalOrg, LocalStaff, OrgTab } from '../../src/app/Org';

interface Stored {
  org: LocalOrg;
  staff: LocalStaff;
  tabs: OrgTab[];
  profile: { id: number; mobile: string };
}

const PREFIX = 'tovrel:';

export const readText = (key: string) => localStorage.getItem(PREFIX + key) ?? '';
/** An empty text removes the key. */
export const writeText = (key: string, text: string) =>
  text ? localStorage.setItem(PREFIX + key, text) : localStorage.removeItem(PREFIX + key);

export const isEnglish = () => readText('language').startsWith('en');

/** What the app stored as JSON, for the shell's own use. */
export const readStore = <Key extends keyof Stored>(key: Key) =>
  readJson<Stored[Key]>(readText(key));

/** What belongs to one person in one org, and is seen by nobody else who uses this browser. */
export const ownKey = (key: string) =>
  `${key}:${readStore('profile')?.id ?? 0}:${readStore('org')?.id ?? 0}`;

const draftKey = (type: string, lessonId: number, studentId: number) =>
  ownKey(`draft:${type}:${lessonId}:${studentId}`);

export const storeModule = {
  getLocalCache: readText,
  // The server keeps the login token itself, out of the page's reach.
  /** Of a login the page only knows that there is one, and since when. */
  setLocalCache: (key, text) =>
    writeText(key, key === 'auth_token' && text ? `held since ${Date.now()}` : text),
  getLocalOrg: () => readText('org'),
  getLocalStaff: () => readText('staff'),
  saveLocalOrg: (json) => writeText('org', json),
  saveLocalStaff: (json) => writeText('staff', json),
  saveLocalTabs: (json) => writeText('tabs', json),
  getLocalUserId: () => String(readStore('profile')?.id ?? ''),
  getLocalUserMobile: () => readStore('profile')?.mobile ?? '',
  getDraft: (type, lessonId, studentId, callback) =>
    callback(readText(draftKey(type, lessonId, studentId))),
  saveDraft: (type, lessonId, studentId, draft) =>
    writeText(draftKey(type, lessonId, studentId), draft),
} satisfies Partial<PublicModule>;
