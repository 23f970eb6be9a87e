/*
 * Fetches the groups of features for the workbench; the list may be absent.
 */
import { get, type Loading } from '../app/api';
import type { WorkbenchGroup } from './WorkbenchItem';

export const getWorkbenchList = (loading?: Loading) =>
  get<{ workbench?: WorkbenchGroup[] }>('/workbench', {}, loading);
