/** What a class teaches. */
export interface Course {
  id: number;
  name: string;
  note?: string;
  /** Belongs to the headquarters; a campus can't change it. */
  shared?: boolean;
  /** The class types it is for, as the server words them. */
  class_type?: string;
  /** The classes of this campus that aren't over. */
  class_count?: number;
  /** All that have it: those that are over and those of other campuses, too. */
  all_class_count?: number;
}
