import type { LearningStation } from './LearningStation';

export interface Classroom {
  id: number;
  name: string;
  /** For students to read. */
  note?: string;
  learning_station?: Pick<LearningStation, 'id' | 'name'>;
  /** It is gone, though a class or lesson still names it. */
  deleted?: boolean;
}

/** "302教室(A区)" */
export const placeName = ({ name, learning_station }: Classroom) =>
  learning_station?.name ? `${name}(${learning_station.name})` : name;
