import { type APIRequestContext, request } from 'playwright';

async function profileOf(api: APIRequestContext, mobile: string) {
  const ticket = `captcha_${Date.now()}`;
  const data = { mobile, ticket, randstr: 'bench' };
  await api.post('/api/logincode/send', { data });
  const messages = await api.get('/phone/messages', { params: { mobile } });
  const [logincode] = /\d{4}/.exec((await messages.json()).at(-1).text) ?? [];
  const params = JSON.stringify({ mobile, logincode });
  return (await (await api.get('/api/login', { params: { params } })).json()).profile;
}

/** What a browser has stored when somebody works in an org: the sample school's principal in their campus. */
export async function logIn(address: string, mobile = '13800000001', org_id = 3) {
  const api = await request.newContext({
    baseURL: address,
    extraHTTPHeaders: { 'Org-Id': `${org_id}` }, // as the shell sends it
  });
  const profile = await profileOf(api, mobile);
  const params = JSON.stringify({ org_id });
  const org = await (await api.get('/api/org/current_org', { params: { params } })).json();
  const { cookies } = await api.storageState();
  await api.dispose();

  const kept = { welcome_load: 'loaded', auth_token: 'held', profile, ...org };
  const localStorage = Object.entries(kept).map(([name, value]) => ({
    name: `tovrel:${name}`,
    value: typeof value === 'string' ? value : JSON.stringify(value),
  }));
  return { cookies, origins: [{ origin: address, localStorage }] };
}
