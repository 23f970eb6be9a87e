import { accountRoutes } from './account';
import { classRoutes } from './classes';
import { lessonAddingRoutes } from './lessonsAdding';
import { lessonsByDayRoutes } from './lessonsByDay';
import { lessonDetailRoutes } from './lessonsDetail';
import { lessonMakeupRoutes } from './lessonsMakeups';
import { lessonRosterRoutes } from './lessonsRoster';
import { loginRoutes } from './login';
import { newOrgRoutes } from './newOrgs';
import { fileRoutes } from './objectStore';
import { orgRoutes } from './orgs';
import { ossRoutes } from './oss';
import { serve } from './routes';
import { type SchoolOptions, sampleSchool } from './sample/sampleSchool';
import { signRoutes } from './signs';
import { signDetailRoutes } from './signsDetail';
import { workbenchRoutes } from './workbench';

const routes = {
  ...loginRoutes,
  ...accountRoutes,
  ...orgRoutes,
  ...newOrgRoutes,
  ...workbenchRoutes,
  ...classRoutes,
  ...lessonsByDayRoutes,
  ...lessonDetailRoutes,
  ...lessonRosterRoutes,
  ...lessonAddingRoutes,
  ...lessonMakeupRoutes,
  ...signRoutes,
  ...signDetailRoutes,
  ...ossRoutes,
  ...fileRoutes,
};

/** A sample school: its records, and the server that answers from them. */
export function openSchool(options?: SchoolOptions) {
  const records = sampleSchool(options);
  return { records, fetch: serve(records, routes) };
}
