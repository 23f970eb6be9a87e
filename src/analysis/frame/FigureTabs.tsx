/*
 * Shows totals side by side as tabs and reports a press on one that isn't chosen. The chosen id
 * comes from the parent, which also draws what stands below, so the tabs keep no state. Each tile
 * stacks a tint, a name and, once it is known, the amount.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, radius, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { SideBySide } from '../../common/controls/SideBySide';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';

interface Props<Id> {
  /** Two totals, in fen. One that hasn't come isn't shown. */
  tabs: readonly { id: Id; name: string; amount?: number }[];
  /**
   * The type parameter ties it to the ids of the tabs, so `onChange` can hand on an exact id and
   * not just a string.
   */
  chosen: Id;
  /** Only when it is another one. */
  onChange: (id: Id) => void;
}

/** Totals of a period that are tabs, too: what stands below is about the chosen one. */
export const FigureTabs = <Id extends string>({ tabs, chosen, onChange }: Props<Id>) => (
  <View style={styles.line}>
    <SideBySide>
      {tabs.map(({ id, name, amount }) => {
        // Drives the tint, the text style and `aria-selected`, and stops the press handler before
        // `onChange` when the tab is already chosen.
        const on = id === chosen;
        return (
          <CustomButton
            key={id}
            style={styles.tile}
            role="tab"
            aria-selected={on}
            onPress={() => on || onChange(id)}
          >
            <View style={[styles.ground, on && styles.chosen]} />
            <Text style={[text.body, styles.caption, on && styles.on]}>
              {LocalizedString(name)}
            </Text>
            {amount !== undefined && (
              <Text style={styles.amount} numberOfLines={1} adjustsFontSizeToFit>
                <Text style={styles.yuan}>{amount < 0 ? '-¥' : '¥'}</Text>
                {yuanOf(Math.abs(amount))}
              </Text>
            )}
          </CustomButton>
        );
      })}
    </SideBySide>
  </View>
);

/**
 * `ground` fills the tile and is its first child, so the tint lies under the texts; `overflow`
 * clips it to the round corners. The sign is written before the ¥ and the amount without it, so
 * -12345 fen has "-¥" followed by the yuan of 12345. A zero is shown, as only undefined hides the
 * amount.
 */
const styles = StyleSheet.create({
  line: { paddingHorizontal: space.card, paddingBottom: space.card, backgroundColor: color.bg },
  tile: {
    height: 72,
    paddingTop: 11,
    paddingLeft: space.inside,
    paddingRight: 4,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: color.card,
  },
  ground: { ...StyleSheet.absoluteFill },
  chosen: { backgroundColor: color.blueChosen },
  caption: { color: color.ink2 },
  on: { ...text.bodyName, lineHeight: 20, color: color.blue },
  amount: { ...text.dayFigure, fontSize: 20, lineHeight: 28 },
  yuan: { fontSize: 14 },
});
