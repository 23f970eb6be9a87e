import { get, type Loading } from '../../app/api';
import type { OrgMember } from '../../org/OrgMember';
import type { StaffMember } from '../../org/StaffMember';

export const getStudentGradeNames = (loading?: Loading) =>
  get<{
    grades_names?: string[];
    /** Whether students go up a grade each summer by themselves. Not everybody is told. */
    view_config?: { student_auto_upgrade?: boolean };
  }>('/students/grades', {}, loading);

/** How students can have heard of the school. */
export const getStudentChannelNames = (loading?: Loading) =>
  get<{ channel_names?: string[] }>('/students/channels', {}, loading);

/** Who can be in charge of a student. */
export type StudentManager = Pick<StaffMember, 'id' | 'name' | 'mobile' | 'avatar_uri'>;
export const getOrgAdminsAndLead = (loading?: Loading) =>
  get<{ members?: StudentManager[] }>('/org/admins_and_lead', {}, loading);

/** Who can follow a lead. */
export const getOrgSalesmans = (loading?: Loading) =>
  get<{ salesmans?: OrgMember[] }>('/org/salesmans', {}, loading);

/** Everybody who works in the org, by their user's id. */
export const getOrgMembers = (loading?: Loading) =>
  get<{ members?: OrgMember[] }>('/orgs/members', {}, loading);
