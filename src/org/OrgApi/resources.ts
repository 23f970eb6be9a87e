/*
 * Fetches the list of learning stations, leaving the loading option to the caller.
 */
import { get, type Loading } from '../../app/api';
import type { LearningStation } from '../../resources/LearningStation';

export const getLearningStationList = (loading?: Loading) =>
  get<{ learning_stations?: LearningStation[] }>('/learning_station/list', {}, loading);
