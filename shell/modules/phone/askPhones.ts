import type { Api } from '../request';

/**
 * Asks the sample school for what stands on people's phones. The server of an institution knows no
 * simulated phones, and neither do most tests: they answer with nothing.
 */
export async function askPhones<Reply>(
  api: Api,
  what: 'messages' | 'news' | 'others' | 'codes' | 'binding' | 'contacts',
  params: Record<string, string>,
): Promise<Reply | undefined> {
  const reply = await api(new Request(`/phone/${what}?${new URLSearchParams(params)}`));
  const isSchool = reply.ok && reply.headers.get('Content-Type')?.includes('json');
  return isSchool ? reply.json() : undefined;
}
