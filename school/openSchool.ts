import { type Routes, serve } from './routes';
import { type SchoolOptions, sampleSchool } from './sample/sampleSchool';

const routes: Routes = {};

/** A sample school: its records, and the server that answers from them. */
export function openSchool(options?: SchoolOptions) {
  const records = sampleSchool(options);
  return { records, fetch: serve(records, routes) };
}
