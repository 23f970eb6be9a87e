import type { ReactNode } from 'react';
import { Tag } from '../../common/controls/Tag';
import type { HomeworkSubmission } from '../HomeworkSubmission';

interface Props extends Pick<HomeworkSubmission, 'corrected' | 'is_returned'> {
  /** While neither is so. */
  children: ReactNode;
}

/** Whether a homework has been marked or returned. */
export function HomeworkState({ corrected, is_returned, children }: Props) {
  if (corrected) return <Tag tone="grey" title="已批改" />;
  return is_returned ? <Tag tone="red" title="已退回" /> : children;
}
