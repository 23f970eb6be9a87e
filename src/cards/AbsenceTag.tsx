import { Tag } from '../common/controls/Tag';
import { hasMakeup } from '../lessons/LessonStudent';
import type { CardSignRecord } from './CardSignRecord';

/** Why a lesson was missed, unless it is made up. */
export const AbsenceTag = ({ tag, makeup }: Pick<CardSignRecord, 'tag' | 'makeup'>) =>
  !!tag && !hasMakeup({ makeup }) && <Tag title={tag} tone={tag === '请假' ? 'orange' : 'red'} />;
