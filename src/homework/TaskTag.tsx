import { Tag } from '../common/controls/Tag';
import type { AssignmentType } from './Assignment';

/** Tells a task for several days from a homework, which has no tag. */
export const TaskTag = ({ type }: { type: AssignmentType }) =>
  type === 'normal' ? null : type === 'daka' ? (
    <Tag tone="blue" title="打卡" />
  ) : (
    <Tag tone="green" title="练习" />
  );
