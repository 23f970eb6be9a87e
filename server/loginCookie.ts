import type { TokenPlace } from './holdToken.ts';

const YEAR = 365 * 24 * 3600;

/** Two servers on one machine get each other's cookies. */
const nameFor = ({ url }: Request) => `tovrel_login${new URL(url).port}`;

/** A cookie that scripts can't read and other sites can't use. */
export const loginCookie: TokenPlace = {
  get(request) {
    const cookies = request.headers.get('Cookie') ?? '';
    const token = new URLSearchParams(cookies.replaceAll('; ', '&')).get(nameFor(request)) ?? '';
    return /^[ -~\u00a0-\u00ff]*$/.test(token) ? token : ''; // whatever else there is fits no header
  },
  put(token, request) {
    const value = `${nameFor(request)}=${encodeURIComponent(token)}; Max-Age=${token ? YEAR : 0}`;
    const secure = request.url.startsWith('https:') ? '; Secure' : '';
    return { 'Set-Cookie': `${value}; Path=/; HttpOnly; SameSite=Strict${secure}` };
  },
};
