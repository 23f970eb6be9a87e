/*
 * Makes a ranked and paged list of an org's campuses, with figures that the caller works out for
 * each.
 */
import { orderBy } from 'es-toolkit';
import type { Paging } from '../../src/app/api';
import { page } from '../common/lists';
import type { Org, School } from '../School';
import { everIn } from './scope';

/** What each campus of an org comes to, the most of the first figure first. */
export function byCampus<Figures extends Record<string, number>>(
  school: School,
  org: Org,
  { pn = 0, cpp = Infinity }: Partial<Paging>,
  figuresOf: (campus: Org) => Figures,
) {
  const campuses = everIn(school, org).filter(({ type }) => type === 'campus');
  // The figures are needed for all campuses, even for a single page, because the order depends on
  // them.
  const rows = campuses.map((campus) => {
    const { id, name, logo_uri } = campus;
    return { org: { id, name, logo_uri }, ...figuresOf(campus) };
  });
  // The order of keys in what figuresOf returns matters: { lesson_count: 12, fee: 900 } is ranked
  // by 12. The org is taken out first, as it would otherwise be the first value.
  const most = orderBy(
    rows,
    [({ org: _, ...figures }) => Object.values<number>(figures)[0]],
    ['desc'],
  );
  // Cut after sorting, so the first page holds the highest campuses of all.
  return page(most, { pn, cpp });
}
