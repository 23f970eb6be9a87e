import { Tag } from '../common/controls/Tag';
import { hasMakeup, type LessonStudent } from './LessonStudent';
import { MARKS } from './marks';

interface Props extends Pick<LessonStudent, 'tag' | 'makeup'> {
  /** On a ground of its own colour. */
  white?: boolean;
}

/** Why a lesson was missed. Given the make-up, too, it is silent where there is one. */
export const AbsenceTag = ({ tag, makeup, white }: Props) =>
  !!tag &&
  !hasMakeup({ makeup }) && <Tag title={tag} tone={MARKS[tag]?.tone ?? 'grey'} white={white} />;
