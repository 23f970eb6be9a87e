import { StyleSheet, View } from 'react-native';
import { color } from '../../app/look';

interface Props {
  ground?: string;
  /** Where it begins: the tint of a state, or the app's own. */
  light?: string;
}

/** The light that a page begins with, header included. It fades into the page's ground. */
export const Mist = ({ ground = color.bg, light = color.mist }: Props) => (
  <View
    style={[
      styles.under,
      {
        backgroundColor: ground,
        backgroundImage: `linear-gradient(${light}, ${ground} 300px)`,
      },
    ]}
  />
);

const styles = StyleSheet.create({
  under: { ...StyleSheet.absoluteFill, zIndex: -1, pointerEvents: 'none' },
});
