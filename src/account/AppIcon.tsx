import { Image, Platform } from 'react-native';

/** The icons that the shell ships for the app, by the names it knows them under. */
export type AppIconName = 'original_icon' | 'orvik_icon';

interface Props {
  name: AppIconName;
  size: number;
}

export const AppIcon = ({ name, size }: Props) => (
  <Image
    source={{ uri: Platform.OS === 'web' ? `/${name}.svg` : name }}
    aria-label={name}
    style={{ width: size, height: size, borderRadius: size / 6 }}
  />
);
