import { mapValues, memoize } from 'es-toolkit';
import type { Org, Person, School, Staff } from '../School';
import { once } from './once';
import { objection } from './params';
import { asSeenBy, type Look } from './parts';

// biome-ignore lint/suspicious/noExplicitAny: stands for every endpoint, whatever it takes
type Endpoint = (params: any, ...rest: any[]) => Promise<unknown>;
// biome-ignore lint/suspicious/noExplicitAny: `answer` has checked the parameters of each route
type Reply = (school: School, params: any, caller: Caller, request: Request) => any;
interface Route {
  reply: Reply;
  open?: boolean;
  /** It begins a change. */
  offers?: boolean;
  /** The request whose reply tells who may send this one. */
  offeredBy?: string;
}
export type Routes = Record<`${'GET' | 'POST' | 'PUT'} /${string}`, Route>;

/** Who asks, and the org that they work in at the moment. */
export interface Caller {
  person: Person;
  token: string;
  org: Org;
  /** Their place in that org. */
  staff: Staff;
  /** There while they change nothing. */
  look?: Look;
  /** What let them in. It bounds the orgs in which `find` looks. */
  may?: May;
  /** `find` looks beyond what they look after: see `wholeOf`. */
  isWhole?: boolean;
}
/** What the app's function sends; its loading flag isn't sent. */
type Sent<Api extends Endpoint> = Extract<Parameters<Api>[0], object>;
/** A picture or a file goes back as a Response of its own. */
type Answered<Api extends Endpoint> = Awaited<ReturnType<Api>> | Response;

/** For a function of the app that puts together itself what it sends. */
export type Sending<Params, Api extends Endpoint> = (params: Params) => ReturnType<Api>;

/** One endpoint's answer, typed by the app's own function that calls it. Only for people logged in. */
export const answer = <Api extends Endpoint>(
  reply: (
    school: School,
    params: Sent<Api>,
    caller: Caller,
    request: Request,
  ) => Answered<Api> | Promise<Answered<Api>>,
): Route => ({ reply });

/** The same for what a change begins with, such as a list to choose from: it names only what is theirs. */
export const offer: typeof answer = (reply) => ({ ...answer(reply), offers: true });

/** Refuses what somebody may not do. */
export function checkRight(may: boolean) {
  if (!may) throw new Refusal('您没有权限进行此操作', 403);
}

/** Tells whether somebody has a right in the org that they are said to work in. */
export type May = (school: School, caller: Caller) => boolean;

const guarded = (may: May, { reply, ...route }: Route): Route => ({
  ...route,
  reply(school, params, caller, request) {
    checkRight(may(school, caller));
    return reply(school, params, { ...caller, may }, request);
  },
});

/** A form's first request stands with its last one: nobody fills it in only to be refused. */
export type Opened<All> =
  Extract<keyof All, `GET ${string}`> extends never
    ? { 'GET /what_the_form_begins_with': Route }
    : unknown;

/** Routes that answer only some of the staff. */
export const askedBy = <All extends Routes>(may: May, routes: All & Opened<All>): Routes =>
  mapValues(routes as Routes, (route) => guarded(may, route));

/** The same for what needs no form. A field of another reply, which is named, hides its buttons. */
export const offeredBy = (name: `GET /${string}`, may: May, routes: Routes): Routes =>
  mapValues(routes, (route) => ({ ...guarded(may, route), offeredBy: name }));

/** Whoever may only read is told so by each reply, and pages offer them nothing to change. */
const readBy = (may: May, { reply, ...route }: Route): Route => ({
  ...route,
  async reply(school, params, caller, request) {
    const told = await reply(school, params, caller, request);
    return told instanceof Response || may(school, caller) ? told : { ...told, read_only: true };
  },
});

/** Routes that all staff may read by, but only some may write by. */
export const writtenBy = (may: May, routes: Routes): Routes =>
  mapValues(routes, (route, name) => (name.startsWith('GET') ? readBy : guarded)(may, route));

/** An endpoint that answers before anyone has logged in. */
export const answerAnyone = <Api extends Endpoint>(
  reply: (school: School, params: Sent<Api>) => Answered<Api>,
): Route => ({ reply, open: true });

/** Thrown by a route to refuse; the app shows the message. */
export class Refusal extends Error {
  constructor(
    message: string,
    /** An HTTP status, or a code of its own for the app to know. */
    readonly status = 422,
  ) {
    super(message);
  }
}

