/*
 * A strip of tabs that scrolls sideways and is controlled by its caller: `chosen` is compared with
 * the `id` of each tab, and a tap hands that `id` to `onChange` without changing anything here.
 * The flags, the window's width and the language only select text styles and spacing.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LANGUAGE_IS_EN, LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, NARROW, space, TABLET, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Badge } from './Badge';
import type { Option } from './Option';

interface Tab<Id> extends Option<Id> {
  badge?: number;
}

interface Props<Id> {
  tabs: readonly Tab<Id>[];
  chosen: Id;
  onChange: (id: Id) => void;
  /** The sections of a dashboard: larger, and further apart. */
  large?: boolean;
  /** On a card, whose text begins nearer to its edge. */
  onCard?: boolean;
  /** In place of a page's title. */
  inHeader?: boolean;
  /** As far from the card above as from the one below. */
  underCard?: boolean;
}

/**
 * `Id` ties `tabs`, `chosen` and `onChange` together, so a caller with a union of ids gets the
 * same union back. An id also serves as the React key and has to be unique within `tabs`.
 */
export function Tabs<Id extends string | number>({
  tabs,
  chosen,
  onChange,
  large,
  onCard,
  inHeader,
  underCard,
}: Props<Id>) {
  const { width } = useWindowDimensions();
  // Matters only together with `large`: the strip then drops `layout.column` and takes the padding
  // of `overPairs`.
  const isTablet = width >= TABLET;
  const isTight = inHeader && LANGUAGE_IS_EN && width < NARROW; // beside a header's buttons
  // A pair of styles, for the other tabs and for the chosen one. Tight comes first, so it
  // overrules `large`.
  const [otherName, chosenName] = isTight
    ? [text.body, text.bodyName]
    : large
      ? [text.row, text.name]
      : [text.tab, text.tabName];
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[!(large && isTablet) && layout.column, styles.strip, underCard && styles.underCard]}
      contentContainerStyle={[
        styles.tabs,
        large && styles.large,
        large && isTablet && styles.overPairs,
        onCard && styles.onCard,
        inHeader && styles.inHeader,
        isTight && styles.tight,
      ]}
      role="tablist"
    >
      {tabs.map(({ id, name, badge }) => {
        // Where no id equals `chosen`, no tab is marked. Tapping the chosen tab still calls
        // `onChange`.
        const on = id === chosen;
        return (
          <CustomButton
            key={id}
            style={styles.tab}
            hideShadowView
            hitSlop={8}
            role="tab"
            aria-selected={on}
            onPress={() => onChange(id)}
          >
            <Text style={on ? [chosenName, styles.on] : otherName}>{LocalizedString(name)}</Text>
            {on && <View style={styles.bar} />}
            <View style={styles.badge}>
              <Badge short count={badge} />
            </View>
          </CustomButton>
        );
      })}
    </ScrollView>
  );
}

/**
 * Later styles in the container's list win, so `onCard` overrules the padding of `overPairs`.
 * `tight` keeps its `paddingRight` of 6 beside the zero `paddingHorizontal` of `inHeader`, because
 * a single side outranks the pair. `flexGrow` in `inHeader` gives the content room to be centred
 * in. Bar and badge are positioned absolutely, so neither changes a tab's width when it appears.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  underCard: { marginTop: 4 - space.card, marginBottom: 4 },
  tabs: { gap: 24, paddingHorizontal: space.text },
  large: { gap: 36 },
  overPairs: { paddingHorizontal: 44 }, // the cards under them stand two to a row, 24 from the screen
  onCard: { paddingHorizontal: space.inside },
  inHeader: { flexGrow: 1, paddingHorizontal: 0, justifyContent: 'center' },
  tight: { gap: 10, paddingRight: 6 },
  tab: { height: 44, justifyContent: 'center' },
  on: { color: color.blue },
  bar: {
    position: 'absolute',
    bottom: 4,
    width: 16,
    height: 3,
    borderRadius: 2,
    alignSelf: 'center',
    backgroundColor: color.blue,
  },
  badge: { position: 'absolute', top: 4, left: '100%', marginLeft: -4 },
});
