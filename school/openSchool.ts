import { routes as account } from './account/routes';
import { routes as analysis } from './analysis/routes';
import { routes as attendance } from './attendance/routes';
import { closeDays } from './books/days';
import { routes as cards } from './cards/routes';
import { routes as classes } from './classes/routes';
import { serve } from './common/routes';
import { routes as crm } from './crm/routes';
import { routes as files } from './files/routes';
import { routes as finance } from './finance/routes';
import { routes as growth } from './growth/routes';
import { routes as home } from './home/routes';
import { routes as lessons } from './lessons/routes';
import { routes as orders } from './orders/routes';
import { logged } from './org/changes';
import { routes as org } from './org/routes';
import { scoped } from './org/scoped';
import { routes as resources } from './resources/routes';
import { sampleSchool } from './sample/sampleSchool';
import { routes as scheduling } from './scheduling/routes';
import { routes as students } from './students/routes';
import { planAhead } from './timetable/rules';
import { webRoutes as web } from './web/hybridPages';

const routes = {
  ...account,
  ...org,
  ...home,
  ...resources,
  ...classes,
  ...students,
  ...scheduling,
  ...lessons,
  ...growth,
  ...crm,
  ...attendance,
  ...cards,
  ...orders,
  ...finance,
  ...analysis,
  ...files,
  ...web,
};

/** A school's records, and the server that answers from them. */
export function openSchool(records = sampleSchool()) {
  const reply = serve(records, logged(scoped(routes)));
  return {
    records,
    fetch(request: Request) {
      closeDays(records);
      planAhead(records);
      return reply(request);
    },
  };
}
