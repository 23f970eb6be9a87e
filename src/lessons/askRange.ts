import { choose } from '../common/choose';
import type { Lesson } from './Lesson';

const ALONE = ['trial', 'temp', 'makeup'];

/**
 * Asks whether a change is for one lesson or also for the later ones of its class. A lesson that
 * stands alone needs no question, nor does one whose class the user can't change. Resolves with
 * nothing if the user gave up.
 */
export async function askRange(
  type: Lesson['type'] | undefined,
  class_read_only?: boolean,
  verb: '修改' | '删除' = '修改',
) {
  if (class_read_only || (type && ALONE.includes(type))) return 'current';
  const ranges = [`只${verb}此课节`, `同时${verb}本班后续所有课节`];
  const place = await choose(ranges, { title: '选择修改范围' });
  return (['current', 'after'] as const)[place];
}
