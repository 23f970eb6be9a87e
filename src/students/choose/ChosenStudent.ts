import type { Student } from '../Student';

/** A student in a selection, as its list shows it. */
export interface ChosenStudent extends Pick<Student, 'id' | 'name' | 'avatar_uri' | 'org_name'> {
  /** What else was chosen for the student: "关联课卡：…". */
  note?: string;
}
