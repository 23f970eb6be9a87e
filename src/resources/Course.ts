/** What a class teaches. */
export interface Course {
  id: number;
  name: string;
  note?: string;
  /** Belongs to the headquarters; a campus can't change it. */
  shared?: boolean;
  /** The class types it is for, as the server words them. */
  class_type?: string;
  class_count?: number;
}
