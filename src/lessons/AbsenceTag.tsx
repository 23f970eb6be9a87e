import { Tag } from '../common/controls/Tag';
import { hasMakeup, type LessonStudent } from './LessonStudent';

/** Why a lesson was missed. Given the make-up, too, it is silent where there is one. */
export const AbsenceTag = ({ tag, makeup }: Pick<LessonStudent, 'tag' | 'makeup'>) =>
  !!tag && !hasMakeup({ makeup }) && <Tag title={tag} tone={tag === '请假' ? 'orange' : 'red'} />;
