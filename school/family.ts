import type { Org, School, Staff } from './School';

/** The role of whoever leads an org of this type. */
export const LEAD = { headquarters: '总校长', region: '区域校长', campus: '校长' };

export const leads = ({ roles }: Staff, { type }: Org) => roles.includes(LEAD[type]);

/** The topmost org above it, or itself. */
export function headOf({ orgs }: School, org: Org): Org {
  const above = orgs.find(({ id }) => id === org.parent_id);
  return above ? headOf({ orgs } as School, above) : org;
}

/** The org with all that is under it. */
export function familyOf({ orgs }: School, org: Org) {
  const family = [org];
  for (const { id } of family) family.push(...orgs.filter(({ parent_id }) => parent_id === id));
  return family;
}
