/*
 * Draws a row of stars in one of two modes, chosen by whether `onChange` is given. Without it the
 * row is a single accessible element that reads out the rating; with it each star is a larger
 * button of its own. The rating lives with the caller: a tap only reports the new one.
 */
import Star from 'lucide-react-native/icons/star';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon } from '../../app/look';

/**
 * Counted from 1 so that a place is itself the rating a tap reports. The lowest that can be picked
 * is therefore 1.
 */
const PLACES = [1, 2, 3, 4, 5];

interface Props {
  /** How many there are, five at most, and how many of them shine. */
  count: number;
  lit: number;
  /** Left out, they only tell. */
  onChange?: (lit: number) => void;
}

/** A rating in stars. */
export const Stars = ({ count, lit, onChange }: Props) => (
  <View
    style={[styles.stars, !!onChange && styles.apart]}
    accessible={!onChange}
    accessibilityLabel={`${lit}颗星`}
  >
    {PLACES.slice(0, count).map((place) => {
      // With `lit` 3 and `count` 5, places 1 to 3 are orange and 4 and 5 have the edge colour.
      const ink = place <= lit ? color.orange : color.edge;
      const look = { ...icon.small, size: onChange ? 26 : 18, color: ink, fill: ink };
      return onChange ? (
        <CustomButton
          key={place}
          style={styles.button}
          accessibilityLabel={`${place}星`}
          aria-checked={place <= lit}
          onPress={() => onChange(place)}
        >
          <Star {...look} />
        </CustomButton>
      ) : (
        <View key={place}>
          <Star {...look} />
        </View>
      );
    })}
  </View>
);

/**
 * A 26 wide star in a 44 wide button has (44 - 26) / 2 = 9 free at each side, which `marginRight:
 * -9` takes back so that the last star ends at the row's edge.
 */
const styles = StyleSheet.create({
  stars: { gap: 4, flexDirection: 'row', alignItems: 'center' },
  apart: { flex: 1, gap: 0, marginRight: -9, justifyContent: 'flex-end' },
  button: {
    flexBasis: 44,
    flexShrink: 1,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
