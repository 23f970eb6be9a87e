import { openSchool } from '../school/openSchool';
import { phone } from '../school/others';
import { sampleSchool } from '../school/sample/sampleSchool';
import { webSite } from '../school/web/webPages';
import { asData } from './asData';
import type { Handler } from './Handler';
import { holdToken } from './holdToken';
import { isFromOutside } from './isFromOutside';
import { loginCookie } from './loginCookie';
import { passOn } from './passOn';

const { TOVREL_API: institution, TOVREL_STUDENTS } = process.env;
const students = Number(TOVREL_STUDENTS) || undefined;
const school = institution ? undefined : openSchool(sampleSchool({ students }));
const api = holdToken(school?.fetch ?? passOn(`${institution}`), loginCookie);

/** Whom to log in as, where the sample school answers. */
export const sampleMobile = school?.records.people[0].mobile;

/** By the first part of the address; all others are the app's own. */
const handlers = new Map<string, Handler>([
  ['api', api],
  ['session', api],
]);
if (school) handlers.set('phone', phone(school.records));
/** Asks for no login: another site's page could do nothing that its address doesn't allow anyway. */
const web = school && webSite(school.records);

/** Answers what isn't a file or a page of the app. */
export async function backend(request: Request) {
  const [, place] = new URL(request.url).pathname.split('/');
  if (place === 'web' && web) return web(request);
  const handler = handlers.get(place);
  if (!handler) return;
  const isRead = request.method === 'GET' || request.method === 'HEAD';
  if (!isRead && isFromOutside(request)) return new Response('Forbidden', { status: 403 });
  return asData(handler)(request);
}
