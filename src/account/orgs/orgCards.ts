import type { Section } from '../../common/list/ListProps';
import type { OrgList } from '../../org/OrgApi/orgs';
import type { OrgEntry } from '../../org/OrgEntry';

export interface OrgLine {
  org: OrgEntry;
  /** Where the hairline above it begins. A group and its first campus have none between them. */
  hairline?: 'edge' | 'text';
}

/** A headquarters or a region; anything else is a campus. */
export const isGroup = ({ type }: OrgEntry) => type === 'headquarters' || type === 'region';

/** A card for every group, with all that is under it, and one for every campus outside of them. */
export const orgCards = (list?: OrgList): Section<OrgLine>[] =>
  [...(list?.orgs_in_group ?? []).filter(isGroup), ...(list?.orgs ?? [])].map((org) => ({
    title: '',
    rows: [{ org }, ...linesUnder(org)],
  }));

const linesUnder = ({ children }: OrgEntry): OrgLine[] =>
  (children ?? []).flatMap((org, place, all) => {
    const above = all[place - 1];
    const isApart = isGroup(org) || (above && isGroup(above));
    return [{ org, hairline: isApart ? 'edge' : above && 'text' }, ...linesUnder(org)];
  });
