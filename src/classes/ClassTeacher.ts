/** A teacher of a class or a lesson. */
export interface ClassTeacher {
  id: number;
  name: string;
  avatar_uri?: string;
  teacher_type: 'main' | 'assistant';
  /** Has left the school. */
  resign?: boolean;
}
