/*
 * Holds the people, orgs and staff places that a sample school starts from. The lists are joined
 * by id: a place points to its person by `user_id` and to its org by `org_id`. When sampleSchool
 * turns places into staff, it takes the mobile and avatar from the person, so each `user_id` must
 * be found among the people, while the name is the place's own.
 */
import { settings } from '../../src/settings';
import type { Org, Person, Staff } from '../School';
import { faceOf } from './faces';

/** The people that somebody can log in as; README lists them. */
export const people: Person[] = [
  { id: 1, mobile: '13800000001', name: '周子航', avatar_uri: faceOf('男', 0) },
  { id: 2, mobile: '13800000002', name: '许安然', avatar_uri: faceOf('女', 0) },
  { id: 3, mobile: '13800000003', name: '林语桐', avatar_uri: '' },
  { id: 4, mobile: '13800000004', name: '', avatar_uri: '' },
  { id: 5, mobile: '13800000005', name: '温书瑶', avatar_uri: faceOf('女', 5) },
  { id: 6, mobile: '13800000006', name: '秦景行', avatar_uri: '' },
];

/**
 * The address is the host and the key simply joined, with nothing put between them.
 */
const logoOf = (logo: string) => ({ logo, logo_uri: settings.fileHost + logo });
const hill = logoOf('sample-hill');

/**
 * A tree by `parent_id`: 3 and 4 lie under region 2, 5 directly under 1, and 6 stands alone. Order
 * counts too: sampleSchool gives shared cards and courses to the first org, and students to the
 * first two campuses. Id 3 is also written out in stories.ts and in the test.
 */
export const orgs: Org[] = [
  {
    id: 1,
    name: '青屿教育集团',
    type: 'headquarters',
    tel: '02164380000',
    address: '上海市徐汇区漕溪北路398号',
  },
  {
    id: 2,
    name: '华东大区',
    type: 'region',
    parent_id: 1,
    share_staff: true,
    tel: '02164380010',
    address: '上海市徐汇区漕溪北路398号',
  },
  {
    id: 3,
    name: '青屿·徐汇校区',
    pay_ways: ['merchant', 'wechat', 'pos'],
    advanced_finance: true,
    company: { name: '上海青屿教育科技有限公司', certified: true },
    sales_statistics_type: 'achievement',
    func: ['learning_station_system'],
    type: 'campus',
    ...hill,
    parent_id: 2,
    tel: '02164380398',
    address: '上海市徐汇区漕溪北路398号3楼',
  },
  {
    id: 4,
    name: '青屿·静安校区',
    pay_ways: ['wechat'],
    sales_statistics_type: 'commission',
    type: 'campus',
    ...hill,
    parent_id: 2,
    tel: '02162470168',
    address: '上海市静安区愚园路168号环球世界大厦B座5楼',
  },
  {
    id: 5,
    name: '青屿·前滩校区',
    type: 'campus',
    ...hill,
    parent_id: 1,
    tel: '02150330588',
    address: '上海市浦东新区东育路588号',
  },
  { id: 6, name: '小山丘艺术中心', type: 'campus', ...logoOf('sample-leaf') },
];

/** The places of these people; each campus has more staff of its own. */
export const places: Omit<Staff, 'id' | 'mobile' | 'avatar_uri'>[] = [
  { user_id: 1, org_id: 1, name: '周子航', roles: ['总校长'] },
  { user_id: 1, org_id: 2, name: '周子航', roles: ['区域校长'] },
  { user_id: 1, org_id: 3, name: '周子航', roles: ['校长', '教务', '老师'] },
  { user_id: 1, org_id: 4, name: '周子航', roles: ['校长'] },
  { user_id: 1, org_id: 5, name: '周子航', roles: ['校长'] },
  { user_id: 2, org_id: 3, name: '许安然', roles: ['老师'] },
  { user_id: 4, org_id: 6, name: '', roles: ['教务'] },
  { user_id: 5, org_id: 1, name: '温书瑶', roles: ['总校长助理'] },
  { user_id: 5, org_id: 2, name: '温书瑶', roles: ['区域校长助理'] },
  { user_id: 6, org_id: 1, name: '秦景行', roles: ['总校长助理'], unactivated: true },
];
