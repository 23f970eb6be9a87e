import { StyleSheet, View } from 'react-native';
import { color } from '../../app/look';

/** The light that a page begins with, header included. It fades into the page's ground. */
export const Mist = ({ ground = color.bg }: { ground?: string }) => (
  <View
    style={[
      styles.under,
      {
        backgroundColor: ground,
        backgroundImage: `linear-gradient(${color.mist}, ${ground} 300px)`,
      },
    ]}
  />
);

const styles = StyleSheet.create({
  under: { ...StyleSheet.absoluteFill, zIndex: -1, pointerEvents: 'none' },
});
