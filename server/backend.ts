import { openSchool } from '../school/openSchool.ts';
import { phone } from '../school/others.ts';
import { sampleSchool } from '../school/sample/sampleSchool.ts';
import { webSite } from '../school/web/webPages.ts';
import type { Handler } from './Handler.ts';
import { holdToken } from './holdToken.ts';
import { isFromOutside } from './isFromOutside.ts';
import { loginCookie } from './loginCookie.ts';
import { passOn } from './passOn.ts';
import type { places } from './places.ts';
import { policies, secured } from './secured.ts';
import { settings } from './settings.ts';

const { institution, students } = settings;
const school = institution ? undefined : openSchool(sampleSchool({ students }));
const api = holdToken(school?.fetch ?? passOn(institution), loginCookie);

/** Whom to log in as, where the sample school answers. */
export const sampleMobile = school?.records.people[0].mobile;

const handlers: Record<(typeof places)[number], Handler | undefined> = {
  api,
  session: api,
  phone: school && phone(school.records),
  web: school && webSite(school.records),
};
const byPlace = new Map(Object.entries(handlers));

/** Answers what isn't a file or a page of the app. */
export async function backend(request: Request) {
  const [, place] = new URL(request.url).pathname.split('/');
  const handler = byPlace.get(place);
  const isRead = request.method === 'GET' || request.method === 'HEAD';
  if (!handler) return isRead ? undefined : new Response('Not found', { status: 404 });
  // The school's web pages ask for no login: their address allows all that another site could do.
  if (!isRead && place !== 'web' && isFromOutside(request)) {
    return new Response('Forbidden', { status: 403 });
  }
  return secured(handler, policies.data)(request);
}
