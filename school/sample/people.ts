import type { Org, Person, Staff } from '../School';

/** The people that somebody can log in as; README lists them. */
export const people: Person[] = [
  { id: 1, mobile: '13800000001', name: '周子航', avatar_uri: '' },
  { id: 2, mobile: '13800000002', name: '许安然', avatar_uri: '' },
  { id: 3, mobile: '13800000003', name: '林语桐', avatar_uri: '' },
  { id: 4, mobile: '13800000004', name: '', avatar_uri: '' },
];

export const orgs: Org[] = [
  { id: 1, name: '星河教育集团', type: 'headquarters' },
  { id: 2, name: '华东大区', type: 'region', parent_id: 1 },
  { id: 3, name: '星河教育·滨江校区', type: 'campus', parent_id: 2 },
  { id: 4, name: '星河教育·西湖校区', type: 'campus', parent_id: 2 },
  { id: 5, name: '星河教育·总部校区', type: 'campus', parent_id: 1 },
];

/** The campus that the sample lessons take place in. */
export const CAMPUS = 3;

export const staff: Staff[] = [
  { id: 1, user_id: 1, org_id: 1, name: '周子航', roles: ['总校长'] },
  { id: 2, user_id: 1, org_id: 2, name: '周子航', roles: ['区域校长'] },
  { id: 3, user_id: 1, org_id: 3, name: '周子航', roles: ['校长', '老师'] },
  { id: 4, user_id: 1, org_id: 4, name: '周子航', roles: ['校长'] },
  { id: 5, user_id: 1, org_id: 5, name: '周子航', roles: ['校长'] },
  { id: 6, user_id: 2, org_id: 3, name: '许安然', roles: ['老师'] },
  { id: 7, user_id: 4, org_id: 4, name: '', roles: ['教务'] },
];
