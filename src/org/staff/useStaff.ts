import { LOADING } from '../../app/api';
import { useModalData } from '../../common/sheet/useModalData';
import { getOrgStaffList } from '../OrgApi/staff';
import type { StaffMember } from '../StaffMember';

export type StaffParams = Parameters<typeof getOrgStaffList>[0];

/** The staff of a picker with its title; the orgs among them are no choice. */
export function useStaff(params: StaffParams = {}) {
  const loaded = useModalData(() => getOrgStaffList(params, LOADING));
  if (!loaded) return;
  const { staffs = [] } = loaded;
  return {
    title: '选择员工',
    dataSource: staffs.filter((row): row is StaffMember => row.type !== 'org'),
  };
}
