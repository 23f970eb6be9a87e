/** A place where the org teaches; classrooms can belong to it. */
export interface LearningStation {
  id: number;
  name: string;
  address?: string;
  note?: string;
  classroom_count?: number;
}
