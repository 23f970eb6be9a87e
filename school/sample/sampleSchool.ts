import type { School } from '../School';
import { orgs, people, staff } from './people';

export interface SchoolOptions {
  /** How many students the campus has. */
  students?: number;
}

/** A school as it stands when the server starts. */
export function sampleSchool(_options: SchoolOptions = {}): School {
  return structuredClone({ people, orgs, staff, logins: new Map() });
}
