/** The org the user works in, as the server sent it. Subsystems read further fields of their own. */
export interface LocalOrg {
  id: number;
  name: string;
  type: 'headquarters' | 'region' | 'campus';
  /** The file of its own logo; without one, `logo_uri` may be anybody's. */
  logo?: string;
  logo_uri?: string;
  address?: string;
  tel?: string;
  /** The user's roles here. */
  roles_name: string[];
  /** The same as one text, separated by blanks. */
  user_role: string;
  /** What an academic admin looks after, if not everything. */
  admin_scope?: 'all' | 'subset_students' | 'subset_courses' | 'subset_locations';
  /** What it makes use of besides, such as "learning_station_system". */
  func?: string[];
  /** Teachers' bookable times are shown. */
  show_teacher_aval_time?: boolean;
  /** Lessons can have assistants. */
  teacher_assistant?: boolean;
  /** How orders are credited to those who sold them: by their parts, or by fixed sums. */
  sales_statistics_type?: 'achievement' | 'commission';
  /** Its campuses have their staff in common. */
  share_staff?: boolean;
}

/** The user's staff record in that org. */
export interface LocalStaff {
  user_id: number;
  name: string;
  mobile: string;
  avatar_uri?: string;
  /** The avatar's key in the object store. */
  avatar?: string;
}

/** A tab of the org's home, in the order the shell shows them. */
export interface OrgTab {
  page: TabName;
  title: string;
}
export type TabName =
  'signs' | 'classes' | 'students' | 'crm' | 'workbench' | 'my' | 'data' | 'manage';

/** What the server tells of an org to somebody who works there; the shell keeps all that came. */
export interface OrgReply {
  org: LocalOrg;
  staff?: LocalStaff;
  tabs?: OrgTab[];
}
