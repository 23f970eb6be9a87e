import { openPages } from '../../windows/windows';
import type { Choice } from '../dialogs/actOnPhone';
import type { Api } from '../request';
import { readStore } from '../store';
import { askPhones } from './askPhones';

let school: Api;

/** Tells whose customers hold codes up. */
export const setCodesOf = (api: Api) => {
  school = api;
};

/** What an org's customers could hold up to the page that scans. */
export const codesAtHand = () =>
  askPhones<Choice[]>(school, 'codes', {
    org_id: String(readStore('org')?.id ?? ''),
    page: openPages().at(-1)?.pageName ?? '',
  }).catch(() => undefined);
