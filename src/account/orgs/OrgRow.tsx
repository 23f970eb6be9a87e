/*
 * Draws one line of a card, choosing the row by the kind of org and passing that org to `onEnter`
 * on a press. Each line paints its own piece of the background, so the pieces look like one card
 * only because they touch: the first rounds the top, the last rounds the bottom and adds the space
 * below.
 */
import { StyleSheet, View } from 'react-native';
import { color, layout, radius, space } from '../../app/look';
import type { RowProps } from '../../common/list/ListProps';
import type { OrgEntry } from '../../org/OrgEntry';
import { CampusRow } from './CampusRow';
import { GroupRow } from './GroupRow';
import { isGroup, type OrgLine } from './orgCards';

interface Props extends RowProps<OrgLine> {
  onEnter: (org: OrgEntry) => void;
}

/** Its part of the card that the orgs of one group share. */
export function OrgRow({ item: { org, hairline }, first, last, onEnter }: Props) {
  const Row = isGroup(org) ? GroupRow : CampusRow;
  return (
    <View style={[layout.column, styles.place, last && styles.gap]}>
      <View style={[styles.card, first && styles.first, last && styles.last]}>
        <Row org={org} onEnter={() => onEnter(org)} />
        {hairline && <View style={[styles.hairline, hairline === 'text' && styles.fromText]} />}
      </View>
    </View>
  );
}

/**
 * The hairline lies over the top edge and takes no height. `fromText` comes later in the style
 * array, so its left of 72 replaces the usual inset.
 */
const styles = StyleSheet.create({
  place: { paddingHorizontal: space.card },
  gap: { paddingBottom: space.card },
  card: { overflow: 'hidden', backgroundColor: color.card },
  first: { borderTopLeftRadius: radius.card, borderTopRightRadius: radius.card },
  last: { borderBottomLeftRadius: radius.card, borderBottomRightRadius: radius.card },
  hairline: {
    ...layout.hairline,
    position: 'absolute',
    top: 0,
    left: space.inside,
    right: space.inside,
  },
  fromText: { left: 72 },
});
