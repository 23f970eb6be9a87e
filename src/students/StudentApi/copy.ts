import { quietly } from '../../app/api';
import type { Student } from '../Student';

/** All students of the org, after the one whose id is the cursor. */
export const getOrgStudents = (params: { cpp: number; cursor: number }) =>
  quietly<{
    /** From when on changes are to be asked for. */
    ts?: number;
    students?: Student[];
    /** 0 after the last page. */
    next_cursor?: number;
  }>('get', '/students/all_in_org', params);

export const getOrgStudentsIncrementalList = (params: { last_update_ts: number }) =>
  quietly<{ delete_ids?: number[]; update_students?: Student[]; update_ts?: number }>(
    'get',
    '/students/incremental_list',
    params,
  );
