/*
 * Lays out a group of features as a wrapping grid inside a card, and hands a pressed one to
 * openItem. The columns follow the window's width and are worked out again when it changes.
 */
import { range } from 'es-toolkit/math';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LANGUAGE_IS_EN } from '../../app/LocalizationUtils';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import type { WorkbenchGroup, WorkbenchItem } from '../WorkbenchItem';
import { groupTitle, itemTitle, openItem } from './features';

/**
 * Serves both as the width of a cell and as the divisor for the columns; if the two differed, the
 * number of blanks would be wrong.
 */
const WIDTH = 74;

/** A group of features. Blank ones fill its last row, so that all rows share their columns. */
export function WorkbenchCard({ group }: { group: WorkbenchGroup }) {
  const { width } = useWindowDimensions();
  // Takes off the spaces on both sides first. If they came to 28 a side, a window of 375 would
  // leave 319, and 319 / 74 gives 4 columns.
  const columns = Math.floor((width - 2 * (space.card + space.inside)) / WIDTH);
  // Five features in 4 columns leave 1, so 3 blanks follow; eight leave 0 and need none. Without
  // blanks, space-between would push two last features to opposite edges.
  const inLastRow = group.item.length % columns;
  return (
    <Card title={groupTitle(group)}>
      <View style={styles.grid}>
        {group.item.map((item) => (
          <Feature key={`${item.title} ${item.url}`} item={item} />
        ))}
        {inLastRow > 0 &&
          range(columns - inLastRow).map((blank) => <View key={blank} style={styles.feature} />)}
      </View>
    </Card>
  );
}

/**
 * English titles may take two lines at full size, while others shrink to fit on one.
 */
const Feature = ({ item }: { item: WorkbenchItem }) => (
  <CustomButton style={styles.feature} onPress={() => openItem(item)}>
    {!!item.icon_uri && (
      <Image style={styles.icon} source={{ uri: item.icon_uri, cache: 'force-cache' }} />
    )}
    <Text
      style={styles.title}
      numberOfLines={LANGUAGE_IS_EN ? 2 : 1}
      adjustsFontSizeToFit={!LANGUAGE_IS_EN}
    >
      {itemTitle(item)}
    </Text>
  </CustomButton>
);

/**
 * A title may be 6 wider than its cell, and its two margins of -3 take that back: 80 - 6 = 74.
 */
const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    marginTop: -6, // the features bring space of their own
    marginBottom: -8,
  },
  feature: {
    width: WIDTH,
    height: 72,
    paddingTop: 10,
    gap: 8,
    alignItems: 'center',
    borderRadius: 6,
  },
  icon: { width: 28, height: 28 },
  title: {
    ...text.caption,
    maxWidth: WIDTH + 6, // English is long
    marginHorizontal: -3,
    textAlign: 'center',
    color: color.ink,
  },
});
