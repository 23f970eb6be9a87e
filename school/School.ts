import type { LocalOrg } from '../src/app/Org';

/** Everything the sample school knows, as plain records. */
export interface School {
  people: Person[];
  orgs: Org[];
  staff: Staff[];
  /** Login tokens, with the id of the person that each belongs to. */
  logins: Map<string, number>;
}

export interface Person {
  id: number;
  mobile: string;
  name: string;
  avatar_uri: string;
}

export interface Org extends Pick<LocalOrg, 'id' | 'name' | 'type' | 'logo_uri'> {
  /** The headquarters or region above it. */
  parent_id?: number;
}

/** A person's place in an org. */
export interface Staff {
  id: number;
  user_id: number;
  org_id: number;
  name: string;
  roles: string[];
}
