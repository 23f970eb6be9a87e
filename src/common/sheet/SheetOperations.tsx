/*
 * Draws a strip of round buttons and reports the id of the one pressed. The width of a button is
 * worked out from the window and the number of operations, so that a strip that overflows shows
 * it.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { SheetOperation } from './operationsOf';

interface Props<Key> {
  operations: SheetOperation<Key>[];
  onPress: (id: Key) => void;
}

const EDGE = 12;
const GAP = 8;
const WIDTH = 68;

/** When not all have room, the last in sight is cut in half: so there are more. */
function widthIn(strip: number, count: number) {
  // `shown` is how many buttons of the usual width fit beside the left edge, as a fraction.
  const shown = (strip - EDGE) / (WIDTH + GAP);
  // With a strip of 390, `shown` is 378 / 76, about 4.97. Four operations keep 68. Eight get 378 /
  // 4.5 - 8 = 76, so four and a half are in sight. Rounding down to a half means that buttons only
  // get wider.
  return shown > count ? WIDTH : (strip - EDGE) / (Math.floor(shown - 0.5) + 0.5) - GAP;
}

/** What can be done, as round buttons side by side. They scroll when they are many. */
export function SheetOperations<Key extends string>({ operations, onPress }: Props<Key>) {
  const width = widthIn(useWindowDimensions().width, operations.length);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.operations}
    >
      {operations.map(({ id, title, icon: Icon }) => (
        <CustomButton
          key={id}
          style={[styles.operation, { width }]}
          hideShadowView
          onPress={() => onPress(id)}
        >
          <View style={styles.disc}>
            <Icon {...icon.row} />
          </View>
          <Text style={styles.title}>{LocalizedString(title)}</Text>
        </CustomButton>
      ))}
    </ScrollView>
  );
}

/**
 * `GAP` and `EDGE` also enter `widthIn`; spacing changed only here would shift the cut. `flexGrow`
 * lets a few buttons spread over the whole strip.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  operations: {
    flexGrow: 1,
    justifyContent: 'space-evenly',
    gap: GAP,
    paddingTop: 24,
    paddingHorizontal: EDGE,
    paddingBottom: 20,
  },
  operation: { gap: 8, alignItems: 'center' },
  disc: {
    width: 50,
    height: 50,
    borderRadius: 25,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
  title: { ...text.caption, textAlign: 'center', color: color.ink2 },
});
