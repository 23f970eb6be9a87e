import type { NativePageParams } from '../../src/app/WindowParams';

/** What only the shell may say of a window. */
const OWN = ['isTab', 'is_debug', 'vcIdentifier', 'originPageName'];

function readValue(text: string) {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
/** A text stays as it is, unless it reads like another value: "7" keeps its quotes. */
const writeValue = (value: unknown): string | undefined =>
  typeof value === 'string' && readValue(value) === value ? value : JSON.stringify(value);

/** Servers take no request whose headers are longer than 16 kB. */
const LONGEST = 8000;

/** A window's page and parameters, as in "/student_detail?student_id=7". Too many lead to the home. */
export function addressOf({ pageName, ...params }: NativePageParams) {
  const query = new URLSearchParams();
  for (const [name, value] of Object.entries(params)) {
    const text = writeValue(value);
    if (text !== undefined) query.set(name, text);
  }
  const address = `/${pageName}${query.size ? `?${query}` : ''}`;
  return address.length > LONGEST ? '/' : address;
}

export function paramsAt({ pathname, search }: Pick<Location, 'pathname' | 'search'>) {
  const given = [...new URLSearchParams(search)].filter(([name]) => !OWN.includes(name));
  const params = Object.fromEntries(given.map(([name, text]) => [name, readValue(text)]));
  return { ...params, pageName: pathname.slice(1) };
}
