import type { Org, Person, School } from './School';

// biome-ignore lint/suspicious/noExplicitAny: stands for every endpoint, whatever it takes
type Endpoint = (params: any, ...rest: any[]) => Promise<unknown>;
// biome-ignore lint/suspicious/noExplicitAny: `answer` has checked the parameters of each route
type Reply = (school: School, params: any, caller: Caller) => unknown;

export type Routes = Record<`${'GET' | 'POST'} /${string}`, { reply: Reply; open?: boolean }>;

/** Who asks, and the org that they work in at the moment. */
export interface Caller {
  person: Person;
  org: Org;
  token: string;
}

type Answer<Api extends Endpoint> = (
  school: School,
  params: NonNullable<Parameters<Api>[0]>,
  caller: Caller,
) => Awaited<ReturnType<Api>>;

/** One endpoint's answer, typed by the app's own function that calls it. Only for people logged in. */
export const answer = <Api extends Endpoint>(reply: Answer<Api>) => ({ reply });

/** An endpoint that answers before anyone has logged in. */
export const answerAnyone = <Api extends Endpoint>(
  reply: (school: School, params: NonNullable<Parameters<Api>[0]>) => Awaited<ReturnType<Api>>,
) => ({ reply, open: true });

/** Thrown by a route to refuse; the app shows the message. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly status = 422,
  ) {
    super(message);
  }
}

/** The caller, known by the token of a login and the org that the shell names. */
function callerOf(school: School, request: Request): Caller {
  const token = request.headers.get('Authorization')?.replace('Bearer ', '') ?? '';
  const person = school.people.find(({ id }) => id === school.logins.get(token));
  if (!person) throw new Refusal('登录已失效，请重新登录', 401);
  const id = Number(request.headers.get('Org-Id'));
  return {
    person,
    token,
    get org() {
      const org = school.orgs.find((one) => one.id === id);
      const works = school.staff.some((one) => one.user_id === person.id && one.org_id === id);
      if (!org || !works) throw new Refusal('您不在此机构中', 403);
      return org;
    },
  };
}

/** A web-standard handler: runs in Node, in the page and in a service worker. */
export function serve(school: School, routes: Routes) {
  const table = Object.entries(routes).map(([name, route]) => {
    const [method, pathname] = name.split(' ');
    return { method, pattern: new URLPattern({ pathname }), route };
  });

  return async (request: Request) => {
    const sent =
      request.method === 'GET'
        ? new URL(request.url).searchParams.get('params')
        : await request.text();
    for (const { method, pattern, route } of table) {
      const match = method === request.method && pattern.exec(request.url);
      if (!match) continue;
      const ids = Object.entries(match.pathname.groups).map(([name, id]) => [name, Number(id)]);
      try {
        const params = { ...JSON.parse(sent || '{}'), ...Object.fromEntries(ids) };
        const caller = route.open ? (undefined as never) : callerOf(school, request);
        return Response.json(route.reply(school, params, caller) ?? {});
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
        return Response.json({ msg: error.message }, { status: error.status });
      }
    }
    return Response.json({ msg: '没有这个接口' }, { status: 404 });
  };
}
