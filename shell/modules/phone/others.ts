import type { OtherAnswer, OtherRow } from '../../../school/others';
import { followPages, openPages } from '../../windows/windows';
import { toast } from '../feedback';
import { showOthers } from '../onDemand';
import type { Api } from '../request';
import { readStore } from '../store';
import { askPhones } from './askPhones';

/** What the app asks for in one go is waited for. */
const CALM = 150;

/** It belongs to a page that is open. */
const isNear = ({ about }: OtherRow) =>
  openPages().some((page) => Object.keys(about).some((name) => page[name] === about[name]));

/**
 * Shows what people without the app can do about what is open in it: pay, sign, hand in. Whatever the
 * app asks for may have changed that.
 */
export function withOthers(api: Api): Api {
  let hasPhones = true;
  let shown = '[]';
  let timer: ReturnType<typeof setTimeout>;

  async function read() {
    const org = readStore('org');
    const rows = org && (await askPhones<OtherRow[]>(api, 'others', { org_id: `${org.id}` }));
    hasPhones = !org || !!rows;
    const near = rows?.filter(isNear) ?? [];
    const text = JSON.stringify(near);
    if (text === shown) return;
    shown = text;
    await showOthers(near, answer);
  }
  function look() {
    clearTimeout(timer);
    if (hasPhones) timer = setTimeout(() => read().catch(() => {}), CALM);
  }

  async function answer(given: Omit<OtherAnswer, 'org_id'>) {
    const body = JSON.stringify({ org_id: readStore('org')?.id, ...given });
    const reply = await api(new Request('/phone/answer', { method: 'POST', body }));
    if (!reply.ok) toast((await reply.json()).msg);
    await read();
    return reply.ok;
  }

  followPages(look);
  return async (request) => {
    const reply = await api(request);
    look();
    return reply;
  };
}
