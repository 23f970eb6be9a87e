/** Somebody who works in an org. */
export interface StaffMember {
  id: number;
  user_id: number;
  /** Empty until it is given; the mobile then stands in its place. */
  name: string;
  mobile: string;
  avatar_uri: string;
  /** The roles, on one line. */
  role_desc?: string;
  /** Has never logged in. */
  unactivated?: boolean;
  type?: 'staff';
}

/** An org as it stands among the staff of the one above it. */
export interface StaffedOrg {
  type: 'org';
  id: number;
  name: string;
  logo_uri?: string;
  /** Who and what is in it, where that is known already. */
  items?: StaffRow[];
  total_user_count?: number;
}
export type StaffRow = StaffMember | StaffedOrg;

declare module '../app/events' {
  interface AppEvents {
    /** Picked in a staff browser that was opened in a window of its own. */
    refresh_select_staff: StaffMember;
    /** Somebody has been added. */
    refresh_staff_browser: undefined;
  }
}
