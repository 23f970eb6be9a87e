import type { Group } from '../../app/api';

/**
 * Appends a page's groups; one that goes on from the page before joins it. A month without rows
 * stays: its header leads to others.
 */
export function joinGroups<Row>(shown: Group<Row>[], page: Group<Row>[]) {
  const groups = [...shown];
  for (const group of page) {
    const last = groups.at(-1);
    if (last?.period_str === group.period_str) {
      groups[groups.length - 1] = { ...last, list: [...last.list, ...group.list] };
    } else if (group.list.length || group.period_str) {
      groups.push(group);
    }
  }
  return groups;
}

export const countRows = <Row>(groups: Group<Row>[]) =>
  groups.reduce((sum, group) => sum + group.list.length, 0);
