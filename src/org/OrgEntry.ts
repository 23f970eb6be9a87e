import type { LocalOrg } from '../app/Org';

/** An org as the org list shows it. */
export interface OrgEntry extends Pick<LocalOrg, 'id' | 'name' | 'type' | 'logo_uri'> {
  /** The user's roles in it. */
  roles_name?: string[];
  /** What the user may enter to manage. */
  menu?: ('manage_headquarters' | 'manage_region')[];
  /** The regions and campuses under it. */
  children?: OrgEntry[];
}
