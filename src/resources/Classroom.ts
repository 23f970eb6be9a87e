import type { AttachmentItem } from '../common/attachments/AttachmentItem';
import type { LearningStation } from './LearningStation';

export interface Classroom {
  id: number;
  name: string;
  /** For students to read. */
  note?: string;
  attachments?: AttachmentItem[];
  learning_station?: Pick<LearningStation, 'id' | 'name'>;
  /** It is gone, though a class or lesson still names it. */
  deleted?: boolean;
  /** Where a time is wanted: it is in use then. */
  conflict?: boolean;
}

/** What the rooms of an org are: venues, or classrooms. */
export type AreaType = 'court' | 'classroom';

/** How they are called. */
export const roomWord = (area_type?: AreaType) => (area_type === 'court' ? '场地' : '教室');

/** "302教室(A区)" */
export const placeName = ({ name, learning_station }: Classroom) =>
  learning_station?.name ? `${name}(${learning_station.name})` : name;

/** The same where whoever reads it should know that the room is gone. */
export const placeText = (place: Classroom) =>
  placeName(place) + (place.deleted ? '（已删除）' : '');
