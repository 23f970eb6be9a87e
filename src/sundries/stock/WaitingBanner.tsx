/*
 * Draws a red banner with the number of students waiting and a tag that looks like a button. The
 * tag has no handler: the press belongs to the whole banner.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Banner } from '../../common/controls/Banner';

interface Props {
  /** How many students. */
  count: number;
  onPress: () => void;
}

/** Students have bought what they haven't got yet. */
export const WaitingBanner = ({ count, onPress }: Props) => (
  <Banner title={`${count}名学员有待领取杂费`} tone="red" onPress={onPress}>
    <View style={styles.tag}>
      <Text style={[text.tag, styles.ink]}>去领取</Text>
    </View>
  </Banner>
);

/**
 * A radius of 12 is half the height of 24, which makes the ends of the tag round.
 */
const styles = StyleSheet.create({
  ink: { color: color.absent },
  tag: {
    height: 24,
    paddingHorizontal: 8,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: color.absent,
    justifyContent: 'center',
  },
});
