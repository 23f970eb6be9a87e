import { classRoutes } from './classes';
import { orgRoutes } from './orgs';
import { serve } from './routes';
import { type SchoolOptions, sampleSchool } from './sample/sampleSchool';

const routes = { ...orgRoutes, ...classRoutes };

/** A sample school: its records, and the server that answers from them. */
export function openSchool(options?: SchoolOptions) {
  const records = sampleSchool(options);
  return { records, fetch: serve(records, routes) };
}
