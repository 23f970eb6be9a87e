/*
 * Lets a test talk to a sample school through real `Request` and `Response` objects, without a
 * server. What `use` or `logIn` sets goes along as headers with each later `get` and `post`, so
 * logging in comes first where a login is needed. `records` is the school's own data, for a test
 * to look into or change.
 */
import { openSchool } from '../school/openSchool';
import { phone } from '../school/others';
import type { School } from '../school/School';

const HOST = 'http://school.test';

/** A sample school, asked over the wire as the app's shell does it. */
export function askSchool(sample?: School) {
  const { records, fetch } = openSchool(sample);
  const onPhone = phone(records);
  let headers: HeadersInit = {};
  // A sheet comes back as text under `sheet`, anything else as parsed JSON, either of them next to
  // the HTTP status.
  const read = async (reply: Promise<Response>) => {
    const response = await reply;
    const isSheet = response.headers.get('Content-Type') === 'text/csv';
    const body = isSheet ? { sheet: await response.text() } : await response.json();
    return { status: response.status, ...body };
  };

  return {
    records,
    /** Asks from now on with the token of a login. */
    use(token: string, org = 0) {
      headers = { Authorization: `Bearer ${token}`, 'Org-Id': String(org) };
    },
    logIn(person: number, org?: number) {
      // There is one token for all logins, so logging in someone else replaces the person before.
      records.logins.set('test', person);
      this.use('test', org);
    },
    get(path: string, params: object = {}) {
      const query = new URLSearchParams({ params: JSON.stringify(params) });
      return read(fetch(new Request(`${HOST}/api${path}?${query}`, { headers })));
    },
    post(path: string, params: object = {}) {
      const body = JSON.stringify(params);
      return read(fetch(new Request(`${HOST}/api${path}`, { method: 'POST', headers, body })));
    },
    /** The code in the newest SMS of a mobile. */
    async code(mobile: string): Promise<string> {
      // Needs at least one message for that mobile. The first four digits in a row count as the
      // code.
      const messages = await onPhone(new Request(`${HOST}/phone/messages?mobile=${mobile}`));
      const newest = (await messages.json()).at(-1);
      return /\d{4}/.exec(newest.text)?.[0] ?? '';
    },
    confirm(login_ticket: string, mobile: string) {
      const body = JSON.stringify({ login_ticket, mobile });
      return onPhone(new Request(`${HOST}/phone/confirm_ticket`, { method: 'POST', body }));
    },
  };
}
