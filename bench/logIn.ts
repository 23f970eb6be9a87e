import { request } from 'playwright';

/** What a browser has stored when somebody works in an org: the sample school's principal in their campus. */
export async function logIn(address: string, mobile = '13800000001', org_id = 3) {
  const api = await request.newContext({
    baseURL: address,
    extraHTTPHeaders: { 'Org-Id': `${org_id}` }, // as the shell sends it
  });
  // By one tap: a code would be void as soon as somebody else asks for one.
  const login = await api.post('/api/login/um_verify.json', { data: { token: `um_${mobile}` } });
  const { profile } = await login.json();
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
