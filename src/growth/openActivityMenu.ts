import { chooseAction } from '../common/choose';
import type { ActivityEntry } from './LeadsActivity';

const NAMES = { edit: '编辑', delete: '删除' };

/** Offers what the user may do with a follow-up record. */
export function openActivityMenu(
  { view_config }: ActivityEntry,
  actions: Record<keyof typeof NAMES, () => unknown>,
) {
  const known = (view_config?.menu ?? []).filter((key) => key in NAMES);
  if (!known.length) return;
  return chooseAction(Object.fromEntries(known.map((key) => [NAMES[key], actions[key]])));
}
