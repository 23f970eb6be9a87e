import { openSchool } from '../school/openSchool';
import { phone } from '../school/phone';

/** A sample school, and a voice to ask it with: over the wire, as the app's shell does. */
export function askSchool() {
  const { records, fetch } = openSchool();
  const phones = phone(records);
  const read = async (request: Request) => {
    const response = await (request.url.includes('/api/') ? fetch : phones)(request);
    return { status: response.status, ...(await response.json()) };
  };
  const address = (path: string) => new URL(path, 'http://school.test');

  return {
    records,
    /** Who asks from now on: the token of a login, and the org they work in. */
    headers: {} as Record<string, string>,
    logIn(person: number, org = 0) {
      records.logins.set('test', person);
      this.headers = { Authorization: 'Bearer test', 'Org-Id': String(org) };
    },
    get(path: string, params: object = {}) {
      const url = address(`/api${path}`);
      url.searchParams.set('params', JSON.stringify(params));
      return read(new Request(url, { headers: this.headers }));
    },
    post(path: string, params: object = {}) {
      const body = JSON.stringify(params);
      return read(
        new Request(address(`/api${path}`), { method: 'POST', body, headers: this.headers }),
      );
    },
    /** The code in the newest SMS of a mobile. */
    async code(mobile: string) {
      const messages = await phones(new Request(address(`/phone/messages?mobile=${mobile}`)));
      return (await messages.json()).at(-1)?.text.match(/\d{4}/)?.[0] ?? '';
    },
  };
}
