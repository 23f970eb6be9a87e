/** Somebody of the org as the one who did something or is credited with it. */
export interface OrgMember {
  /** The user's id, not that of a `StaffMember`. */
  id: number;
  name?: string;
  mobile?: string;
  avatar_uri?: string;
}