export function failed(error: unknown) {
  if (error instanceof Refusal) {
    const { message: msg, status } = error;
    return status < 600
      ? Response.json({ msg }, { status })
      : Response.json({ msg, code: status }, { status: 422 });
  }
  const isNoJson = error instanceof SyntaxError;
  if (!isNoJson) console.error(error); // its text would tell what was sent
  // What a request lacks shows where its route reads it.
  return isNoJson || error instanceof TypeError
    ? Response.json({ msg: '请求内容不正确' }, { status: 400 })
    : Response.json({ msg: '服务器出错了，请稍后重试' }, { status: 500 });
}

/** A person's place in an org; whoever has none is refused. */
export function placeIn(school: School, person: Person, org_id: number) {
  const staff = school.staff.find((one) => one.user_id === person.id && one.org_id === org_id);
  const org = school.orgs.find((one) => one.id === org_id);
  if (!staff || !org) throw new Refusal('您不在此机构中', 403);
  return { staff, org };
}

/** The caller, known by the token of a login and the org that the shell names. */
function callerOf(school: School, request: Request, { offers }: Route): Caller {
  const token = request.headers.get('Authorization')?.replace('Bearer ', '') ?? '';
  const person = school.people.find(({ id }) => id === school.logins.get(token));
  if (!person) throw new Refusal('登录已失效，请重新登录', 401);
  const look = request.method === 'GET' && !offers ? {} : undefined;
  const place = memoize(() => {
    const { org, staff } = placeIn(school, person, Number(request.headers.get('Org-Id')));
    return { org: asSeenBy(school, org, staff, look), staff };
  });
  return {
    person,
    token,
    look,
    get org() {
      return place().org;
    },
    get staff() {
      return place().staff;
    },
  };
}

/** In letters, of what isn't a file. */
const LONGEST = 500_000;

async function textOf(request: Request) {
  const text = await request.text();
  if (text.length > LONGEST) throw new Refusal('内容太长', 413);
  return text;
}

/** What is switched on or off by its name: it isn't what the name says. */
const SWITCHES = 'cells';

function check(params: object) {
  for (const [name, value] of Object.entries(params)) {
    const msg = objection(name, value);
    if (msg) throw new Refusal(msg, 400);
    if (value && typeof value === 'object' && name !== SWITCHES) check(value);
  }
  return params as Record<string, unknown>;
}

/** What a request carries: JSON, and the ids in its path. The body of a PUT is a file's. */
async function paramsOf(request: Request, ids: Record<string, string | undefined> = {}) {
  const params =
    request.method === 'POST'
      ? check(JSON.parse((await textOf(request)) || '{}'))
      : JSON.parse(new URL(request.url).searchParams.get('params') || '{}');
  for (const [name, id = ''] of Object.entries(ids)) params[name] = Number(id) || id;
  return params;
}

/** A web-standard handler for what lies under /api: runs in Node, in the page and in a service worker. */
export function serve(school: School, routes: Routes) {
  const patterns = Object.entries(routes)
    .filter(([name]) => name.includes(':'))
    .map(([name, route]) => {
      const [method, path] = name.split(' ');
      return { method, pattern: new URLPattern({ pathname: `/api${path}` }), route };
    });

  function find({ method, url }: Request) {
    const path = new URL(url).pathname.replace(/^\/api/, '');
    const route = routes[`${method} ${path}` as keyof Routes];
    if (route) return { route };
    for (const { pattern, ...one } of patterns) {
      const match = one.method === method && pattern.exec(url);
      if (match) return { route: one.route, ids: match.pathname.groups };
    }
  }

  const onlyOnce = once();

  return async (request: Request) => {
    const found = find(request);
    if (!found) return Response.json({ msg: '没有这个接口' }, { status: 404 });
    try {
      const caller = found.route.open
        ? (undefined as never)
        : callerOf(school, request, found.route);
      const answer = async () => {
        const params = await paramsOf(request, found.ids);
        const reply = await found.route.reply(school, params, caller, request);
        if (reply instanceof Response) return reply;
        return Response.json(
          caller?.look?.isBeyond ? { ...reply, read_only: true } : (reply ?? {}),
        );
      };
      const id = request.method === 'POST' && request.headers.get('Request-Id');
      return await (id && caller ? onlyOnce(caller.person.id, id, answer) : answer());
    } catch (error) {
      return failed(error);
    }
  };
}
