/*
 * Puts avatars side by side in a strip that is pressed as a whole, and cuts the list of people to
 * what the width has room for.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { layout, space } from '../app/look';
import { Avatar } from '../common/controls/Avatar';
import { MaybeButton } from '../common/controls/MaybeButton';

interface Props {
  people: { id: number; avatar_uri?: string | null }[];
  onPress?: () => void;
}

/** The first faces of a class, as many as fit beside one another. */
export function FaceStrip({ people, onPress }: Props) {
  const width = Math.min(useWindowDimensions().width, layout.column.maxWidth);
  // A face of 40 and its gap of 14 take about 55. A width of 400 gives 340 / 55 = 6.2, so 7 faces:
  // rounding up lets a last one begin that may not fit, and the strip's `overflow` clips it.
  const room = Math.ceil((width - 60) / 55);
  return (
    <MaybeButton style={styles.strip} onPress={onPress}>
      {people.slice(0, room).map(({ id, avatar_uri }) => (
        <View key={id}>
          <Avatar size={40} uri={avatar_uri} />
        </View>
      ))}
    </MaybeButton>
  );
}

const styles = StyleSheet.create({
  strip: {
    paddingHorizontal: space.inside,
    paddingBottom: 16,
    gap: 14,
    flexDirection: 'row',
    overflow: 'hidden',
  },
});
