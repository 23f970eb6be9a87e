/*
 * Answers the list of learning stations that `heldBy` lets through for the caller's org. Each gets
 * a count of the classrooms that refer to that very station object.
 */
import type * as Api from '../src/org/OrgApi/resources';
import { heldBy } from './find';
import { answer, type Routes } from './routes';

export const resourceRoutes: Routes = {
  'GET /learning_station/list': answer<typeof Api.getLearningStationList>(
    (school, _params, { org }) => ({
      learning_stations: school.stations.filter(heldBy(school, org)).map((station) => ({
        ...station,
        classroom_count: school.classrooms.filter((one) => one.learning_station === station).length,
      })),
    }),
  ),
};
