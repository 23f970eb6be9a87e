import type { CardStream } from '../students/StudentStream';

/** What became of a class that a card paid, if it is over. A class that was left comes first. */
export function streamState({ last_action_type, current_class }: Partial<CardStream>) {
  if (last_action_type === 'quit') return { state: '（已退班）' };
  if (current_class?.deleted) return { state: '（已删除）', isOver: true };
  if (current_class?.closed) return { state: '（已完结）', isOver: true };
}
