/** What somebody may do in an org. */
export interface StaffRole {
  id: number;
  name: string;
  note?: string;
}
