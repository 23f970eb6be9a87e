/*
 * Puts the server together: the routes of all rooms become one table, and each request first runs
 * the jobs in `DUE`. No timer is set here, so what is due waits for the next request. The jobs and
 * the reply work on the same records, so an answer already shows what the jobs have done.
 */
import { closeDays } from './books/closeDays';
import { eachAlone } from './common/eachAlone';
import { type Routes, serve } from './common/routes';
import { recycleLeads } from './crm/publicSea';
import { comePast } from './face/scanning';
import { announceDue } from './homework/setting';
import { endGroupBuys } from './orders/groupBuys';
import { logged } from './org/changes';
import { sendDueNotices } from './parent/notices';
import { remindOfRenewals } from './renewals/reminders';
import type { School } from './School';
import { sampleSchool } from './sample/sampleSchool';
import { greet } from './students/birthdays';
import { planAhead } from './timetable/rules';

/** Each room lists what it answers. */
const rooms = import.meta.glob<Routes>(['./*/routes.ts', '!./common/routes.ts'], {
  eager: true,
  import: 'routes',
});

/**
 * `Object.assign` lets a later room silently replace an earlier one's route, so names are compared
 * before the merge. A name at place 5 whose `indexOf` is 2 appears twice, and the error then stops
 * this module from loading.
 */
function merged(all: Routes[]) {
  const routes: Routes = Object.assign({}, ...all);
  const names = all.flatMap(Object.keys);
  const twice = names.filter((name, place) => names.indexOf(name) < place);
  if (twice.length) throw new Error(`Two rooms answer ${twice}`);
  return routes;
}
export const routes = merged(Object.values(rooms));

/** What comes about by itself, settled before each request. */
const DUE: ((school: School) => void)[] = [
  closeDays,
  planAhead,
  recycleLeads,
  remindOfRenewals,
  greet,
  sendDueNotices,
  announceDue,
  comePast,
  endGroupBuys,
];

/** A school's records, and the server that answers from them. */
export function openSchool(records = sampleSchool()) {
  const reply = serve(records, logged(routes));
  return {
    records,
    fetch(request: Request) {
      eachAlone(DUE, (settle) => settle(records));
      return reply(request);
    },
  };
}
