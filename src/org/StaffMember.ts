/** Somebody who works in an org. */
export interface StaffMember {
  id: number;
  user_id: number;
  /** Empty until it is given; the mobile then stands in its place. */
  name: string;
  mobile: string;
  avatar_uri: string;
  /** Has never logged in. */
  unactivated?: boolean;
}

declare module '../app/events' {
  interface AppEvents {
    /** Picked in a staff browser that was opened in a window of its own. */
    refresh_select_staff: StaffMember;
  }
}
