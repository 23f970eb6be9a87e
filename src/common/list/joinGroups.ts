import { uniqBy } from 'es-toolkit';
import type { Group } from '../../app/api';
import type { Key } from './Heights';
import { keyOf } from './keyOf';

/** A month without rows may come without their list. */
export const rowsOf = <Row>({ list }: Partial<Group<Row>>) => (Array.isArray(list) ? list : []); // a list of no length would be asked for more for ever

/** A row that was added meanwhile has pushed the last ones on to the next page: they stand there once. */
function joinRows<Row>(rows: Row[], id: (row: Row) => Key) {
  const keyed = rows.map((row, place) => ({ row, key: keyOf(id, row, place) }));
  return uniqBy(keyed, ({ key }) => key).map(({ row }) => row);
}

/**
 * Appends a page's groups; one that goes on from the page before joins it. A month without rows
 * stays: its header leads to others.
 */
export function joinGroups<Row>(shown: Group<Row>[], page: Group<Row>[], id: (row: Row) => Key) {
  const groups = [...shown];
  for (const group of page) {
    const last = groups.at(-1);
    const list = rowsOf(group);
    if (last?.period_str === group.period_str) {
      groups[groups.length - 1] = { ...last, list: joinRows([...last.list, ...list], id) };
    } else if (list.length || group.period_str) {
      groups.push({ ...group, list });
    }
  }
  return groups;
}

/** The months that have rows, for lists whose others lead nowhere. */
export const filled = <Month extends Partial<Group<unknown>>>(months: Month[] = []) =>
  months.flatMap(({ list = [], ...month }) => (list.length ? [{ ...month, list }] : [])) as (Month &
    Pick<Required<Month>, 'list'>)[];

export const countRows = <Row>(groups: Group<Row>[]) =>
  groups.reduce((sum, group) => sum + rowsOf(group).length, 0);
