/*
 * Builds the native modules that the app calls, all bound to one school and one fetch function. A
 * request becomes a real Request, passes through fetch, and ends in the success or the failure
 * callback, while local getters answer from the school's records and a small store. Both sides act
 * for the same person and campus, so what the server answers agrees with what the app reads
 * locally.
 */
import type { School } from '../../school/School';
import type { Native } from '../../src/app/NativeUtils/Native';

export type Shell = { [Name in keyof Native]?: Partial<Native[Name]> };
type Fetch = (request: Request) => Promise<Response>;

const USER = 1;
const CAMPUS = 3;

/** Answers by the last parameter, as most modules do. */
const answer =
  (...answers: unknown[]) =>
  (...given: unknown[]) =>
    void setTimeout(given.at(-1) as () => void, 0, ...answers);

/** The school answers what the app asks, for the principal of the sample campus. */
function requestModule(school: School, fetch: Fetch): Native['RequestModule'] {
  // Ties the token in the headers below to the person, so it has to happen before the first
  // request is sent.
  school.logins.set('test', USER);
  const headers = { Authorization: 'Bearer test', 'Org-Id': `${CAMPUS}` };
  return {
    async request({ url, method, params }, success, failure) {
      // A leading slash is optional: `org` and `/org` both become `/api/org`. The host is there
      // because a path alone is no valid URL.
      const address = new URL(url.replace(/^\/?/, '/api/'), 'http://school.test');
      const isPost = method === 'post';
      // The params arrive as text already, so they travel as a single query value here and as the
      // unchanged body of a POST.
      if (!isPost) address.searchParams.set('params', params);
      const sent = isPost ? { method: 'POST', body: params } : {};
      const reply = await fetch(new Request(address, { headers, ...sent }));
      const text = await reply.text();
      // An empty body counts as `{}`, so that parsing doesn't throw; methods whose name ends in
      // `File` get the raw text.
      if (!reply.ok) failure(reply.status, JSON.parse(text).msg);
      else success(method.endsWith('File') ? text : JSON.parse(text || '{}'));
    },
  };
}

/** What the app asks of the shell that hosts it, as far as pages can't be drawn without. */
export function appShell(school: School, fetch: Fetch): Shell {
  const org = school.orgs.find(({ id }) => id === CAMPUS);
  const staff = school.staff.find((one) => one.org_id === CAMPUS && one.user_id === USER);
  const store: Record<string, string> = {
    welcome_load: 'loaded',
    auth_token: 'held',
    profile: JSON.stringify({ id: USER, org_count: 1 }),
  };
  return {
    RequestModule: requestModule(school, fetch),
    nativePublicModule: {
      getLocalCache: (key) => store[key],
      // Serialised on each call, so a record that a test changes meanwhile is read with its new
      // values.
      getLocalOrg: () => JSON.stringify(org),
      getLocalStaff: () => JSON.stringify(staff),
      getLocalUserId: () => `${USER}`,
      getLocalUserMobile: () => '13800000001',
      getAppVersion: () => '1.0.0',
      getBuildTime: () => '1700000000',
      getCurrentLanguage: () => 'zh-Hans',
      includesMessageType: () => '0',
      sha1WithFilePath: () => '1',
      getDraft: answer(''),
      getMessages: answer('[]'),
      getUnreadMessages: answer('[]'),
    },
    studentDatabaseModule: {
      getVersion: () => '1',
      getLastStudentId: () => '0',
      getStudentUpdate: answer(''),
      getStudents: answer('{}'),
      insertStudentList: () => '1',
      insertRecordInfo: () => '1',
      deleteStudents: () => '1',
    },
    RNMultipleImagePickerModule: {
      showImagePicker: answer(null, [{ path: '/a.jpg', fileId: 'picked' }]),
    },
    contactsModule: {
      getAll: async () => [{ displayName: '安然', phoneNumbers: ['13812003402'] }],
      getInitial: () => 'A',
    },
    bluetoothModule: { askState() {}, startScan() {}, stopScan() {} },
    ActionSheetModule: { showActionSheetWithOptions: answer(1) },
  };
}
