/*
 * Turns the result of a request into a coloured tag; a missing or unknown result counts as still
 * waiting.
 */
import { Tag } from '../../common/controls/Tag';
import type { LeaveRequest } from '../LeaveRequest';

/** How a request for leave stands. */
export function LeaveTag({ result }: { result?: LeaveRequest['result'] }) {
  if (result === 'agreed') return <Tag title="已同意" tone="blue" />;
  if (result === 'refused') return <Tag title="已拒绝" tone="red" />;
  return <Tag title="待处理" tone="orange" />;
}
